import { Button } from 'brindo'
import { appEvents, MY_RSVP_UPDATED } from '@/core-services/app-state/app_events'
import { useChoice } from '@/core-services/query-cache/choices'
import { type GroupEvent, GroupHighlight } from '@/features/group-discovery'
import { offerActions } from '@/ui-foundation/offer_actions'
import { useSpokenChanges } from '@/ui-foundation/use_spoken_changes'
import { answerEvent, fetchEvent } from '../../events/event_reads'
import { type Rsvp, type RsvpResponse, relatedRecords } from '../../events/event_records'
import { RsvpStatus } from '../../parts/rsvp_status'
import { useGroup } from '../../parts/use_group'
import { AWAITING, keysForOneself, labelOf } from './answer_labels'
import { answerOnPage } from './answers_in_turn'

interface MyRsvpProps {
  event: GroupEvent
  myRsvp: Rsvp | undefined
  rsvpResponses: RsvpResponse[]
  refresh: () => Promise<unknown>
}

export function EventMyRsvpForm({ event, myRsvp, rsvpResponses, refresh }: MyRsvpProps) {
  const group = useGroup()
  const { value: responseKey, choose } = useChoice(myRsvp?.attributes.response || AWAITING, {
    name: `answer event ${event.id}`,
    send: (response) => answerOnPage(() => answerEvent(group, event, response)),
    // Not sent again: meanwhile the person may have answered otherwise, by a mail or on another phone.
    ifLost: (response) => async () => {
      const { data, included } = await fetchEvent(group.id, event.id)
      return relatedRecords(data, included).myRsvp?.attributes.response === response || undefined
    },
    failure: 'Something went wrong. Please try again.',
    thenRead() {
      appEvents.emit(MY_RSVP_UPDATED)
      return refresh()
    },
  })
  const answer = labelOf(rsvpResponses, responseKey, 'second_person')
  useSpokenChanges(`RSVP: ${answer}`)
  if (rsvpResponses.length === 0) return null

  const offer = () =>
    offerActions(
      keysForOneself(rsvpResponses).map((key) => ({
        label: labelOf(rsvpResponses, key, 'first_person'),
        action: () => choose(key),
      })),
    )
  const button = <Button minor secondary text={responseKey === AWAITING ? 'Respond' : 'Update'} onPress={offer} />
  return (
    <GroupHighlight title="RSVP" action={button}>
      <RsvpStatus responseKey={responseKey} textType="secondary">
        {answer}
      </RsvpStatus>
    </GroupHighlight>
  )
}
