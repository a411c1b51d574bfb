import { useStore } from '@/store'

/** Code of the province in which the user works; empty for the head office, whose own may be a number. */
export function userProvince(): string {
  const parts = String(useStore().user.info.orgCode).split('-')
  return parts.length > 1 ? parts.slice(0, 2).join('-') : ''
}

/** What a search for stations is narrowed to: the province, for people of a city that city. */
export function ownStations() {
  const { orgCode, orgType } = useStore().user.info
  return { orgNo: userProvince(), subOrgNo: orgType === '30' ? orgCode : undefined }
}
