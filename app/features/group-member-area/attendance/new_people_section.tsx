import { Button, Heading, Icon, Row, RowGroupHeader, space, useTheme } from 'brindo'
import { type ReactNode, useSyncExternalStore } from 'react'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { useSpokenChanges } from '@/ui-foundation/use_spoken_changes'
import { useCanInvite } from './attendance_reads'
import type { AttendanceRoll } from './attendance_roll'

export function NewPeopleSection({ roll, onAddMember }: { roll: AttendanceRoll; onAddMember: () => void }) {
  const canInvite = useCanInvite(roll.groupId)
  const { count } = useSyncExternalStore(roll.subscribe, () => roll.visitors)
  const visitors = `Visitors: ${count}`
  useSpokenChanges(visitors)
  return (
    <View style={styles.section}>
      <RowGroupHeader title="New people" />
      {canInvite && (
        <Offer title="Joining this group?" subtitle="Add them as a member">
          <Button minor secondary text="Add member" onPress={onAddMember} />
        </Offer>
      )}
      <Offer title="Just visiting?" subtitle="Count them present and add their details to a note">
        <CircleButton
          icon="general#minus"
          label="One visitor less"
          disabled={count === 0}
          onPress={() => roll.countVisitor(-1)}
        />
        <Heading level={3} accessibilityLabel={visitors} style={styles.count}>
          {count}
        </Heading>
        <CircleButton icon="general#plus" label="One more visitor" onPress={() => roll.countVisitor(1)} />
      </Offer>
    </View>
  )
}

// Beside the row and not in it: a screen reader takes a row as one piece.
const Offer = ({ title, subtitle, children }: { title: string; subtitle: string; children: ReactNode }) => (
  <View style={styles.offer}>
    <Row title={title} subtitle={subtitle} style={{ flex: 1 }} />
    {children}
  </View>
)

interface CircleButtonProps {
  icon: string
  label: string
  disabled?: boolean
  onPress: () => void
}

function CircleButton({ icon, label, disabled = false, onPress }: CircleButtonProps) {
  const { brand } = useTheme()
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={label}
      disabled={disabled}
      hitSlop={6}
      onPress={onPress}
    >
      <View style={[styles.circle, { borderColor: brand }, disabled && { opacity: 0.35 }]}>
        <Icon name={icon} size={14} style={{ color: brand }} />
      </View>
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  section: { marginTop: space(3), gap: space(2) },
  offer: { flexDirection: 'row', alignItems: 'center', gap: space(1) },
  count: { minWidth: 28, textAlign: 'center' },
  circle: { width: 36, height: 36, borderRadius: 18, borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
})
