import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'

/** For a write, whose own alert has another title. */
export const tellOfFailure =
  (message: string) =>
  (error: unknown): undefined => {
    uILogAlert({ type: 'error', error, title: 'Error', message })
  }
