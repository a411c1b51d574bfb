import { onLoad, setPageTitle, usePage } from '@/platform/pages'

/** Device pages learn from their address what they are called and which function they serve. */
export function useFunctionPage() {
  const { pageName = '', funcKey = '', ...query } = usePage()!.query
  onLoad(() => setPageTitle(pageName))

  return {
    pageName,
    funcKey,
    query,
    /** For a page of the same function about one of the records that this page shows. */
    detailQuery: (more?: object) => ({ pageName: `${pageName}详情`, funcKey, ...more }),
  }
}
