import { platformMargin, Row, space, Text, useIsCramped, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { addressForLog } from '@/core-services/monitoring/address_for_log'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { announce } from '@/platform/device/announce'
import { toggleLabel } from './hidden_item'
import { isUnread, type NotificationGroup } from './notification_record'
import { iconOf, rowDate, targetOf } from './row_rules'

export interface NotificationProps {
  notifications: NotificationGroup
  /** The small form, for a card. */
  compact?: boolean | undefined
  /** Resolves to whether the service has agreed. */
  handleToggleReadStatus: (group: NotificationGroup) => Promise<boolean>
}

/** A tap opens what it is about, and marks it read. */
export function Notification({ notifications, compact = false, handleToggleReadStatus }: NotificationProps) {
  const { surface0, legacySurface0, legacySurface1, text1, textError } = useTheme()
  const isCramped = useIsCramped()
  const [record] = notifications
  if (!record.payload?.alert) return null
  const { alert, content } = record.payload
  const unread = isUnread(record)

  function open() {
    const target = targetOf(record)
    LogManager.info('Notification', `proposeVisit url: ${addressForLog(target)}`)
    proposeVisit(target)
    if (unread) handleToggleReadStatus(notifications)
  }

  async function toggleByEar() {
    if (await handleToggleReadStatus(notifications)) announce(unread ? 'Marked as read' : 'Marked as unread')
  }

  const date = rowDate(record.attributes.created_at)
  const row = {
    icon: iconOf(content.kind),
    title: alert.title || undefined,
    titleLines: 2,
    titleStyle: { color: text1 },
    onPress: open,
    // Android says a value in place of a row's texts, unless the row has a name.
    accessibilityLabel: [alert.title, alert.subtitle, alert.body, date].filter(Boolean).join(', '),
    accessibilityValue: { text: unread ? 'Unread' : undefined },
    // Screen readers can't swipe.
    accessibilityActions: [{ name: 'toggleRead', label: toggleLabel(record) }],
    onAccessibilityAction: toggleByEar,
  }

  if (compact) {
    return (
      <Row
        {...row}
        imageSize={40}
        iconStyle={styles.smallIcon}
        iconWrapperStyle={styles.round}
        subtitle={date || undefined}
        rightItem={unread && <View style={[styles.dot, { backgroundColor: textError }]} />}
        style={[styles.compactRow, { backgroundColor: surface0 }]}
      />
    )
  }
  return (
    <Row
      {...row}
      subtitle={alert.subtitle}
      rightItem={!isCramped && <Text footnote>{date}</Text>}
      style={[styles.row, { backgroundColor: unread ? legacySurface1 : legacySurface0 }]}
    >
      {alert.body && (
        <Text footnote numberOfLines={1} style={styles.body}>
          {alert.body}
        </Text>
      )}
      {isCramped && (
        <Text footnote style={styles.body}>
          {date}
        </Text>
      )}
    </Row>
  )
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: platformMargin, paddingVertical: space(1.5) },
  compactRow: { paddingVertical: space(1) },
  body: { marginTop: space(0.5) },
  smallIcon: { fontSize: 20 },
  round: { borderRadius: 20 },
  dot: { width: space(1), height: space(1), borderRadius: space(0.5) },
})
