import { Icon, platformMargin, Switch, space, Text, useFontScale, useTheme } from 'brindo'
import { Pressable, StyleSheet, TouchableOpacity, View } from 'react-native'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'

interface EnrollmentProps {
  showingAllGroups: boolean
  handleEnrollmentStatus: (includesClosed: boolean) => void
}

export function FilterListEnrollmentStatus({ showingAllGroups, handleEnrollmentStatus }: EnrollmentProps) {
  const label = 'Include closed and full groups'
  return (
    <>
      <Pressable
        accessible={false}
        tabIndex={-1}
        style={styles.row}
        onPress={() => handleEnrollmentStatus(!showingAllGroups)}
      >
        <Text style={{ flex: 1 }}>{label}</Text>
        <Switch accessibilityLabel={label} value={showingAllGroups} onValueChange={handleEnrollmentStatus} />
      </Pressable>
      <ItemSeparator />
    </>
  )
}

interface FilterListItemProps {
  name: string | undefined
  summary: string | undefined
  onPress: () => void
}

/** Leads to the campuses, or to the tags of a tag group. */
export function FilterListItem({ name, summary, onPress }: FilterListItemProps) {
  const { iconContrastLow } = useTheme()
  const scale = useFontScale(2)
  return (
    <>
      <TouchableOpacity accessibilityRole="button" style={styles.row} onPress={onPress}>
        <View style={[{ flex: 1 }, scale <= 1.2 && styles.sideBySide]}>
          <Text style={{ flexShrink: 1 }}>{name}</Text>
          {summary ? <Text footnote>{summary}</Text> : null}
        </View>
        <Icon name="general#right-chevron" size={16 * scale} style={{ color: iconContrastLow }} />
      </TouchableOpacity>
      <ItemSeparator />
    </>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space(1),
    paddingVertical: space(2),
    paddingHorizontal: platformMargin,
  },
  sideBySide: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space(1) },
})
