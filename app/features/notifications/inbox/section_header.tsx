/*
 * Draws the line above a section of the inbox: its title, with a button for marking all as read
 * where a handler is given, or a message in place of both when the section is empty. The caller
 * decides which section is secondary and which gets the handler.
 */
import { Button, Heading, Icon, platformMargin, space, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { usePassedFocus } from '@/platform/device/kept_focus'
import type { InboxSection } from './inbox_entries'

interface InboxSectionHeaderProps {
  section: InboxSection
  /** For what has been read: it stands back. */
  secondary: boolean
  /**
   * Left out, there is no button. The inbox passes it for the "New" section alone.
   */
  handleMarkAllAsRead?: (() => void) | undefined
}

export function InboxSectionHeader({ section, secondary, handleMarkAllAsRead }: InboxSectionHeaderProps) {
  const { legacySurface0, legacySurface1, iconContrastLow } = useTheme()
  const surface = { backgroundColor: secondary ? legacySurface0 : legacySurface1 }
  // Comes first, so an empty section shows no button even when a handler was passed: there is
  // nothing left to mark.
  if (section.isEmpty) {
    return (
      <View style={[styles.caughtUp, surface]}>
        <Icon name="sparkles" type="FontAwesome6Pro" size={24} style={{ color: iconContrastLow }} />
        <Heading level={3} style={styles.centred}>
          You're all caught up!
        </Heading>
      </View>
    )
  }
  return (
    <View style={[styles.header, surface]}>
      <Heading level={2}>{section.title}</Heading>
      {handleMarkAllAsRead && <MarkAllRead onPress={handleMarkAllAsRead} />}
    </View>
  )
}

/** It goes once all are read. */
const MarkAllRead = ({ onPress }: { onPress: () => void }) => (
  <View {...usePassedFocus(false)}>
    <Button plain text="Mark all read" onPress={onPress} />
  </View>
)

/**
 * Wrapping lets the button move below the title when large text leaves no room beside it.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: platformMargin,
    paddingTop: space(2.5),
    paddingBottom: space(1),
  },
  caughtUp: { alignItems: 'center', gap: space(1.5), padding: space(5) },
  centred: { textAlign: 'center' },
})
