import type { StatusTable } from '@/ui/patterns/row-card.vue'

export const TO_DO = '0'
export const REJECTED = '2'

export const taskStatuses: StatusTable = {
  [TO_DO]: { status: '未完成', statusColor: '#FF7B38' },
  1: { status: '待审核', statusColor: '#457AE6' },
  [REJECTED]: { status: '被驳回', statusColor: 'error' },
  3: { status: '审核通过', statusColor: 'success' },
}

export const taskFolder = '/pages/nonfuel/displayManagement/displaytask'

/** Addresses or keys of the photos of one shelf section. */
export const splitPhotos = (joined?: string | null) => joined?.split('@').filter(Boolean) ?? []
