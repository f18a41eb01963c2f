import type { ScreenProps } from '@/core-services/app-state/routes'
import { useBackButton } from '@/platform/navigation/back_button'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { Success } from '../form_parts'

export function BankAccountSubmitted({ navigation }: ScreenProps<'BankAccountSubmitted'>) {
  /** Back to whatever the three screens were opened from, with its parameters. */
  function done() {
    const { routes } = navigation.getState()
    const first = routes.findLastIndex(({ name }) => name === 'AddBankAccount')
    if (first > 0) navigation.pop(routes.length - first)
    else navigation.popTo('PaymentMethodsList')
  }
  // Below lies an empty form: whoever came to that would take the account for not added.
  useBackButton(() => {
    if (!navigation.isFocused()) return false
    done()
    return true
  })
  return (
    <>
      <SetSystemBarsStyles scenario="dark" />
      <Success text="Look for an email on how to verify your bank account for giving." onDone={done} />
    </>
  )
}
