import { validateEmail } from '@/core-services/session/contact_verification'
import { PersonStore } from '@/core-services/session/person_store'
import { Alert } from '@/platform/windows/alert'

/** An address that somebody has typed for a profile belongs to that choice alone. */
export const forgetTypedEmail = (): void => {
  PersonStore.afterLoginTasks = []
}

/** Adds the address to the profile of whoever signs in next. */
export const addEmailAfterLogin = (address: string): void =>
  PersonStore.addAfterLoginTask({ type: 'addEmail', attributes: { location: 'Home', address, primary: true } })

export const refuseEmail = (onRead?: () => void): void =>
  Alert.alert('Oops!', 'Please enter a valid email address.', [{ text: 'Try again', onPress: onRead }])

/** Whether the text can be an address. Says so if it can't. */
export function requireEmail(text: string, onRead?: () => void): boolean {
  const isValid = !!validateEmail(text)
  if (!isValid) refuseEmail(onRead)
  return isValid
}
