import { hide, preventAutoHideAsync, setOptions } from 'expo-splash-screen'

// Refused when the splash is gone already.
preventAutoHideAsync().catch(() => undefined)

/** Nothing that is drawn before `hideSplash` is seen. */
export const splashCoversStart = true

/** The picture that the system shows from the tap on the icon on. It stays until this is called. */
export function hideSplash() {
  setOptions({ fade: true, duration: 300 })
  hide()
}
