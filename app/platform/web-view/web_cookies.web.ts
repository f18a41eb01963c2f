/** A logout waits for this, also on a network that stalls. */
const TIME_LIMIT = 5000

/** A page can't touch another host's cookies, so the host that has set them is asked to end them. */
export async function clearWebCookies(logoutAddress: string): Promise<void> {
  // Node keeps none.
  if (typeof document === 'undefined') return
  const signal = AbortSignal.timeout(TIME_LIMIT)
  const { ok, status } = await fetch(logoutAddress, { credentials: 'include', cache: 'no-store', signal })
  if (!ok) throw new Error(`The cookies were not ended: HTTP ${status}`)
}
