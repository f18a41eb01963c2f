import { Button } from 'brindo'
import { useNavigation } from '@/core-services/app-state/routes'
import { PublishingStore } from '@/core-services/publishing/publishing_store'
import { type Action, offerActions } from '@/ui-foundation/offer_actions'
import { useSubscription } from './feed_api'
import { type Feed, requestsIn } from './feed_records'
import { useAcceptAll } from './use_accept_requests'

/** What it offers is worked out at the press, from the feed that is shown. */
export function ScheduleActionsButton({ feed }: { feed: Feed }) {
  const navigation = useNavigation()
  const acceptAll = useAcceptAll()
  const subscription = useSubscription()

  function getServicesActions(): Action[] {
    const abilities = PublishingStore.abilities.services
    if (!abilities) return []
    const requests = requestsIn(feed)
    const newBlockout = { blockoutDateActivityGroup: false, editMode: false } as const
    return [
      requests.length > 0 && { label: 'Accept all scheduling requests', action: () => acceptAll(requests) },
      abilities['add_blockout'] && {
        label: 'Add blockout',
        action: () => navigation.navigate('ServicesBlockoutScreen', newBlockout),
      },
      abilities['email_team_leaders'] && {
        label: 'Email team leader',
        action: () => navigation.navigate('ServicesEmailTeamLeaderScreen'),
      },
    ].filter((action) => !!action)
  }

  const showActions = () =>
    offerActions([...getServicesActions(), { label: 'Subscribe to calendar feed', action: () => subscription.send() }])

  return <Button minor secondary text="Actions" accessibilityLabel="Schedule actions" onPress={showActions} />
}
