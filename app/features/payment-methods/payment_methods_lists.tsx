import { useTheme } from 'brindo'
import { ScrollView } from 'react-native'
import { type PaymentMethodsRoute, useNavigation } from '@/core-services/app-state/routes'
import { resetFailedReads } from '@/core-services/query-cache/failed_reads'
import {
  DonationsManager,
  type PayingOrg,
  PaymentList,
  useGivingOrg,
  usePaymentMethods,
  usePaymentsOrg,
  useSharedPaymentsEnabled,
  useStripeFor,
} from '@/features/giving'
import { withSuspenseWrapper } from '@/ui-foundation/errors/suspense_wrapper'
import { TryAgain } from '@/ui-foundation/errors/try_again'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { MigrationScreen } from './migration_screen'

/** My Giving's list. Where all payments share the methods, they are in the profile's. */
export const PaymentMethodsList = withSuspenseWrapper(() => {
  const hasMoved = useSharedPaymentsEnabled()
  const { data: org } = useGivingOrg()
  return hasMoved ? <MigrationScreen /> : <SavedMethods parentScreen="PaymentMethodsList" org={org} />
})

/** The profile's list, also in churches without Giving. */
export const MyPaymentMethodsList = withSuspenseWrapper(() => {
  const { data: givingOrg, enabled } = useGivingOrg()
  const paymentsOrg = usePaymentsOrg()
  // Not while Giving merely takes longer: the provider keeps the account that it was started with.
  const isGivingOut = !enabled || givingOrg === null
  return <SavedMethods parentScreen="MyPaymentMethodsList" org={isGivingOut ? paymentsOrg : givingOrg} />
})

interface SavedMethodsProps {
  parentScreen: PaymentMethodsRoute
  /** Undefined while it loads, null after a failure. */
  org: PayingOrg | null | undefined
}

function SavedMethods({ parentScreen, org }: SavedMethodsProps) {
  const { surface0 } = useTheme()
  const navigation = useNavigation()
  const { data: methods } = usePaymentMethods()
  useStripeFor(org)
  if (org === null) return <TryAgain onRetry={resetFailedReads} />

  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={{ backgroundColor: surface0 }}>
      <SetSystemBarsStyles scenario="light" />
      <PaymentList
        paymentMethods={org && methods ? DonationsManager.myGivingPaymentAvailableMethods(org, methods) : undefined}
        org={org}
        onPress={(id) => navigation.navigate('PaymentMethodDetail', { id, parentScreen })}
        chevrons
      />
    </ScrollView>
  )
}
