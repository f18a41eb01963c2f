import { Avatar, Icon, Skeleton, Spinner, space, spokenGroup, Text, useTheme } from 'brindo'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { offerActions } from '@/ui-foundation/offer_actions'
import type { RsvpResponse } from '../../events/event_records'
import { RsvpStatus } from '../../parts/rsvp_status'
import { startCase } from '../../parts/start_case'
import { keysForOthers, labelOf } from './answer_labels'
import type { Attendee } from './use_attendees'

interface RsvpDetailProps {
  attendee: Attendee
  rsvpResponses: RsvpResponse[]
  onChange: (attendee: Attendee, response: string) => unknown
}

const initialsOf = (name = '') =>
  name
    .split(' ')
    .map(([letter = '']) => letter)
    .join('')
    .slice(0, 2)

export function RsvpDetail({ attendee, rsvpResponses, onChange }: RsvpDetailProps) {
  const { iconContrastHigh } = useTheme()
  const { rsvp, responseKey, isSaving } = attendee
  const { name, avatar_url } = rsvp.attributes
  const offer = () =>
    offerActions(
      keysForOthers(rsvpResponses).map((key) => ({ label: startCase(key), action: () => onChange(attendee, key) })),
      name,
    )
  return (
    <View {...spokenGroup(name)} style={styles.row}>
      <Avatar size={40} image={avatar_url ?? undefined} text={initialsOf(name)} />
      <View style={{ flex: 1 }}>
        <Text secondary>{name}</Text>
        <RsvpStatus responseKey={responseKey} textType="footnote">
          {labelOf(rsvpResponses, responseKey, 'response')}
        </RsvpStatus>
      </View>
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel="Edit"
        accessibilityValue={{ text: name }}
        // Not disabled: the focus couldn't come back to it from the sheet.
        aria-busy={isSaving}
        style={styles.edit}
        onPress={isSaving ? undefined : offer}
      >
        {isSaving ? (
          <Spinner size={16} />
        ) : (
          <Icon name="general#pencil" size={16} style={{ color: iconContrastHigh }} />
        )}
      </TouchableOpacity>
    </View>
  )
}

export const RsvpSkeleton = () => (
  <Skeleton>
    <Skeleton.Row gap={space(2)} paddingVertical={space(1)}>
      <Skeleton.Circle size={40} />
      <Skeleton.Rect width={160} height={16} />
    </Skeleton.Row>
  </Skeleton>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space(2), paddingVertical: space(1) },
  edit: { width: 44, height: 44, alignItems: 'flex-end', justifyContent: 'center' },
})
