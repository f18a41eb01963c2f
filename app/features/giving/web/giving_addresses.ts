// The addresses of a church's giving pages. `origin` is null for a church without a web site.
import { pathSegment } from '@/core-services/requests/path_segment'
import { INSTALL_URL } from '@/ui-foundation/app_links'
import { amountFromLink } from '../rules/amounts'

export const PLAIN_GIVING_PATH = '/giving'

function givingPath(fundId: unknown): string {
  const fund = String(fundId ?? '')
  return ['', '.', '..'].includes(fund) ? PLAIN_GIVING_PATH : `/giving/to/${pathSegment(fund)}`
}

const publicAddress = (origin: string | null, fundId: unknown) => (origin ? origin + givingPath(fundId) : INSTALL_URL)

/** A path, which is opened with the person's login; for a guest a whole address. The page gets all parameters. */
export function givingWebviewUrl(
  routeParams: Record<string, unknown>,
  origin: string | null,
  isInGuestMode: boolean,
): string {
  const fundId = routeParams['fund_id']
  const query = Object.entries({ ...(isInGuestMode && { source: 'kwa', app_guest_mode: true }), ...routeParams })
    .filter(([, value]) => value !== null && value !== undefined)
    .map((pair) => pair.map((part) => encodeURIComponent(String(part))).join('='))
    .join('&')
  return `${isInGuestMode ? publicAddress(origin, fundId) : givingPath(fundId)}${query && `?${query}`}`
}

export function guestGivingUrl(
  { amount, fundId }: { amount?: unknown; fundId?: unknown },
  origin: string | null,
): string {
  const defaultAmount = amountFromLink(amount)
  return `${publicAddress(origin, fundId)}?source=kwa${defaultAmount && `&default_amount=${defaultAmount}`}`
}
