import { Checkbox, Skeleton, space, Text, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { formattedCurrencyText } from '@/ui-foundation/money_text'
import { PaymentList } from '../payment-list/payment_list'
import { PaymentOptionIcon } from '../payment-list/payment_method_icons'
import { PickerSheet } from '../pickers/picker_sheet'
import { usePicker } from '../pickers/use_picker'
import { useStripeFor } from '../provider/initialize_stripe'
import { isBankAccount, isUnverified, paymentMethodInfo } from '../rules/payment_options'
import type { GivingOrg } from '../service/giving_records'
import { reloadPaymentMethods } from '../service/payment_method_hooks'
import { SelectionButton } from './selection_button'
import type { PaymentChoice } from './use_payment_choice'

interface PaymentGroupProps extends PaymentChoice {
  org: GivingOrg
}

export function PaymentGroup({ org, ...payment }: PaymentGroupProps) {
  const { options, option, areUnread } = payment
  const { textError } = useTheme()
  const mustBeVerified = !!option && isUnverified(option)
  const sheet = usePicker<string>(payment.choose)
  useStripeFor(org)

  function open() {
    if (areUnread) reloadPaymentMethods()
    sheet.open()
  }

  return (
    <>
      {options ? (
        <SelectionButton
          title="Payment method"
          buttonText={option ? (paymentMethodInfo(org, option)?.name ?? '') : 'Select a payment method'}
          textStyle={mustBeVerified && { color: textError }}
          // The digits at the end tell two accounts of one bank apart.
          ellipsizeMode="middle"
          image={option && <PaymentOptionIcon option={option} />}
          onPress={open}
        />
      ) : (
        <Skeleton>
          <Skeleton.Rect height={50} marginTop={28} />
        </Skeleton>
      )}
      {mustBeVerified && (
        <Text footnote style={[styles.note, { color: textError }]}>
          You must verify ownership of this bank account before it can be used.
        </Text>
      )}
      <CoverTheFee {...payment} />
      <PickerSheet name="Payment method" {...sheet}>
        <PaymentList
          paymentMethods={options}
          selectedPaymentMethodId={option?.id}
          org={org}
          onPress={sheet.pick}
          closeModalHandler={sheet.close}
          forceGiving
        />
      </PickerSheet>
    </>
  )
}

function CoverTheFee({ fee, feeRates, option, coverTheFee, setCoverTheFee }: PaymentChoice) {
  if (fee === undefined) return null
  const bankCents = feeRates.attributes.fee_rates?.bank_account?.flat_cents
  return (
    <View style={styles.fee}>
      <Checkbox
        checked={coverTheFee}
        onCheckedChange={setCoverTheFee}
        accessibilityLabel="Cover the fee"
        accessibilityValue={{ text: formattedCurrencyText(fee) }}
        label={<Text style={styles.label}>{`Cover the ${formattedCurrencyText(fee)} processing fee`}</Text>}
        labelWrapperStyle={styles.checkbox}
      />
      {!isBankAccount(option?.data) && typeof bankCents === 'number' && (
        <Text footnote style={styles.note}>
          {`Note: ACH bank transfers only cost ${formattedCurrencyText(bankCents)}`}
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  fee: { gap: space(0.5) },
  checkbox: { justifyContent: 'center', minHeight: 44 },
  label: { flexShrink: 1 },
  note: { textAlign: 'center' },
})
