import { useStore } from '@/store'

export type PermRequest = string | { or: string[] } | { and: string[] }

/** Whether the user's menus grant a permission key, one of several or all of several. */
export function checkPerm(request?: PermRequest): boolean {
  if (!request) return false
  if (typeof request === 'string') return isGranted(request)
  return 'or' in request ? request.or.some(isGranted) : request.and.every(isGranted)
}

function isGranted(key: string): boolean {
  const wanted = key.replace(/\s/g, '')
  return key !== '' && useStore().menu.menuList.some(({ router }) => router?.includes(wanted))
}
