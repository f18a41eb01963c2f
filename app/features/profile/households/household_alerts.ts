import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import type { AnyAttributes } from '@/core-services/requests/json_api'
import { Alert } from '@/platform/windows/alert'
import { NotSent } from '../data/saving'

/** For a write, whose own alert has another title. */
export const tellOfFailure =
  (message: string) =>
  (error: unknown): undefined => {
    if (!(error instanceof NotSent)) uILogAlert({ type: 'error', error, title: 'Error', message })
  }

export const confirmNamesake = ({ first_name, last_name }: AnyAttributes) =>
  new Promise<boolean>((answer) =>
    Alert.alert(
      `${first_name} ${last_name} is already in your household`,
      'Do you want to add another person with this name?',
      [
        { text: 'Cancel', style: 'cancel', onPress: () => answer(false) },
        { text: 'Add another', onPress: () => answer(true) },
      ],
    ),
  )
