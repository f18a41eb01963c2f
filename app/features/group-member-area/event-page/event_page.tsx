import { maxBottomBarFontMultiplier } from 'brindo'
import { useEffect, useEffectEvent, useRef } from 'react'
import { AVPlayerAwareActionBar } from '@/app-shell/audio-player/av_player_aware_action_bar'
import { useNavigation } from '@/core-services/app-state/routes'
import { ReadAhead } from '@/core-services/query-cache/read_ahead'
import { backToGroup, canTakeAttendance, type Group, type GroupEvent, goBack } from '@/features/group-discovery'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { Sheet, useSheet } from '@/ui-foundation/modal/sheet'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { AttendanceSheet, useAttendanceSheet } from '../attendance/attendance_sheet'
import { TakeAttendanceButton } from '../attendance/take_attendance_button'
import { EventFormModal } from '../event-form/event_form_modal'
import { keepEventChange } from '../events/event_reads'
import type { RelatedRecords } from '../events/event_records'
import { SkeletonLoader } from '../parts/skeleton_loader'
import { EventActions } from './event_actions'
import { EventCancellationForm } from './event_cancellation_form'
import { EventContent } from './event_content'
import { readsOfNotes } from './notes/note_api'

interface EventPageProps {
  group: Group
  event: GroupEvent
  related: RelatedRecords
  /** Reads the event and the lists of events again. */
  refresh: () => Promise<unknown>
  opensAttendance: boolean
}

/** The page of an event with its bar and its sheets. */
export function EventPage({ group, event, related, refresh, opensAttendance }: EventPageProps) {
  const navigation = useNavigation()
  const attendance = useAttendanceSheet(refresh)
  const cancellation = useSheet(refresh)
  // Leaving this page at once would take the sheet along, in which the new event is being written.
  const leadsToEvents = useRef(false)
  const form = useSheet(() => {
    refresh()
    if (leadsToEvents.current) backToGroup(navigation, { group_id: group.id, tab: 'events' })
  })

  const takeAttendance = () => attendance.open(event)
  const takeIfOpen = useEffectEvent(() => canTakeAttendance(event) && takeAttendance())
  useEffect(() => {
    if (opensAttendance) takeIfOpen()
  }, [opensAttendance])

  const leave = () => goBack(navigation)
  const restored = () => {
    keepEventChange(group, event, { attributes: { canceled_at: null } })
    refresh()
    leave()
  }
  return (
    <>
      <SetSystemBarsStyles scenario="default" />
      <ReadAhead hooks={readsOfNotes(event)} />
      <Loaded loading={<SkeletonLoader />}>
        <EventContent {...{ group, event, related, refresh }} onUpdateAttendance={takeAttendance}>
          {event.attributes.abilities?.can_manage && (
            <EventActions
              event={event}
              onEdit={form.open}
              onCancel={cancellation.open}
              onRestored={restored}
              refresh={refresh}
            />
          )}
        </EventContent>
      </Loaded>
      {canTakeAttendance(event) && (
        <AVPlayerAwareActionBar>
          <TakeAttendanceButton maxFontSizeMultiplier={maxBottomBarFontMultiplier} onPress={takeAttendance} />
        </AVPlayerAwareActionBar>
      )}
      <AttendanceSheet sheet={attendance} event={event} />
      <Sheet of={cancellation}>
        <EventCancellationForm event={event} onClose={cancellation.close} goBack={leave} />
      </Sheet>
      <Sheet of={form}>
        <EventFormModal
          group={group}
          event={event}
          repeatingEvent={related.repeatingEvent}
          nextReminder={related.nextReminder}
          location={related.location}
          onCloseModalHandler={form.close}
          onBecomesNew={() => {
            leadsToEvents.current = true
          }}
        />
      </Sheet>
    </>
  )
}
