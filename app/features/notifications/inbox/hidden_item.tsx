import { Spinner, space, Text, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { isUnread, type NotificationGroup, type NotificationRecord } from './notification_record'

export const SWIPE_BUTTON_WIDTH = 75

export const toggleLabel = (record: NotificationRecord) => (isUnread(record) ? 'Mark as read' : 'Mark as unread')

interface HiddenItemProps {
  data: { item: NotificationGroup | NotificationRecord }
  swipeBarLoading: boolean
}

/** What a swipe uncovers behind a row. */
export function HiddenItem({ data: { item }, swipeBarLoading }: HiddenItemProps) {
  const { buttonSuccess } = useTheme()
  return (
    <View style={[styles.action, { backgroundColor: buttonSuccess }]}>
      {swipeBarLoading ? (
        <View role="progressbar" style={StyleSheet.absoluteFill}>
          <Spinner size={20} />
        </View>
      ) : (
        <Text footnote maxFontSizeMultiplier={1.3} style={styles.label}>
          {toggleLabel(Array.isArray(item) ? item[0] : item)}
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  action: { width: SWIPE_BUTTON_WIDTH, justifyContent: 'center', paddingHorizontal: space(0.5) },
  label: { color: 'white', textAlign: 'center', fontWeight: '600' },
})
