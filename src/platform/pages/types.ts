/** How a page comes and goes: from the right, from below, faded in, or at once. */
export type Motion = 'slide' | 'rise' | 'fade-in' | 'none'

/** Window settings of a page. */
export interface PageSettings {
  /** Text of the title bar; the app's name where absent. */
  title?: string
  /** The page draws its own title bar. */
  customBar?: boolean
  pullDown?: boolean
  /** Elastic over-scroll; on unless switched off. */
  bounce?: boolean
  /** Going back by a swipe from the left edge; on unless switched off. */
  swipeBack?: boolean
  scroll?: boolean
  background?: string
  /** Seen where the page is pulled beyond its end. */
  bottomColor?: string
  /** Its duration is in ms. */
  animation?: { name: Motion; duration: number }
  /** Distance in px from the bottom at which the page's bottom event fires. */
  reachBottomDistance?: number
}

export interface PageRecord {
  /** Full path without a leading "/". */
  route: string
  settings: PageSettings
}

/** Who asked to leave the page: the user (title arrow, system key, browser back) or the app. */
export type BackSource = 'user' | 'app'

/** An open page as others see it. It lives as long as the page. */
export interface Page {
  readonly key: number
  /** Full path without a leading "/". */
  readonly route: string
  /** "/" and the route, with the query as it was asked for. */
  readonly fullPath: string
  readonly query: Record<string, string>
  readonly settings: PageSettings
  /** Records that were handed to it when it was opened; they come back after a reload. */
  readonly params: Record<string, unknown>
  /** Where back leads while no page lies below: "/" and a full path, the workbench's where absent. */
  backPath?: string
  /**
   * While something is being sent that its user has to wait for, the page is held. Once all that was
   * entered is sent, it is free: nobody is asked whether to leave it.
   */
  leaving?: 'held' | 'free'
  /** A page above has asked it to load again, and has left a result here if it had one. */
  refreshIfNeeded?: boolean
  pageCommunicationInfo?: unknown
  /** Whose result that is: the name of a hand-over. */
  handedBackAs?: string
}

/** In place of the page's own motion. */
export interface MotionRequest {
  animationType?: Motion
  /** In ms. */
  animationDuration?: number
}

export interface OwnRequest {
  /**
   * The page that asks for it by itself: after an answer or a pause, or in place of a back press. If its
   * user has opened another one over it, that stays, and this happens when they are back.
   */
  by?: Page
}

export interface NavigationRequest extends MotionRequest, OwnRequest {
  url: string
  /** Handed to the page beside its address, as plain JSON values. */
  params?: Record<string, unknown>
  success?: () => void
  fail?: (error: { msg: string }) => void
  complete?: () => void
}
