import { useEffect } from 'react'
import { useOneAtATime } from '@/app-shell/hooks/use_one_at_a_time'
import { useNavigation } from '@/core-services/app-state/routes'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { heldData } from '@/core-services/query-cache/held_answers'
import { readAtEachOpening, useReadBehind } from '@/core-services/query-cache/reads'
import { useWrite } from '@/core-services/query-cache/writes'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { AnsweredError } from '@/core-services/requests/response_error'
import {
  checkPaymentMethodIsDeletable,
  type Deletability,
  deletePaymentMethod,
  NotDeletableError,
  type PaymentMethod,
  reloadPaymentMethods,
  USED_BY_RECURRING_DONATION,
} from '@/features/giving'
import { Alert } from '@/platform/windows/alert'
import { methodTitle } from './method_texts'

/** The service's own words, where it has some for people. */
async function reasonOf(failure: unknown): Promise<string> {
  if (failure instanceof NotDeletableError) return failure.message
  const said = failure instanceof AnsweredError && !isPassingFailure(failure) && (await failure.errors())
  return said || 'There was an error deleting the payment method from your account.'
}

/** What the trash button does. Nothing is deleted without the person's yes. */
export function useRemoval(method: PaymentMethod, isShared: boolean, onRemoved: () => void) {
  const { id } = method
  const navigation = useNavigation()
  const { run } = useOneAtATime()
  const read = { key: ['deletability', id], function: () => checkPaymentMethodIsDeletable(id) }
  const { data: check, refetch } = useReadBehind<Deletability>(read, readAtEachOpening)

  // Its recurring gift may have been changed on a screen above.
  useEffect(() => navigation.addListener('focus', () => refetch({ cancelRefetch: false })), [navigation, refetch])

  function refuse(message: string) {
    const viewGifts = { text: 'View recurring donations', onPress: () => navigation.navigate('FullRecurringList') }
    const buttons = [{ text: 'OK' }, ...(message.toLowerCase().includes('recurring') ? [viewGifts] : [])]
    uILogAlert({ type: 'warning', title: 'Cannot delete payment method', message, buttons })
  }

  const removal = useWrite(
    {
      name: `remove payment method ${id}`,
      send: () => deletePaymentMethod(id, isShared),
      ifLost: 'sendAgain',
      async failure(failure) {
        refuse(await reasonOf(failure))
        return undefined
      },
      thenRead: reloadPaymentMethods,
    },
    onRemoved,
  )

  async function askToRemove() {
    if (isShared && !check?.deletable) {
      await refetch()
      const answer = heldData<Deletability>(read.key)
      if (!navigation.isFocused()) return
      if (answer && !answer.deletable) return refuse(answer.reason)
    }
    Alert.alert('Remove Payment Method', `Are you sure you want to remove ${methodTitle(method)}?`, [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Delete', style: 'destructive', onPress: () => removal.send() },
    ])
  }

  const onTrash = () => (removal.isSending ? undefined : run(askToRemove))

  return { onTrash, isChecked: !!check, isInUse: check?.reason === USED_BY_RECURRING_DONATION }
}
