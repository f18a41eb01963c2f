import { useTheme } from 'brindo'
import { ScrollView } from 'react-native'
import { type PaymentMethodsRoute, useNavigation } from '@/core-services/app-state/routes'
import { resetFailedReads } from '@/core-services/query-cache/failed_reads'
import {
  DonationsManager,
  type GivingPerson,
  type PayingOrg,
  PaymentList,
  useGivingOrg,
  useGivingPerson,
  usePaymentMethods,
  usePaymentsOrg,
  useSharedPaymentsEnabled,
  useStripeFor,
} from '@/features/giving'
import { PageFailure } from '@/ui-foundation/errors/page_failure'
import { withSuspenseWrapper } from '@/ui-foundation/errors/suspense_wrapper'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { MigrationScreen } from './migration_screen'

/** My Giving's list. Where all payments share the methods, they are in the profile's. */
export const PaymentMethodsList = withSuspenseWrapper(() => {
  const hasMoved = useSharedPaymentsEnabled()
  const { data: org } = useGivingOrg()
  const givingPerson = useGivingPerson()
  if (hasMoved) return <MigrationScreen />
  return <SavedMethods parentScreen="PaymentMethodsList" org={givingPerson && org} givingPerson={givingPerson} />
})

/** The profile's list, also in churches without Giving. */
export const MyPaymentMethodsList = withSuspenseWrapper(() => {
  const { data: givingOrg, enabled } = useGivingOrg()
  const givingPerson = useGivingPerson()
  const paymentsOrg = usePaymentsOrg()
  // Not while Giving merely takes longer: the provider keeps the account that it was started with.
  const isGivingOut = !enabled || givingOrg === null || givingPerson === null
  const org = isGivingOut ? paymentsOrg : givingPerson && givingOrg
  return <SavedMethods parentScreen="MyPaymentMethodsList" org={org} givingPerson={givingPerson} />
})

interface SavedMethodsProps {
  parentScreen: PaymentMethodsRoute
  /** Undefined while it loads, null after a failure. */
  org: PayingOrg | null | undefined
  givingPerson: GivingPerson | null | undefined
}

function SavedMethods({ parentScreen, org, givingPerson }: SavedMethodsProps) {
  const { surface0 } = useTheme()
  const navigation = useNavigation()
  const { data: methods } = usePaymentMethods()
  useStripeFor(org)
  if (org === null) return <PageFailure onRetry={resetFailedReads} />

  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={{ backgroundColor: surface0 }}>
      <SetSystemBarsStyles scenario="light" />
      <PaymentList
        paymentMethods={org && methods ? DonationsManager.myGivingPaymentAvailableMethods(org, methods) : undefined}
        org={org}
        givingPerson={givingPerson}
        onPress={(id) => navigation.navigate('PaymentMethodDetail', { id, parentScreen })}
        chevrons
      />
    </ScrollView>
  )
}
