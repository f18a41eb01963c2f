import { isKirkwayURL } from '@/app-shell/addresses/address_predicates'
import type { WebViewMessage } from '@/app-shell/web-pages/page_messages'

export const PROFILE_PATH = '/registrations/profile'

/** The page's own script acts on such a link. */
const shouldBypassURL = (url: string) => url.includes('bypass_visit=true')

/** A `visitBypass` that hands the links which hold `part` to `open`, and leaves the rest to the app's dispatch. */
export const takeLinksTo =
  (part: string, open: (url: string) => void) =>
  ({ url = '' }: WebViewMessage): boolean => {
    if (shouldBypassURL(url)) return true
    if (!isKirkwayURL(url) || !url.includes(part)) return false
    open(url)
    return true
  }
