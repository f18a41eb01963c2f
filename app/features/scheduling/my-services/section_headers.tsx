/*
 * Draws the two headings that divide the list into requests and schedule, each with a button
 * beside its title. Both share one layout, in which the button wraps below a title that leaves it
 * no room. Accepting everything starts here, while adding a blockout is left to the caller.
 */
import { Button, Heading, space, Text, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAcceptanceOfAll } from '../answers'
import type { Schedule } from '../schedule_records'
import { askToConfirm } from '../screen_parts'
import { usePendo } from '../use_pendo'

const SectionHeader = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.header}>
    <Heading level={2}>{title}</Heading>
    {children}
  </View>
)

/**
 * Accepts the schedules it is given, whatever plan they belong to. With an empty list the title
 * stands alone, and the button is disabled while answers are being sent.
 */
export function NewRequestsHeader({ schedules }: { schedules: Schedule[] }) {
  const { track } = usePendo()
  const { isSending, acceptAll } = useAcceptanceOfAll()
  // Tracking and sending both sit in the callback, so the press itself goes no further than the
  // question.
  const askToAcceptAll = () =>
    askToConfirm('Accept all requests?', 'This will accept all pending requests for all plans.', () => {
      track('Accept all scheduling requests')
      acceptAll(schedules)
    })
  return (
    <SectionHeader title="New Requests">
      {schedules.length > 0 && (
        <Button minor secondary text="Accept all" disabled={isSending} onPress={askToAcceptAll} />
      )}
    </SectionHeader>
  )
}

export function ScheduleHeader({ hasEvents, onAddBlockout }: { hasEvents: boolean; onAddBlockout: () => void }) {
  const { text3 } = useTheme()
  return (
    <>
      <SectionHeader title="Schedule">
        <Button minor secondary text="Add blockout" onPress={onAddBlockout} />
      </SectionHeader>
      {!hasEvents && <Text style={{ color: text3 }}>No events scheduled.</Text>}
    </>
  )
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: space(3),
    marginBottom: space(1),
  },
})
