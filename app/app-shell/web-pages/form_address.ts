import { webSiteOrigin } from '@/core-services/app-state/settings'
import { pathSegment } from '@/core-services/requests/path_segment'
import { INSTALL_URL } from '@/ui-foundation/app_links'
import { parseAddress } from '../addresses/address_parts'

export interface FormParameters {
  form_id?: string
  /** Only says that a submission is to be confirmed: the rest stands in the query. */
  verify_id?: string
  /** The link that opened the form. */
  self_url?: string
  /** Found in a registration page. */
  registration_url?: string
  [forwarded: string]: unknown
}

interface FormPage {
  /** An address, or a path when the page opens with the person's login. */
  path: string
  sign: boolean
  /** For others to fill the form in. */
  formAddress?: string
}

function queryFor({ self_url, form_id, verify_id, registration_url, ...forwarded }: FormParameters): string {
  if (self_url) return parseAddress(self_url).query
  return Object.entries(forwarded)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`)
    .join('&')
}

/** Forms lie on the church's web site, whatever the network environment. */
export function formPageFor(parameters: FormParameters, subdomain: string | undefined, isGuest: boolean): FormPage {
  const { form_id, verify_id, registration_url } = parameters
  const site = subdomain && webSiteOrigin().replace('://', `://${subdomain}.`)
  const query = queryFor(parameters)
  if (form_id) {
    if (!site) return { path: INSTALL_URL, sign: true }
    const path = `/people/forms/${pathSegment(form_id)}`
    const formAddress = site + path
    if (query) return { path: `${formAddress}?source=kwa&&${query}`, sign: false, formAddress }
    return isGuest ? { path: `${formAddress}?source=kwa`, sign: false, formAddress } : { path, sign: true, formAddress }
  }
  if (verify_id && site) return { path: `${site}/people/forms/submissions/verify?source=kwa&${query}`, sign: false }
  return { path: registration_url ?? INSTALL_URL, sign: false }
}
