/** What has gone through isn't sent again when the user repeats what follows it. */
export function once(send: () => Promise<unknown>) {
  let sent = false
  return async () => {
    if (!sent) await send()
    sent = true
  }
}
