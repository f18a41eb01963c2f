import { Button } from 'brindo'
import { useNavigation } from '@/core-services/app-state/routes'
import { PublishingStore } from '@/core-services/publishing/publishing_store'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { askToConfirm, useAcceptanceOfAll, usePendo } from '@/features/scheduling'
import { type Action, offerActions } from '@/ui-foundation/offer_actions'
import { useSubscription } from './feed_api'
import { type Feed, requestsIn, schedulesOf } from './feed_records'

/** What it offers is worked out at the press, from the feed that is shown. */
export function ScheduleActionsButton({ feed }: { feed: Feed }) {
  const navigation = useNavigation()
  const { id: personId = '' } = useCurrentPerson()
  const { track } = usePendo()
  const { isSending: isAcceptingAll, acceptAll } = useAcceptanceOfAll()
  const subscription = useSubscription()

  const askToAcceptAll = () =>
    askToConfirm('Accept All Scheduling Requests?', 'This will accept all scheduling requests for all plans.', () => {
      track('Accept all scheduling requests')
      acceptAll(requestsIn(feed).flatMap((request) => schedulesOf(request, personId)))
    })

  function getServicesActions(): Action[] {
    const abilities = PublishingStore.abilities.services
    if (!abilities) return []
    const newBlockout = { blockoutDateActivityGroup: false, editMode: false } as const
    return [
      requestsIn(feed).length > 0 &&
        !isAcceptingAll && { label: 'Accept all scheduling requests', action: askToAcceptAll },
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
