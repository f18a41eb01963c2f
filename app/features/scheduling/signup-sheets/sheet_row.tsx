import { Button, Checkbox, Heading, space, Text, useIsCramped } from 'brindo'
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { pluralize } from '@/ui-foundation/pluralize'
import type { SheetEntry } from './sheet_records'

interface SheetRowProps {
  sheet: SheetEntry
  isSelected: boolean
  onToggle: (id: string) => void
  onShowInfo: (id: string) => void
}

export const SheetRow = memo(function SheetRow({ sheet, isSelected, onToggle, onShowInfo }: SheetRowProps) {
  const { id, title, position_name, team_name, display_times, opensGroup, conflicts } = sheet
  const isCramped = useIsCramped()
  const place = display_times ? `${team_name} - ${display_times}` : team_name
  const label = (
    <View style={styles.label}>
      <Text numberOfLines={2}>{position_name}</Text>
      <Text footnote>{place}</Text>
    </View>
  )
  const timesText = conflicts.length > 0 ? `View ${pluralize(conflicts.length, 'conflict')}` : 'View times'
  return (
    <View>
      {opensGroup && (
        <Heading level={4} accessibilityRole="header" style={styles.title}>
          {title}
        </Heading>
      )}
      <View style={[styles.row, isCramped && styles.stacked]}>
        <Checkbox
          checked={isSelected}
          label={label}
          accessibilityLabel={`${position_name}, ${place}`}
          accessibilityValue={{ text: title }}
          onPress={() => onToggle(id)}
        />
        <Button
          minor
          secondary
          text={timesText}
          accessibilityLabel={`${timesText}, ${position_name}, ${title}`}
          icon={conflicts.length > 0 ? 'general#exclamation-triangle' : undefined}
          onPress={() => onShowInfo(id)}
        />
      </View>
    </View>
  )
})

const styles = StyleSheet.create({
  title: { marginTop: space(2) },
  row: { flexDirection: 'row', alignItems: 'center', gap: space(1), paddingVertical: space(1) },
  stacked: { flexDirection: 'column', alignItems: 'stretch' },
  label: { flexShrink: 1 },
})
