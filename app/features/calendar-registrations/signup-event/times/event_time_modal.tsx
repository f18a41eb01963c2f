import { platformMargin, ScrollView, space, Text, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { OptionSelectModal } from '@/ui-foundation/lists/option_select_modal'
import type { AttendeeType, SignupTime } from '../../signups/signup_records'
import { isWaitlisted } from '../selection_texts'
import { placesText, typesOfTime } from './time_rules'

interface EventTimeModalProps {
  eventTime: SignupTime
  attendeeTypes: AttendeeType[]
  closeModalHandler: () => void
}

/** What is left to choose at one time. */
export const EventTimeModal = ({ eventTime, attendeeTypes, closeModalHandler }: EventTimeModalProps) => (
  <OptionSelectModal
    title={eventTime.attributes.date}
    backLabel="Done"
    closeModalHandler={closeModalHandler}
    contentRenderer={() => (
      <ScrollView>
        {typesOfTime(eventTime, attendeeTypes).map((type) => (
          <EventTimeDetailItem key={type.id} type={type} />
        ))}
      </ScrollView>
    )}
  />
)

function EventTimeDetailItem({ type }: { type: AttendeeType }) {
  const { borderContrastLow, textError, iconContrastHigh } = useTheme()
  const detail = placesText(type)
  return (
    <View style={[styles.row, { borderColor: borderContrastLow }]}>
      <Text numberOfLines={4} style={styles.message}>
        {type.attributes.name}
      </Text>
      {detail && (
        <Text
          secondary
          style={[styles.detail, { color: isWaitlisted(type.attributes) ? textError : iconContrastHigh }]}
        >
          {detail}
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    paddingHorizontal: platformMargin,
    paddingVertical: space(2),
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  message: { flex: 1, fontWeight: '600', lineHeight: 20 },
  detail: { marginLeft: space(3), lineHeight: 20 },
})
