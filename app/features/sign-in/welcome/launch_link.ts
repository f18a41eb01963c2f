import { NavigationStore } from '@/app-shell/navigation_store'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { redactAddress } from '@/core-services/requests/address_for_log'

/** Opens the church of the link that started the app, above the screen that asks. */
export async function followLaunchLink(screen: 'welcome' | 'logged_out'): Promise<void> {
  const link = await NavigationStore.getLinkingInitialURL()
  LogManager.remoteDebugLog(screen, `getLinkingInitialURL: ${link && redactAddress(link)}`)
  if (link) await NavigationStore.evaluateLoggedOutDeepLinkURL(link)
}
