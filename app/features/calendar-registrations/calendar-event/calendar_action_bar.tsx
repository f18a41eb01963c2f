import { AVPlayerAwareActionBar } from '@/app-shell/audio-player/av_player_aware_action_bar'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { CalendarViewGroup } from './calendar_view_group'
import type { EventPage } from './use_calendar_event'

/** Leads to the event's signup while that is open, else to the group that it comes from. */
export function CalendarActionBar({
  eventSource,
  registerableURL,
}: Pick<EventPage, 'eventSource' | 'registerableURL'>) {
  if (registerableURL?.attributes.can_register) {
    return (
      <AVPlayerAwareActionBar
        message="Signups are available for this event"
        buttonText="Sign up"
        buttonOnPress={() => proposeVisit(registerableURL.attributes.url)}
      />
    )
  }
  return eventSource ? <CalendarViewGroup eventSource={eventSource} /> : null
}
