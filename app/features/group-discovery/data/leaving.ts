import type { AppNavigation } from '@/core-services/app-state/routes'
import { alertOops } from '@/core-services/monitoring/failure_alerts'

export const alertNoAccess = (error?: unknown) => alertOops("You don't have access to this group", error)

/** Does nothing for a screen that the person has left already. One that a link opened may have nothing below it. */
export function goBack(navigation: AppNavigation): void {
  if (!navigation.isFocused()) return
  if (navigation.canGoBack()) navigation.goBack()
  else navigation.replace('Groups')
}
