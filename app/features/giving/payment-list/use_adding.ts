/*
 * Starts the right way to add a payment method. It first waits for chooseMethodStore to tell where
 * the method will be kept, then opens the card form or the bank screens, or sends the addition to
 * the provider's linking. All of it runs through useOneAtATime, and isAdding covers both the
 * waiting and the sending.
 */
import { useOneAtATime } from '@/app-shell/hooks/use_one_at_a_time'
import { useIsShown } from '@/app-shell/hooks/use_waiting'
import { useNavigation } from '@/core-services/app-state/routes'
import { sessionGeneration } from '@/core-services/app-state/session_control'
import { useWrite } from '@/core-services/query-cache/writes'
import { chooseMethodStore, linkedMethodAddition } from '../provider/stripe_helpers'
import { PAYMENT_METHOD_TYPES } from '../service/giving_constants'
import type { PayingOrg, PaymentOption } from '../service/giving_records'

interface Adding {
  org: PayingOrg
  forceGiving: boolean
  openCardForm: () => void
  openBankScreens: () => void
}

/** Carries out the options that add a method: with the app's own forms where it can, else with the provider's. */
export function useAdding({ org, forceGiving, openCardForm, openBankScreens }: Adding) {
  const navigation = useNavigation()
  const { isRunning, run } = useOneAtATime()
  const isShown = useIsShown()
  // The person may have closed the list meanwhile, or gone on to another screen.
  const isAwaited = () => isShown.current && navigation.isFocused()
  // isAwaited is passed as a function, so it can be asked again at a later moment.
  const addition = useWrite(linkedMethodAddition(isAwaited))

  async function add(kind: PaymentOption['type']): Promise<void> {
    // Noted before the wait and compared after it: if the session has changed meanwhile, the
    // answer belongs to the old one and nothing opens.
    const generation = sessionGeneration()
    const store = await chooseMethodStore(forceGiving)
    if (generation !== sessionGeneration() || !isAwaited()) return
    const isBank = kind === PAYMENT_METHOD_TYPES.addBankAccount
    // True only for a bank option of an organization that has stripe_connections.
    const isBankAccount = isBank && !!org.meta?.stripe_connections
    const takesTokens = store.name === 'giving'
    // With the store 'giving', a card gets the app's form, and a bank gets the app's screens if
    // there are no stripe_connections. A bank with them, another kind, or another store goes to
    // the provider.
    if (takesTokens && kind === PAYMENT_METHOD_TYPES.addDebitCredit) openCardForm()
    else if (takesTokens && isBank && !isBankAccount) openBankScreens()
    else addition.send({ store, isBankAccount })
  }

  return { add: (kind: PaymentOption['type']) => run(() => add(kind)), isAdding: isRunning || addition.isSending }
}
