import { computed, ref, shallowReactive, shallowRef } from 'vue'
import { department } from '@/pages/device/model/department'
import type { CheckItem } from '@/service/deviceapi/integrity'
import { useStore } from '@/store'
import { isSame } from '@/utils/records'
import type { Area } from './check-lists'
import type { DraftDetail, Photos } from './records'

/** What the inspector says about an item. */
export interface Answer {
  columnName: string
  checkContent: string
  regionName: string
  selectValue: string
  problemDes?: string
  /** The code of the device that it is about. */
  deviceList: string[]
}

/** The answer that wants a description; "0" all is well, "1" there is no such thing here. */
export const somethingElse = '2'

/** The text of the code or tag that hangs in an area. */
export const textOf = ({ xsqy }: Area) => `departCode:${department.code},xsqy:${xsqy}`

const partOf = (text: string, name: string) => new RegExp(`${name}:([^,]*)`).exec(text)?.[1]

/** The way through the areas of a station, one open at a time. */
export function useWalk(areas: Area[]) {
  const { user } = useStore()
  const answers = ref<Record<string, Answer>>({})
  const photos = ref<Photos>({})
  const opened = shallowRef<Area>()
  const finished = shallowReactive(new Set<Area>())

  const isAnswered = ({ columnName }: CheckItem) => {
    const answer = answers.value[columnName]
    return answer && (answer.selectValue !== somethingElse || Boolean(answer.problemDes))
  }
  const missingIn = (area: Area) => area.fields.find((item) => !isAnswered(item))

  /** What is reported: other answers belong to items that are no longer on the list. */
  const found = computed(() => {
    const columns = new Set(areas.flatMap(({ fields }) => fields.map((item) => item.columnName)))
    return Object.values(answers.value).filter(
      ({ columnName, selectValue }) => selectValue === somethingElse && columns.has(columnName),
    )
  })

  const detailOf = ({ selectValue: _, ...answer }: Answer): DraftDetail => ({
    ...answer,
    checkCode: user.info.userId,
    checkName: user.info.realname,
  })

  return {
    answers,
    photos,
    opened,
    finished,

    /** Goes on with what was answered before. */
    restore(details: DraftDetail[], pictures: Photos) {
      for (const { columnName, selectValue, regionName, checkContent, ...detail } of details) {
        const { problemDes, deviceList } = detail
        answers.value[columnName] = {
          columnName,
          checkContent: checkContent!,
          regionName: regionName!,
          selectValue: selectValue!,
          problemDes,
          deviceList: deviceList!,
        }
      }
      photos.value = pictures
      areas.filter((area) => !missingIn(area)).forEach((area) => finished.add(area))
    },

    /** Opens an area whose text was read on the spot. Answers why not, if so. */
    open(area: Area, text: string): string | undefined {
      const deptCode = partOf(text, 'departCode')
      const code = partOf(text, 'xsqy')
      if (deptCode === undefined || code === undefined) return
      if (!isSame(deptCode, department.code)) return '登录单位与扫描单位不匹配'
      if (code !== String(area.xsqy)) return '扫描区域不匹配'
      if (opened.value === area) return '当前区域已展开'
      const missing = opened.value && missingIn(opened.value)
      if (missing) return `请先填写原区域的${missing.columnTitle}`
      if (opened.value) finished.add(opened.value)
      opened.value = area
    },

    /** Ends the walk. Answers why not, if so. */
    finish(): string | undefined {
      const [last, ...others] = areas.filter((area) => !finished.has(area))
      if (others.length) return '有未完成区域'
      if (last && missingIn(last)) return `请先填写区域${last.qymc}`
      if (last) finished.add(last)
      if (found.value.some(({ problemDes }) => !problemDes)) return '请填写其他情况'
    },

    /** What a finished walk reports. */
    report: () => found.value.map(detailOf),

    /** Every answer, to go on with later. */
    draft: () =>
      Object.values(answers.value).map((answer) => ({
        ...detailOf(answer),
        selectName: `${answer.columnName}-select`,
        selectValue: answer.selectValue,
      })),
  }
}
