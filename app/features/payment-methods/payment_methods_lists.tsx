import { ScrollView, useTheme } from 'brindo'
import { type PaymentMethodsRoute, useNavigation } from '@/core-services/app-state/routes'
import {
  DonationsManager,
  PaymentList,
  usePayingOrg,
  usePaymentMethods,
  useSharedPaymentsEnabled,
  useStripeFor,
} from '@/features/giving'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { MigrationScreen } from './migration_screen'

/** My Giving's list. Where all payments share the methods, they are in the profile's. */
export const PaymentMethodsList = () =>
  useSharedPaymentsEnabled() ? <MigrationScreen /> : <SavedMethods parentScreen="PaymentMethodsList" />

/** The profile's list, also in churches without Giving. */
export const MyPaymentMethodsList = () => <SavedMethods parentScreen="MyPaymentMethodsList" />

function SavedMethods({ parentScreen }: { parentScreen: PaymentMethodsRoute }) {
  const { surface0 } = useTheme()
  const navigation = useNavigation()
  const org = usePayingOrg()
  const methods = usePaymentMethods()
  useStripeFor(org)

  return (
    <ScrollView style={{ backgroundColor: surface0 }}>
      <SetSystemBarsStyles scenario="light" />
      <PaymentList
        paymentMethods={methods ? DonationsManager.myGivingPaymentAvailableMethods(org, methods) : undefined}
        org={org}
        onPress={(id) => navigation.navigate('PaymentMethodDetail', { id, parentScreen })}
        chevrons
      />
    </ScrollView>
  )
}
