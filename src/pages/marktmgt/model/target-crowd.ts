import { reactive } from 'vue'
import { service } from '@/service'
import type { Code, MetaData, TargetCrowd, TargetLabel } from '@/service/marktmgtapi/activityapi'
import { OPTIONS } from './conditions'

/** Where the customers come from. */
export const crowdSource = { conditions: 7, files: 8 } as const

async function loadMetaData(activityType: Code) {
  const { data } = await service.activity.queryMetaDataList({
    searchKey: '',
    codeType: '1',
    activityType,
    pageNo: 1,
    pageSize: 100,
  })
  return data?.activityTargetMbrFloatingFilterRDtoList?.flatMap(({ list }) => list ?? []) ?? []
}

async function nameOptions(label: TargetLabel, metaData: MetaData[], activityType: Code) {
  const { codeName } = label
  const codeClass1Type = metaData.find((known) => known.codeName === codeName)?.codeClass1Type
  const { data } = await service.activity.queryMetaAttrValList({
    codeName,
    codeClass1Type: codeClass1Type ?? '',
    codeType: '1',
    activityType,
  })
  const chosen = String(label.labelValue).split(',')
  label.labelValueName = data
    ?.filter(({ value }) => chosen.includes(String(value)))
    .map(({ name }) => name)
    .join('、')
}

/** Whom an activity addresses. The names of options follow; without them their labels are there. */
export async function loadCrowd(id: string, activityType: Code): Promise<TargetCrowd | undefined> {
  const metaData = loadMetaData(activityType).catch(() => [])
  const { data } = await service.activity.getActTargetByActId({ id })
  if (!data) return
  const crowd = reactive(data)
  const withOptions = crowd.targetLabelList?.filter(
    ({ labelValueType }) => Number(labelValueType) === OPTIONS,
  )
  const known = await metaData
  for (const label of withOptions ?? []) nameOptions(label, known, activityType).catch(() => {})
  return crowd
}
