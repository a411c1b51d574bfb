export * from './hooks'
export * from './layer'
export {
  back,
  callBack,
  currentPage,
  forgetTabs,
  navigateTo,
  openPages,
  pageBelow,
  preloadPage,
  preloadWhenIdle,
  pressBack,
  redirectTo,
  reLaunch,
  scrollPageTo,
  setPageTitle,
  startPages,
  startPullDownRefresh,
  stopPullDownRefresh,
  switchTab,
  tellSaved,
} from './stack'
export { startAnew, withQuery } from './address'
export type {
  BackSource,
  Motion,
  MotionRequest,
  NavigationRequest,
  Page,
  PageRecord,
  PageSettings,
} from './types'
