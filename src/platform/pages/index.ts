export * from './hooks'
export * from './layer'
export {
  back,
  callBack,
  currentPage,
  forgetTabs,
  isAtRoot,
  navigateTo,
  pageBelow,
  preloadPage,
  preloadWhenIdle,
  pressBack,
  redirectTo,
  reLaunch,
  returnToRoot,
  scrollPageTo,
  setPageTitle,
  startPages,
  startPullDownRefresh,
  stopPullDownRefresh,
  stopWaiting,
  switchTab,
  tellSaved,
  tellStaying,
} from './stack'
export { startAnew } from './address'
export type {
  BackSource,
  Motion,
  MotionRequest,
  NavigationRequest,
  OwnRequest,
  Page,
  PageRecord,
  PageSettings,
} from './types'
