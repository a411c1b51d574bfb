import { router } from '@/config/router'
import { onLoad, setPageTitle, usePage } from '@/platform/pages'

/** Device pages learn from their address what they are called and which function they serve. */
export function useFunctionPage() {
  const { pageName = '', funcKey = '', ...query } = usePage()!.query
  onLoad(() => setPageTitle(pageName))

  return {
    pageName,
    funcKey,
    query,
    /** Opens a page of the same function about one of the records that this page shows. */
    openDetail: (path: string, query?: object) =>
      router.push({ path, query: { pageName: `${pageName}详情`, funcKey, ...query } }),
  }
}
