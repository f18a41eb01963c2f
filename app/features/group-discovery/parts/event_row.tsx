import { Badge, Icon, Image, space, Text, useIsCramped, useTheme, VisualDate } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import type { Resource } from '@/core-services/requests/json_api'
import { eventTimeAttributes } from '../data/event_rules'
import type { GroupEvent } from '../data/records'

interface EventRowProps {
  event: GroupEvent
  repeatingEvent: Resource | undefined
  /** Of the group's own event. One of the church's calendar opens there. */
  onOpen: () => void
  /** Further lines. */
  children?: ReactNode
  /** Stands below the texts, and is pressed by itself. */
  action?: ReactNode
}

export function EventRow({ event, repeatingEvent, onOpen, children, action }: EventRowProps) {
  const navigation = useNavigation()
  const { brand, iconContrastLow } = useTheme()
  const isCramped = useIsCramped()
  const { name, image, source, canceled_at } = event.attributes
  const picture = image?.medium
  const { time, ...day } = eventTimeAttributes(event, !!picture)
  const repeats = (repeatingEvent?.attributes['frequency_name'] || 'never') !== 'never'
  const isShared = source?.app === 'Calendar'

  const open = () => {
    const instanceId = isShared && source.params?.event_instance_id
    if (instanceId) return navigation.navigate('CalendarEventDetail', { event_id: String(instanceId) })
    onOpen()
  }

  return (
    <View>
      <TouchableOpacity accessibilityRole="button" style={[styles.row, isCramped && styles.stacked]} onPress={open}>
        {picture ? (
          <Image source={{ uri: picture }} style={styles.picture} />
        ) : (
          <VisualDate graphic={day} style={styles.picture} />
        )}
        <View style={[styles.texts, !isCramped && styles.beside]}>
          <View style={styles.title}>
            <Text numberOfLines={canceled_at ? 2 : undefined} style={[styles.name, { color: brand }]}>
              {name}
            </Text>
            {repeats && (
              <Icon name="general#calendar-repeat" size={14} testID="Repeats" style={{ color: iconContrastLow }} />
            )}
          </View>
          <Text footnote>{time}</Text>
          {isShared && <Badge>Shared event</Badge>}
          {children}
        </View>
        {canceled_at ? (
          <Badge theme="error" style={!isCramped && styles.canceled}>
            Canceled
          </Badge>
        ) : null}
      </TouchableOpacity>
      {action ? <View style={!isCramped && styles.action}>{action}</View> : null}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: space(1) },
  picture: { width: 100, height: (100 * 9) / 16, borderRadius: 4, marginRight: space(2) },
  stacked: { flexDirection: 'column', alignItems: 'flex-start', gap: space(1) },
  beside: { flex: 1 },
  texts: { maxWidth: '100%', alignItems: 'flex-start', gap: space(0.5) },
  title: { flexDirection: 'row', alignItems: 'center', gap: space(1), maxWidth: '100%' },
  name: { flexShrink: 1, fontWeight: '600', lineHeight: 20 },
  action: { marginLeft: 100 + space(2) },
  canceled: { alignSelf: 'flex-start', marginLeft: space(1) },
})
