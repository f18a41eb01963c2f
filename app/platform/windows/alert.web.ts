import type { AlertButton, AlertOptions } from 'react-native'
import { noButton, openDialog } from './browser_dialog'

export type { AlertButton, AlertOptions }

/** The button that a keyboard's Escape stands for: as on a phone, an alert may leave no way round its buttons. */
function dismissalOf(buttons: readonly AlertButton[], cancelable: boolean | undefined): number | undefined {
  if (cancelable) return noButton
  const cancelButton = buttons.findIndex(({ style }) => style === 'cancel')
  if (cancelButton >= 0) return cancelButton
  return buttons.length === 1 && cancelable === undefined ? 0 : undefined
}

async function alert(title: string, message?: string, buttons?: AlertButton[], options: AlertOptions = {}) {
  if (typeof document === 'undefined') return
  const shown = buttons?.length ? buttons : [{ text: 'OK' }]
  const strong = shown.find(({ isPreferred }) => isPreferred) ?? shown.find(({ style }) => style === 'cancel')
  const pressed = await openDialog({
    kind: 'alert',
    title,
    message,
    buttons: shown.map((button) => ({
      text: button.text ?? '',
      look: button.style === 'destructive' ? 'destructive' : button === strong ? 'strong' : undefined,
      focused: button === (strong ?? shown[0]),
    })),
    dismissedAs: dismissalOf(shown, options.cancelable),
  })
  if (pressed === noButton) options.onDismiss?.()
  else shown[pressed]?.onPress?.()
}

export const Alert = {
  alert: (title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions) =>
    void alert(title, message, buttons, options),
  /** Here none waits behind a lock. */
  dropLocked() {},
}
