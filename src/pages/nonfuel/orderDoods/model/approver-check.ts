import { useStore } from '@/store'

/**
 * Why the signed-in user can't decide about a bill now, if so. Its `approver` lists the staff
 * numbers of those whose turn it is.
 */
export function approverCheck(approver?: string | null): string | undefined {
  if (!approver) return '当前未提交审批, 暂无下一级审批人'
  const { staffENo } = useStore().user.info
  if (!approver.split(';').includes(String(staffENo))) return '暂无审核权限, 无法审核'
}
