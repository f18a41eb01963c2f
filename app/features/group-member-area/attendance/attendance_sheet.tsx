import { platformMargin, Row, space } from 'brindo'
import { Suspense, useState } from 'react'
import { View } from 'react-native'
import { useOneAtATime } from '@/app-shell/hooks/use_one_at_a_time'
import { eventTimeAttributes, type GroupEvent } from '@/features/group-discovery'
import { Alert } from '@/platform/windows/alert'
import { Modal } from '@/ui-foundation/modal/modal'
import { Sheet, useSheet } from '@/ui-foundation/modal/sheet'
import { MyNote } from '../event-page/notes/event_notes'
import { useGroup } from '../parts/use_group'
import { refetchAttendanceSummaries } from '../report/report_reads'
import { useVisitorUpdates } from './attendance_reads'
import { AttendanceRoll } from './attendance_roll'
import { EventPeopleList } from './event_people_list'

export function useAttendanceSheet(onClosed: () => unknown) {
  const { id } = useGroup()
  const refresh = () => {
    refetchAttendanceSummaries(id)
    onClosed()
  }
  const sheet = useSheet<GroupEvent>(refresh)
  // A sheet that was closed before its answer came has read everything too early.
  const end = () => {
    if (!sheet.close()) refresh()
  }
  return { ...sheet, end }
}

interface AttendanceSheetProps {
  sheet: ReturnType<typeof useAttendanceSheet>
  /** A newer record of the event that it was opened for. */
  event?: GroupEvent | undefined
}

export const AttendanceSheet = ({ sheet, event = sheet.subject }: AttendanceSheetProps) => (
  <Sheet of={sheet}>{event && <AttendanceForm event={event} onClose={sheet.end} />}</Sheet>
)

function AttendanceForm({ event, onClose }: { event: GroupEvent; onClose: () => void }) {
  const group = useGroup()
  const [roll] = useState(() => new AttendanceRoll(group.id, event))
  const { isRunning, run } = useOneAtATime()
  const isComplete = event.attributes.attendance_recording_status === 'complete'

  const tell = (message: string) => Alert.alert('Success!', message, [{ text: 'OK', onPress: onClose }])
  async function submit() {
    const outcome = await roll.commit()
    if (outcome === 'committed') tell('You have successfully submitted attendance')
    if (outcome === 'committedBefore') onClose()
  }
  async function finish() {
    if (await roll.allSaved()) tell('Attendance has been updated.')
  }
  const done = (
    <Modal.HeaderDoneButton disabled={isRunning} onPress={() => run(isComplete ? finish : submit)}>
      {isComplete ? 'Done' : 'Submit'}
    </Modal.HeaderDoneButton>
  )
  return (
    <>
      <Modal.Header
        title={isComplete ? 'Edit attendance' : 'Take attendance'}
        hideBackButton={isComplete}
        headerRight={done}
      />
      <Modal.Content>
        <Header event={event} />
        <EventPeopleList event={event} roll={roll} />
        <Suspense>
          <VisitorUpdates event={event} roll={roll} />
        </Suspense>
      </Modal.Content>
    </>
  )
}

function Header({ event }: { event: GroupEvent }) {
  const { time, ...day } = eventTimeAttributes(event)
  return (
    <View style={{ padding: platformMargin, paddingBottom: space(1), gap: space(2) }}>
      <Row title={event.attributes.name} subtitle={time} graphic={day} />
      <MyNote event={event} />
    </View>
  )
}

/** Waits for the name of the event's channel, and nobody waits for it. */
function VisitorUpdates({ event, roll }: { event: GroupEvent; roll: AttendanceRoll }) {
  useVisitorUpdates(event, roll.takeVisitorUpdate)
  return null
}
