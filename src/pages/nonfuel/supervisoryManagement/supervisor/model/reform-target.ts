import { ref } from 'vue'
import { useAnswers } from '@/pages/nonfuel/supervisoryManagement/model/answers'
import { service } from '@/service'
import type {
  Issue,
  Post,
  ReformOrganisation,
  ReformTargets,
} from '@/service/dryopapi/supervisoryManagement/visits.types'

/** Who is to mend a problem: an organisation, and one of its posts. */
export function useReformTarget() {
  const ask = useAnswers()
  const target = ref<ReformTargets>({})
  /** The posts of the chosen organisation are on their way. */
  const awaitingPosts = ref(false)

  /** Begins with the choice of a saved issue, or with the first organisation and its first post. */
  async function begin(targets: ReformTargets = {}, saved?: Issue) {
    const { reformOrgInfoList: offered = [] } = targets
    target.value = { ...targets }
    if (!saved) return offered[0] && chooseOrganisation(offered[0])
    const { reformOptOrgId, reformOptOrgName, reformOptName, reformPostId, reformPostName } = saved
    Object.assign(target.value, { reformOptOrgId, reformOptOrgName, reformOptName })
    const organisation = offered.find((one) => one.reformOptOrgId === reformOptOrgId)
    const post = { id: reformPostId, name: reformPostName }
    choosePost(post)
    if (organisation) await chooseOrganisation(organisation, post)
  }

  /** Without a post its first one is chosen; posts of another organisation don't stay. */
  async function chooseOrganisation(organisation: ReformOrganisation, post?: Partial<Post>) {
    const code = organisation.reformOptOrgCode
    Object.assign(target.value, organisation, { reformOptInfoList: undefined })
    choosePost(post)
    awaitingPosts.value = true
    const posts = await ask(service.dryopapi.getReformPost(code))
    if (code !== target.value.reformOptOrgCode) return
    awaitingPosts.value = false
    target.value.reformOptInfoList = posts
    choosePost(post ?? posts?.[0])
    // Without its posts it can be chosen again.
    if (!posts && !post) target.value.reformOptOrgId = ''
  }

  function choosePost({ id, name }: Partial<Post> = {}) {
    Object.assign(target.value, { reformPostId: id, reformPostName: name })
  }

  const changeOrganisation = (organisation: ReformOrganisation) => chooseOrganisation(organisation)

  return { target, awaitingPosts, begin, changeOrganisation, choosePost }
}
