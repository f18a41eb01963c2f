import { Alert, type AlertButton } from '@/platform/windows/alert'
import { LateAnswerError } from '../app-state/late_answers'
import { LogManager } from './log_manager'

interface LoggedAlert {
  type?: 'error' | 'warning' | 'info'
  error?: unknown
  title: string
  message?: string
  buttons?: AlertButton[]
}

/** Shows an alert that leaves a trace in the log. A failure of the session before concerns nobody. */
export function uILogAlert({ type = 'info', error, title, message, buttons }: LoggedAlert): void {
  if (error instanceof LateAnswerError) return
  // Some name the mail address of whoever it is about.
  const data = { message: message?.replace(/\S+@\S+/g, '…'), buttons: buttons?.map(({ text }) => text) }
  if (type === 'error') LogManager.error(error || message || title)
  else if (type === 'warning') LogManager.warn('alert', title, data)
  else LogManager.info('alert', title, data)
  Alert.alert(title, message, buttons)
}
