import { useOneAtATime } from '@/app-shell/hooks/use_one_at_a_time'
import { useNavigation } from '@/core-services/app-state/routes'
import { sessionGeneration } from '@/core-services/app-state/session_control'
import { addCardPaymentMethod, bankAccountSetup, chooseMethodStore } from '../provider/stripe_helpers'
import { loadingErrorAlert } from '../service/giving_alerts'
import { PAYMENT_METHOD_TYPES } from '../service/giving_constants'
import type { PayingOrg, PaymentOption } from '../service/giving_records'
import { clearPaymentMethods, reloadPaymentMethods } from '../service/payment_method_hooks'

interface Adding {
  org: PayingOrg | null | undefined
  forceGiving: boolean
  openCardForm: () => void
  openBankScreens: () => void
}

/** Carries out the options that add a method: with the app's own forms where it can, else with the provider's. */
export function useAdding({ org, forceGiving, openCardForm, openBankScreens }: Adding) {
  const navigation = useNavigation()
  const { isRunning: isAdding, run } = useOneAtATime()

  async function add(kind: PaymentOption['type']): Promise<void> {
    const generation = sessionGeneration()
    const store = await chooseMethodStore(forceGiving)
    // The person may have gone on to another screen meanwhile.
    if (generation !== sessionGeneration() || !navigation.isFocused()) return
    const isBank = kind === PAYMENT_METHOD_TYPES.addBankAccount
    const isLinked = isBank && org?.meta?.stripe_connections
    if (store.takesTokens && kind === PAYMENT_METHOD_TYPES.addDebitCredit) return openCardForm()
    if (store.takesTokens && isBank && !isLinked) return openBankScreens()

    const adding = isLinked ? bankAccountSetup(store) : addCardPaymentMethod(store)
    const { error } = await adding.catch((failure) => ({ error: failure }))
    if (generation !== sessionGeneration()) return
    // Without the provider's own words: they may quote the client secret.
    if (error) {
      reloadPaymentMethods()
      loadingErrorAlert(
        'There was an error adding the payment method to your account. Please check the payment details and try again.',
      )
    } else clearPaymentMethods()
  }

  return { add: (kind: PaymentOption['type']) => run(() => add(kind)), isAdding }
}
