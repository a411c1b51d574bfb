/** Calls `show` now and at every return to the foreground, `hide` when the app leaves it. */
export function watchForeground({ show, hide }: { show: () => void; hide: () => void }): void {
  document.addEventListener('visibilitychange', () => (document.hidden ? hide() : show()))
  show()
}
