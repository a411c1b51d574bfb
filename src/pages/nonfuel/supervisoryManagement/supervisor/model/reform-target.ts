import { computed, shallowRef } from 'vue'
import { service } from '@/service'
import type {
  Issue,
  Post,
  ReformOrganisation,
  ReformTarget,
} from '@/service/dryopapi/supervisoryManagement/visits.types'
import { useLookUp } from '@/ui/patterns/look-up'
import { isSame, pick } from '@/utils/records'

export const targetFields = [
  'reformOptOrgId',
  'reformOptOrgCode',
  'reformOptOrgName',
  'reformOptName',
  'reformPostId',
  'reformPostName',
] as const

/** Who is to mend a problem of a visit: an organisation, and one of its posts. */
export function useReformTarget(actionId?: string) {
  const { getReformOrg, getReformPost } = service.dryopapi
  /** What was saved with the issue; absent before that is there. */
  const saved = shallowRef<ReformTarget>()
  /** What the user chose. A post belongs to its organisation. */
  const picked = shallowRef<{ organisation?: ReformOrganisation; post?: Post }>({})

  const targets = useLookUp(
    () => actionId,
    async (actionId) => (await getReformOrg({ actionId })).data,
  )
  const organisation = computed(() => {
    const offered = targets.value?.reformOrgInfoList ?? []
    const id = saved.value?.reformOptOrgId
    return (
      picked.value.organisation ??
      (saved.value && offered.find((one) => !id || isSame(one.reformOptOrgId, id)))
    )
  })
  const posts = useLookUp(
    () => organisation.value?.reformOptOrgCode,
    async (code) => (await getReformPost(code)).data,
  )
  const post = computed((): Partial<Post> | undefined => {
    const { reformPostId: id, reformPostName: name } = saved.value ?? {}
    const stays = id && !picked.value.organisation
    return picked.value.post ?? (stays ? { id, name } : posts.value?.[0])
  })

  const target = computed(() => ({
    ...targets.value,
    ...saved.value,
    ...organisation.value,
    reformOptInfoList: posts.value,
    reformPostId: post.value?.id,
    reformPostName: post.value?.name,
  }))

  return {
    targets,
    posts,
    target,
    picked,
    begin: (issue?: Issue) => (saved.value = issue ? pick(issue, ...targetFields) : {}),
    pickOrganisation: (organisation: ReformOrganisation) => (picked.value = { organisation }),
    pickPost: (post: Post) => (picked.value = { organisation: organisation.value, post }),
  }
}
