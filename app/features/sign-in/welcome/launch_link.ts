import { NavigationStore } from '@/app-shell/navigation_store'
import { addressForLog } from '@/core-services/monitoring/address_for_log'
import { LogManager } from '@/core-services/monitoring/log_manager'
import type { SignInNavigation } from '../sign_in_routes'
import { useTakeUpSignIn } from '../six-digit-code/awaited_code'

type Navigation = Pick<SignInNavigation, 'isFocused' | 'navigate'>

/** Opens above the first screen what the start is about: the church of its link, or the code that is awaited. */
export function useLaunch(screen: 'welcome' | 'logged_out', navigation: Navigation): () => Promise<void> {
  const takeUpSignIn = useTakeUpSignIn()
  return async () => {
    await followLaunchLink(screen)
    if (navigation.isFocused() && (await takeUpSignIn())) navigation.navigate('VerifyContact')
  }
}

async function followLaunchLink(screen: 'welcome' | 'logged_out'): Promise<void> {
  const link = await NavigationStore.getLinkingInitialURL()
  LogManager.remoteDebugLog(screen, `getLinkingInitialURL: ${link && addressForLog(link)}`)
  if (link) await NavigationStore.evaluateLoggedOutDeepLinkURL(link)
}
