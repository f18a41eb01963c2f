import type { WindowReport } from 'service-contract'
import { onURL } from '../navigation/links'
import { recorderFor } from '../services/recorded_calls'
import type { InAppBrowserOptions } from './in_app_browser_options'
import { isWebPage } from './web_view_props'

/** Without the address, which may hold a login. */
const record = recorderFor('inAppBrowser')

let open: Window | null = null

function openWindow(address: string) {
  open = window.open(address, '_blank', 'popup,width=420,height=800')
  return open
}

async function closingOf(opened: Window | null) {
  while (opened && !opened.closed) await new Promise((resolve) => setTimeout(resolve, 200))
}

/** Opens an address in a window of its own. Done when that is closed. */
export async function openInAppBrowser(address: string, options: InAppBrowserOptions = {}): Promise<void> {
  record('open', options)
  await closingOf(openWindow(address))
}

/** Opens a web page at which the person signs in. Done when it leads to the return address, or is closed. */
export async function openAuthSession(address: string, returnAddress: string): Promise<void> {
  if (!isWebPage(address)) return
  record('openAuthSession', returnAddress)
  const opened = openWindow(address)
  const endAt = (reached: unknown) => {
    if (String(reached).startsWith(returnAddress)) opened?.close()
  }
  const hear = ({ source, data }: MessageEvent<WindowReport | undefined>) => {
    if (source === opened) endAt(data?.kirkwayAppLink)
  }
  const stopListening = onURL(endAt)
  window.addEventListener('message', hear)
  await closingOf(opened)
  window.removeEventListener('message', hear)
  stopListening()
}

export async function closeInAppBrowser(): Promise<void> {
  open?.close()
  open = null
}
