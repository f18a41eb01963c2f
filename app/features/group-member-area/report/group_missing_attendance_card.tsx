import { Button, space, Text, useTheme } from 'brindo'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { RecencyCache } from '@/core-services/stored-values/recency_cache'
import type { Group } from '@/features/group-discovery'
import { pluralize } from '@/ui-foundation/pluralize'
import { useMissingAttendance } from './report_reads'

/** By group: the events that the notice was about, and whether it was closed. */
const dismissals = new RecencyCache<{ eventIds?: string[]; dismissed: boolean }>(
  'group.events.missingAttendanceCount',
  50,
)

async function wasDismissed(groupId: string, eventIds: string[]): Promise<boolean> {
  const stored = await dismissals.get(groupId)
  if (JSON.stringify(stored?.eventIds) === JSON.stringify(eventIds)) return stored?.dismissed === true
  await dismissals.set(groupId, { eventIds, dismissed: false })
  return false
}

export const GroupMissingAttendanceCard = ({ group }: { group: Group }) =>
  group.attributes.abilities?.attendances?.can_manage ? <Notice group={group} /> : null

function Notice({ group }: { group: Group }) {
  const navigation = useNavigation()
  const { surface2, iconContrastHigh } = useTheme()
  const { eventIds, count } = useMissingAttendance(group)
  const [isDismissed, setIsDismissed] = useState(true)
  const hasEvents = count > 0
  // Without events nothing is noted: a failed read must not bring a closed notice back.
  useEffect(() => {
    if (hasEvents) wasDismissed(group.id, eventIds).then(setIsDismissed, () => {})
  }, [group.id, eventIds, hasEvents])
  if (!hasEvents || isDismissed) return null

  const dismiss = () => {
    setIsDismissed(true)
    dismissals.set(group.id, { eventIds, dismissed: true }).catch(() => {})
  }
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
        onPress={dismiss}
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
