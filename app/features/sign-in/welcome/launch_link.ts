import { NavigationStore } from '@/app-shell/navigation_store'
import { redactAddress } from '@/core-services/monitoring/address_for_log'
import { LogManager } from '@/core-services/monitoring/log_manager'

/** Opens the church of the link that started the app, above the screen that asks. */
export async function followLaunchLink(screen: 'welcome' | 'logged_out'): Promise<void> {
  const link = await NavigationStore.getLinkingInitialURL()
  LogManager.remoteDebugLog(screen, `getLinkingInitialURL: ${link && redactAddress(link)}`)
  if (link) await NavigationStore.evaluateLoggedOutDeepLinkURL(link)
}
