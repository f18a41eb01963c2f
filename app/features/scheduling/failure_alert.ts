import { sessionGeneration } from '@/core-services/app-state/session_control'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'

const usualMessage = 'There was a problem loading Didivizo schedule information. Please try again.'

export interface Failure {
  message?: string
  error?: unknown
  onClose?: (() => void) | undefined
}

let isShowing = false

/**
 * Taken before a request is sent. The function tells of its failure and answers whether it did: failures that come
 * together make one alert, and one that arrives after a logout concerns nobody.
 */
export function prepareFailureAlert(): (failure: Failure) => boolean {
  const session = sessionGeneration()
  return ({ message = usualMessage, error, onClose }) => {
    if (isShowing || session !== sessionGeneration()) return false
    isShowing = true
    const close = () => {
      isShowing = false
      onClose?.()
    }
    uILogAlert({ type: 'error', error, title: 'Oops!', message, buttons: [{ text: 'OK', onPress: close }] })
    return true
  }
}
