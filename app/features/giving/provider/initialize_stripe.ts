import { useEffect } from 'react'
import { merchantIdentifier } from '@/core-services/app-state/settings'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { payments } from '@/platform/payments/payments'
import { donationsState } from '../donations_state'
import { orgsStripeKey } from '../rules/organization_rules'
import type { PayingOrg } from '../service/giving_records'

/** Once a session. After a failure the next call tries again. */
export async function initializeStripe(publishableKey: string | null, accountId: string | undefined): Promise<void> {
  if (!publishableKey || donationsState.stripeInitialized || donationsState.initialization) return
  const initialization = payments.initialize({ publishableKey, accountId, merchantIdentifier })
  donationsState.initialization = initialization
  const hasSucceeded = await initialization.then(
    () => true,
    () => false,
  )
  // One that began before a logout was for another church.
  if (donationsState.initialization !== initialization) return
  donationsState.initialization = null
  donationsState.stripeInitialized = hasSucceeded
  // Without the provider's own words: they may quote the key.
  if (!hasSucceeded) LogManager.warn('Giving Helper', 'The payments provider could not be initialized')
}

/** Has the provider ready by the time that the person adds a method. */
export function useStripeFor(org: PayingOrg): void {
  useEffect(() => {
    initializeStripe(orgsStripeKey(org), org.attributes.stripe_account_identifier ?? undefined)
  }, [org])
}
