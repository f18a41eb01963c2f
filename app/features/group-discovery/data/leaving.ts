import type { AppNavigation, FromLink } from '@/core-services/app-state/routes'
import { alertOops } from '@/core-services/monitoring/failure_alerts'

export const alertNoAccess = (error?: unknown) => alertOops("You don't have access to this group", error)

/** Does nothing for a screen that the person has left already. One that a link opened may have nothing below it. */
export function goBack(navigation: AppNavigation): void {
  if (!navigation.isFocused()) return
  if (navigation.canGoBack()) navigation.goBack()
  else navigation.replace('Groups')
}

/** To the group, which whoever came by the groups' home has open below under its other route. */
export function backToGroup(navigation: AppNavigation, params: { group_id: string; tab: string }): void {
  const isBelow = navigation
    .getState()
    .routes.some(
      ({ name, params: held }) =>
        name === 'GroupDetailMemberStack' && (held as FromLink<'group_id'>)?.group_id === params.group_id,
    )
  // Merged, as its header finds the group's chat by what it was opened with.
  if (isBelow) navigation.popTo('GroupDetailMemberStack', params, { merge: true })
  else navigation.popTo('GroupDetailMemberTab', params)
}
