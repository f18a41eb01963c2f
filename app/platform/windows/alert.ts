import { type AlertButton, type AlertOptions, Alert as SystemAlert } from 'react-native'
import { appIsLocked, appIsShut, onAppShutOrOpened } from '../device/app_lock'
import { operatingSystem } from '../device/operating_system'
import { pageChanged, systemAnswered } from '../gestures/second_taps'

export type { AlertButton, AlertOptions }

type AlertRequest = [title: string, message: string | undefined, buttons: AlertButton[], options: AlertOptions]

// Phones show none while the app is put away, and Android takes one away, unanswered, for the next. One that came behind
// the app's own lock would lie above it.
const waiting: AlertRequest[] = []

/** Nobody reads an alert and finds its button sooner: it was the second tap on what has brought it. */
const READING_TIME = 500
let shown: object | undefined

/** One that comes again counts from when it first came: whoever presses on means it. */
function showFirst(shownAt = performance.now()) {
  const [first] = waiting
  if (!first || shown || appIsShut()) return
  const [title, message, buttons, { cancelable, onDismiss, ...look }] = first
  const showing = {}
  shown = showing
  const andGoOn = (answer?: () => unknown) => () => {
    if (shown !== showing) return
    shown = undefined
    if (performance.now() - shownAt < READING_TIME) {
      showFirst(shownAt)
      return
    }
    waiting.shift()
    systemAnswered()
    try {
      answer?.()
    } finally {
      showFirst()
    }
  }
  SystemAlert.alert(
    title,
    message,
    buttons.map((button) => ({ ...button, onPress: andGoOn(() => button.onPress?.()) })),
    { ...look, ...(cancelable && { cancelable, onDismiss: andGoOn(onDismiss) }) },
  )
}

onAppShutOrOpened(() => {
  // Android may have lost it on the way out. If not, this one takes its place.
  if (operatingSystem === 'android') shown = undefined
  showFirst()
})

export const Alert = {
  /** `onDismiss` hears of an end without an answer: Android's back button, if it is `cancelable`, or a logout. */
  alert(title: string, message?: string, given: AlertButton[] = [], options: AlertOptions = {}) {
    pageChanged()
    const buttons = given.length > 0 ? given : [{ text: 'OK' }]
    const cancelButton = buttons.find(({ style }) => style === 'cancel') ?? buttons.at(-1)
    if (operatingSystem === 'ios' || buttons.length <= 3) waiting.push([title, message, buttons, options])
    else {
      // Android shows three buttons and drops the rest: there the back button takes the place of "Cancel".
      const others = buttons.filter((button) => button !== cancelButton)
      waiting.push([title, message, others, { cancelable: true, onDismiss: () => cancelButton?.onPress?.() }])
    }
    showFirst()
  },

  /** Nobody sees those that wait behind the app's lock. Whoever asked hears of it by `onDismiss`, or as of "Cancel". */
  dropLocked() {
    if (!appIsLocked.get()) return
    for (const [, , buttons, { onDismiss }] of waiting.splice(shown ? 1 : 0)) {
      const closing = buttons.length === 1 ? buttons[0] : buttons.find(({ style }) => style === 'cancel')
      const close = onDismiss ?? closing?.onPress
      close?.()
    }
  },
}
