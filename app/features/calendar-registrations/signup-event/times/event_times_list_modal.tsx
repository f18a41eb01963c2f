import { Badge, Icon, platformMargin, ScrollView, space, Text, useTheme } from 'brindo'
import { useState } from 'react'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { useSafeAreaInsets } from '@/platform/device/display'
import { operatingSystem } from '@/platform/device/operating_system'
import { Modal } from '@/ui-foundation/modal/modal'
import { ModalHeader } from '@/ui-foundation/modal/modal_header'
import type { AttendeeType, SignupTime } from '../../signups/signup_records'
import { EventTimeModal } from './event_time_modal'
import { isEventTimeFull, spanLines, takesRegistrations } from './time_rules'

interface EventTimesListModalProps {
  eventTimes: SignupTime[]
  attendeeTypes: AttendeeType[]
  timeZone: string
  closeModalHandler: () => void
}

/** The times that are still to come, and which of them are full. */
export function EventTimesListModal({
  eventTimes,
  attendeeTypes,
  timeZone,
  closeModalHandler,
}: EventTimesListModalProps) {
  const { legacySurface0 } = useTheme()
  const { bottom } = useSafeAreaInsets()
  const { isVisible, open, close } = useModal()
  const [picked, setPicked] = useState<SignupTime>()
  return (
    <View style={{ flex: 1, backgroundColor: legacySurface0 }}>
      <ModalHeader title="Availability" backLabel="Done" closeModalHandler={closeModalHandler} />
      <ScrollView contentContainerStyle={{ paddingBottom: bottom }}>
        {eventTimes
          .filter((eventTime) => takesRegistrations(eventTime))
          .map((eventTime) => (
            <EventTimeListItem
              key={eventTime.id}
              message={spanLines(eventTime.attributes, timeZone).join(', ')}
              full={isEventTimeFull(eventTime, attendeeTypes)}
              onPress={() => {
                setPicked(eventTime)
                open()
              }}
            />
          ))}
      </ScrollView>
      <Modal visible={isVisible} onClose={close}>
        {picked && <EventTimeModal eventTime={picked} attendeeTypes={attendeeTypes} closeModalHandler={close} />}
      </Modal>
    </View>
  )
}

function EventTimeListItem({ message, full, onPress }: { message: string; full: boolean; onPress: () => void }) {
  const { surface0, borderContrastLow, iconContrastLow } = useTheme()
  return (
    <TouchableOpacity
      accessibilityRole="button"
      disabled={full}
      onPress={onPress}
      style={[styles.row, { backgroundColor: surface0, borderColor: borderContrastLow }]}
    >
      <Text style={styles.message}>{message}</Text>
      {full && <Badge theme="error">Full</Badge>}
      {!full && operatingSystem === 'ios' && (
        <Icon name="general#right-chevron" size={16} style={{ color: iconContrastLow }} />
      )}
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space(1),
    minHeight: 48,
    paddingHorizontal: platformMargin,
    paddingVertical: space(1),
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  message: { flex: 1 },
})
