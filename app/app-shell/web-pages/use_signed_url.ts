import { usePublishingStoreMode } from '@/core-services/publishing/publishing_store'
import { cache } from '@/core-services/query-cache/query_client'
import { useRead } from '@/core-services/query-cache/reads'
import { Request } from '@/core-services/signed-requests/request'
import { withQuery } from '../addresses/address_parts'

/** Comes before a page is opened anew: an earlier login may have expired, and renewing it would load the page twice. */
export const forgetSignedUrl = (address: string) => cache.removeQueries({ queryKey: ['signedUrl', address] })

/** The address that opens a page of the church with the person's login. The component waits for it. */
export function useSignedUrl(address: string, isSigned = true): string {
  const mode = usePublishingStoreMode()
  const marks = `source=kwa&start_draft_mode=${mode === 'draft' ? '1' : 'false'}`
  const signed = { key: ['signedUrl', address, mode], function: () => Request.signedLogin(withQuery(address, marks)) }
  // An address that needs no login may hold one already: the cache never learns it.
  const { data } = useRead(isSigned ? signed : undefined, {
    // A new token would load the page anew, and with it go half-filled forms.
    refetchOnWindowFocus: false,
  })
  return data ?? address
}
