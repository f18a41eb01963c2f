import { Button } from 'brindo'
import { useNavigation } from '@/core-services/app-state/routes'
import type { Group } from '@/features/group-discovery'
import { operatingSystem } from '@/platform/device/operating_system'
import { Alert } from '@/platform/windows/alert'
import { offerActions } from '@/ui-foundation/offer_actions'
import { subscribeICS } from '@/ui-foundation/subscribe_ics'

function subscribeHandler({ attributes }: Group): void {
  const wanted = operatingSystem === 'android' ? 'google' : 'apple'
  const url = attributes.calendar_subscription_links?.find(({ id }) => id === wanted)?.url
  if (url) subscribeICS(url)
  else Alert.alert('Oops', 'We could not open this link', [{ text: 'OK' }])
}

export function ActionsButton({ group, onNewEvent }: { group: Group; onNewEvent: () => void }) {
  const navigation = useNavigation()
  const offer = () =>
    offerActions([
      ...(group.attributes.abilities?.events?.can_manage ? [{ label: 'New event', action: onNewEvent }] : []),
      { label: 'Subscribe to group calendar', action: () => subscribeHandler(group) },
      {
        label: 'View past events',
        action: () => navigation.navigate('FullGroupPastEventsList', { group_id: group.id }),
      },
    ])
  return <Button minor secondary adjustsFontSizeToFit text="Actions" onPress={offer} />
}
