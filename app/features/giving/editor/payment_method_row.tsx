import { PaymentList } from '../payment-list/payment_list'
import { PaymentOptionIcon } from '../payment-list/payment_method_icons'
import { PickerSheet } from '../pickers/picker_sheet'
import { usePicker } from '../pickers/use_picker'
import { useStripeFor } from '../provider/initialize_stripe'
import { paymentMethodInfo } from '../rules/payment_options'
import type { GivingOrg, PaymentOption } from '../service/giving_records'
import { reloadPaymentMethods } from '../service/payment_method_hooks'
import { EditorRow, SelectControl } from './editor_layout'

interface PaymentMethodRowProps {
  org: GivingOrg
  /** Undefined while they load, and after a failure. */
  paymentMethods: PaymentOption[] | undefined
  paymentMethodId: string | undefined
  onPaymentMethodChange: (id: string) => void
  closeEditor: () => void
}

export function EditRecurringDonationPaymentMethods(props: PaymentMethodRowProps) {
  const { org, paymentMethods, paymentMethodId } = props
  const sheet = usePicker(props.onPaymentMethodChange)
  const option = paymentMethods?.find(({ id }) => id === paymentMethodId)
  const name = option ? paymentMethodInfo(org, option)?.name : paymentMethods && 'No payment method'
  useStripeFor(org)

  function open() {
    if (!paymentMethods) reloadPaymentMethods()
    sheet.open()
  }

  return (
    <EditorRow>
      <SelectControl
        label="Payment method"
        text={name ?? ' '}
        icon={option && <PaymentOptionIcon option={option} />}
        isError={!option}
        onPress={open}
      />
      <PickerSheet name="Payment method" {...sheet}>
        <PaymentList
          paymentMethods={paymentMethods}
          selectedPaymentMethodId={paymentMethodId}
          org={org}
          onPress={sheet.pick}
          closeModalHandler={() => {
            sheet.close()
            props.closeEditor()
          }}
          forceGiving
        />
      </PickerSheet>
    </EditorRow>
  )
}
