import { LateAnswerError } from '../app-state/late_answers'
import { sessionGeneration } from '../app-state/session_control'
import { uILogAlert } from './ui_log_alert'

/** Tells the person and the log that something has failed. */
export function alertOops(message: string, error?: unknown, onClose?: () => void): void {
  const ok = { text: 'OK', ...(onClose && { onPress: onClose }) }
  uILogAlert({ type: 'error', error, title: 'Oops!', message, buttons: [ok] })
}

export interface Failure {
  message?: string | undefined
  error?: unknown
  onClose?: (() => void) | undefined
}

/**
 * The "Oops!" of one area. What this gives is called before a request is sent, and gives the function that tells of
 * its failure and answers whether it did: failures that come together make one alert, and one that arrives after a
 * logout, or that nobody waits for any more, concerns nobody.
 */
export function createFailureAlerts(
  usualMessage: string,
): (isAwaited?: () => boolean) => (failure: Failure) => boolean {
  let isShowing = false
  return (isAwaited = () => true) => {
    const session = sessionGeneration()
    const isOver = () => session !== sessionGeneration() || !isAwaited()
    return ({ message = usualMessage, error, onClose }) => {
      if (isShowing || isOver() || error instanceof LateAnswerError) return false
      isShowing = true
      const close = () => {
        isShowing = false
        onClose?.()
      }
      alertOops(message, error, close)
      return true
    }
  }
}
