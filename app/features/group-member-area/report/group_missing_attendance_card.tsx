import { Button, space, Text, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import type { Group } from '@/features/group-discovery'
import { pluralize } from '@/ui-foundation/pluralize'
import { useArrival } from '@/ui-foundation/use_arrival'
import { dismissMissingAttendance, useMissingAttendance } from './report_reads'

export const GroupMissingAttendanceCard = ({ group }: { group: Group }) =>
  group.attributes.abilities?.attendances?.can_manage ? <Notice group={group} /> : null

function Notice({ group }: { group: Group }) {
  const navigation = useNavigation()
  const { surface2, iconContrastHigh } = useTheme()
  const { count, isDismissed } = useMissingAttendance(group)
  const isShown = count > 0 && !isDismissed
  // It moves the rows below.
  useArrival(isShown)
  if (!isShown) return null
  return (
    <View style={[styles.card, { backgroundColor: surface2 }]}>
      <View style={styles.texts}>
        <Text secondary maxFontSizeMultiplier={1.5}>
          {`You haven't submitted attendance for ${pluralize(count, 'past event')}`}
        </Text>
        <Button
          minor
          text="See past events"
          maxFontSizeMultiplier={1.5}
          onPress={() => navigation.navigate('FullGroupPastEventsList', { group_id: group.id })}
        />
      </View>
      <Button
        plain
        icon="general#x"
        accessibilityLabel="Dismiss"
        iconStyle={{ fontSize: 14, marginRight: 0, color: iconContrastHigh }}
        hitSlop={16}
        onPress={() => dismissMissingAttendance(group.id)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: space(2),
    padding: space(2),
    borderRadius: 4,
  },
  texts: { flex: 1, alignItems: 'flex-start', gap: space(1.5) },
})
