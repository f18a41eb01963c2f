import { type AlertButton, type AlertOptions, Alert as SystemAlert } from 'react-native'
import { operatingSystem } from '../device/operating_system'

export type { AlertButton, AlertOptions }

export const Alert = {
  alert(title: string, message?: string, buttons: AlertButton[] = [], options?: AlertOptions) {
    const cancelButton = buttons.find(({ style }) => style === 'cancel') ?? buttons.at(-1)
    if (operatingSystem === 'ios' || buttons.length <= 3 || !cancelButton) {
      SystemAlert.alert(title, message, buttons.length > 0 ? buttons : undefined, options)
      return
    }
    // Android shows three buttons and drops the rest: there the back button takes the place of "Cancel".
    const others = buttons.filter((button) => button !== cancelButton)
    SystemAlert.alert(title, message, others, { cancelable: true, onDismiss: () => cancelButton.onPress?.() })
  },
}
