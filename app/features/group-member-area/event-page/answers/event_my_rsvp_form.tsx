import { Button } from 'brindo'
import { useState } from 'react'
import { appEvents, MY_RSVP_UPDATED } from '@/core-services/app-state/app_events'
import { createQueue } from '@/core-services/app-state/queue'
import { sessionGeneration } from '@/core-services/app-state/session_control'
import { type GroupEvent, GroupHighlight, groupsRequestPost } from '@/features/group-discovery'
import { offerActions } from '@/ui-foundation/offer_actions'
import { addressOf, type Rsvp, type RsvpResponse } from '../../events/event_records'
import { RsvpStatus } from '../../parts/rsvp_status'
import { alertFailure, withAttributes } from '../../parts/writes'
import { AWAITING, keysForOneself, labelOf } from './answer_labels'

interface MyRsvpProps {
  event: GroupEvent
  myRsvp: Rsvp | undefined
  rsvpResponses: RsvpResponse[]
  onEventUpdate: () => void
}

export function EventMyRsvpForm({ event, myRsvp, rsvpResponses, onEventUpdate }: MyRsvpProps) {
  const recorded = myRsvp?.attributes.response || AWAITING
  // The reply to an answer shows at once, and until the event says something new.
  const [shown, setShown] = useState({ recorded, key: recorded })
  if (shown.recorded !== recorded) setShown({ recorded, key: recorded })
  const [inTurn] = useState(createQueue)
  if (rsvpResponses.length === 0) return null

  async function answer(response: string) {
    try {
      const reply = await groupsRequestPost(addressOf(event, '/rsvp'), withAttributes({ response }))
      setShown((last) => ({ ...last, key: reply.data?.attributes?.response ?? response }))
    } catch (error) {
      return alertFailure(error)
    }
    onEventUpdate()
    appEvents.emit(MY_RSVP_UPDATED)
  }
  /** After the answer that is on its way: the last choice is the one that counts. */
  function answerInTurn(response: string) {
    const generation = sessionGeneration()
    return inTurn(async () => {
      if (generation === sessionGeneration()) await answer(response)
    })
  }
  const offer = () =>
    offerActions(
      keysForOneself(rsvpResponses).map((key) => ({
        label: labelOf(rsvpResponses, key, 'first_person'),
        action: () => answerInTurn(key),
      })),
    )
  const button = <Button minor secondary text={shown.key === AWAITING ? 'Respond' : 'Update'} onPress={offer} />
  return (
    <GroupHighlight title="RSVP" action={button}>
      <RsvpStatus responseKey={shown.key} textType="secondary">
        {labelOf(rsvpResponses, shown.key, 'second_person')}
      </RsvpStatus>
    </GroupHighlight>
  )
}
