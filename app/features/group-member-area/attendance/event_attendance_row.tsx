import { Button, Checkbox, Icon, Row, space, Text, useTheme } from 'brindo'
import { memo, useSyncExternalStore } from 'react'
import { StyleSheet, View } from 'react-native'
import { toTitleCase } from '@/core-services/requests/utilities'
import { offerActions } from '@/ui-foundation/offer_actions'
import type { AttendanceRoll, Entry, EventPerson } from './attendance_roll'

interface RowProps {
  person: EventPerson
  roll: AttendanceRoll
  refreshPeople: () => unknown
}

const avatarSize = 48

export const EventAttendanceRow = memo(function EventAttendanceRow({ person, roll, refreshPeople }: RowProps) {
  const {
    attended = person.attended,
    isSaving,
    application,
  } = useSyncExternalStore(roll.subscribe, () => roll.entryOf(person.id))
  const { firstName, lastName, groupApplicationId } = person

  const decide = async (decision: 'approve' | 'reject') => (await roll.decide(person, decision)) && refreshPeople()
  const manage = () =>
    offerActions(
      [
        { label: 'Add to group', action: () => decide('approve') },
        { label: 'Delete request', destructive: true, action: () => decide('reject') },
      ],
      'Manage',
      `Would you like to add ${firstName} to the group or delete this request? Review their full request under Members.`,
    )
  const label = (
    <Row
      accessible={false}
      title={`${firstName} ${lastName}`.trim()}
      subtitle={groupApplicationId ? undefined : toTitleCase(person.role)}
      avatar={person.avatarUrl}
      avatarText={firstName.charAt(0) + lastName.charAt(0)}
      imageSize={avatarSize}
      style={{ flex: 1 }}
    >
      {groupApplicationId && <ApplicantRowSubtitle status={application} />}
    </Row>
  )
  return (
    <View style={styles.row}>
      <Checkbox checked={attended} disabled={isSaving} label={label} onPress={() => roll.toggle(person)} />
      {groupApplicationId && person.canBeDecided && (!application || application === 'deciding') && (
        <View style={styles.manage}>
          <Button
            minor
            secondary
            text="Manage"
            accessibilityLabel={`Manage ${firstName}`}
            disabled={!!application}
            onPress={manage}
          />
        </View>
      )}
    </View>
  )
})

function ApplicantRowSubtitle({ status }: { status: Entry['application'] }) {
  const { text3 } = useTheme()
  const { icon, text } =
    status === 'approved'
      ? { icon: undefined, text: 'Member' }
      : status === 'rejected'
        ? { icon: 'general#outlined-x-circle', text: 'Application deleted' }
        : { icon: 'general#outlined-info-circle', text: 'Membership pending' }
  return (
    <View style={styles.status}>
      <Icon name={icon} size={13} style={{ color: text3 }} />
      <Text footnote>{text}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { paddingVertical: space(1) },
  status: { flexDirection: 'row', alignItems: 'center', gap: space(0.5), marginTop: space(0.5) },
  // Under the name: past the box and the avatar.
  manage: { alignItems: 'flex-start', marginTop: space(1), marginLeft: 24 + space(1.5) + avatarSize + space(2) },
})
