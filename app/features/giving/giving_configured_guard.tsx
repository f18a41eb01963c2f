import type { ReactNode } from 'react'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { TryAgain } from '@/ui-foundation/errors/try_again'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { useGivingOrg, useSharedPaymentsEnabled } from './service/organization_hooks'

/** For screens that need a church which takes donations, or at least keeps payment methods. */
export function GivingConfiguredGuard({ children }: { children: ReactNode }) {
  const { data: org, enabled, isFetching, refetch } = useGivingOrg({ refetchWhenMissing: true })
  const hasSharedPayments = useSharedPaymentsEnabled({ suspense: !enabled })

  if (!enabled) return hasSharedPayments ? children : <NotReadyForDonations />
  if (!org) return isFetching ? <OverlayView isVisible /> : <TryAgain onRetry={() => refetch()} />
  if (org.attributes.accepting_donations) return children
  return <NotReadyForDonations />
}

export const NotReadyForDonations = () => (
  <BlankState iconName="giving" message="We're not quite ready for online donations yet." />
)
