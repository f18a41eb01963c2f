import { clearWebCookies } from '@/platform/web-view/web_cookies'
import { LogManager } from '../monitoring/log_manager'
import { Uri } from '../requests/uri'

/** Signs the web views out, by clearing all their cookies. Every logout does it. Never fails. */
export async function endWebSession(): Promise<void> {
  try {
    await clearWebCookies(Uri.api('/logout'))
  } catch (error) {
    LogManager.warn('session', 'The web cookies could not be cleared', { error })
  }
}
