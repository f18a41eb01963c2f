import { LogManager } from '../monitoring/log_manager'

/** Calls a listener of live data. If it fails, now or later, the others still hear the news. */
export async function tell(listener: () => unknown, news: string): Promise<void> {
  try {
    await listener()
  } catch (error) {
    LogManager.error(error, { message: 'A listener of live data failed', news })
  }
}
