import { clearWebCookies } from '@/platform/web-view/web_cookies'
import { LogManager } from '../monitoring/log_manager'
import { Uri } from '../requests/uri'
import { createSingletonPromise } from '../requests/utilities'

const once = createSingletonPromise<void>()

/** Signs the web views out, by clearing all their cookies. Never fails. */
export const endWebSession = (): Promise<void> =>
  once(async () => {
    try {
      await clearWebCookies(Uri.api('/logout'))
    } catch (error) {
      LogManager.warn('session', 'The web cookies could not be cleared', { error })
    }
  })
