import { service } from '@/service'
import type { Department } from '@/service/deviceapi/dept'
import { department } from './department'
import { localPages } from './device-pages'
import type { Reference } from './reference'

const types = [
  { value: 0, label: '通用' },
  { value: 1, label: '油库' },
  { value: 2, label: '油站' },
  { value: 4, label: '承包商' },
  { value: 5, label: '服务商' },
  { value: 6, label: '供应商' },
]

/** For each department the level from which it was reached. */
const upper = new WeakMap<Department, Department[]>()

function learnLevels(level: Department[]): Department[] {
  for (const { children } of level) {
    children?.forEach((child) => upper.set(child, level))
    learnLevels(children ?? [])
  }
  return level
}

/** The user's department in the device organisation with everything below it. */
export const departments: Reference<Department> = {
  key: 'deptCode',
  columns: [
    ['部门编码', 'deptCode'],
    ['部门名称', 'deptName'],
    ['部门类型', 'deptType', types],
  ],
  placeholder: '请输入部门名称',
  nothing: '请选择部门',
  pages:
    ({ text }) =>
    async () => {
      const wanted = text ? { deptName: text } : { deptCode: department.code }
      const { data } = await service.dept.listDeptAndDeptExts(wanted)
      return { rows: learnLevels(data ?? []), last: true }
    },
  above: (row) => upper.has(row) && localPages(upper.get(row)!),
  below: ({ children }) => Boolean(children?.length) && localPages(children!),
}
