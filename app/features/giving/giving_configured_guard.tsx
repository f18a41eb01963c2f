import type { ReactNode } from 'react'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { useGivingOrg, useSharedPaymentsEnabled } from './service/organization_hooks'

/** For screens that need a church which takes donations, or at least keeps payment methods. */
export function GivingConfiguredGuard({ children }: { children: ReactNode }) {
  const org = useGivingOrg()
  if (!org) return <SharedPaymentsGuard>{children}</SharedPaymentsGuard>
  return org.attributes.accepting_donations ? children : <NotReadyForDonations />
}

const SharedPaymentsGuard = ({ children }: { children: ReactNode }) =>
  useSharedPaymentsEnabled() ? children : <NotReadyForDonations />

export const NotReadyForDonations = () => (
  <BlankState iconName="giving" message="We're not quite ready for online donations yet." />
)
