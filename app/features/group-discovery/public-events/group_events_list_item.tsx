import { Badge, Icon, Image, space, Text, useTheme, VisualDate } from 'brindo'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { type Resource, relatedId } from '@/core-services/requests/json_api'
import { eventTimeAttributes } from '../data/event_rules'
import type { GroupEvent } from '../data/records'

interface GroupEventsListItemProps {
  event: GroupEvent
  locations: Resource[]
  repeatingEvents?: Resource[]
}

export function GroupEventsListItem({ event, locations, repeatingEvents }: GroupEventsListItemProps) {
  const navigation = useNavigation()
  const { brand, iconContrastLow } = useTheme()
  const { name, image, source, canceled_at } = event.attributes
  const picture = image?.medium
  const { time, ...day } = eventTimeAttributes(event, !!picture)
  const repeatingEvent = repeatingEvents?.find(({ id }) => id === relatedId(event, 'repeating_event'))
  const repeats = (repeatingEvent?.attributes['frequency_name'] || 'never') !== 'never'
  const isShared = source?.app === 'Calendar'

  const open = () => {
    const instanceId = isShared && source.params?.event_instance_id
    if (instanceId) return navigation.navigate('CalendarEventDetail', { event_id: String(instanceId) })
    const location = locations.find(({ id }) => id === relatedId(event, 'location'))
    navigation.navigate('GroupEventDetail', { event_id: event.id, event, location, repeatingEvent })
  }

  return (
    <TouchableOpacity accessibilityRole="button" style={styles.row} onPress={open}>
      {picture ? (
        <Image source={{ uri: picture }} style={styles.picture} />
      ) : (
        <VisualDate graphic={day} style={styles.picture} />
      )}
      <View style={styles.texts}>
        <View style={styles.title}>
          <Text style={[styles.name, { color: brand }]}>{name}</Text>
          {repeats && (
            <Icon name="general#calendar-repeat" size={14} testID="Repeats" style={{ color: iconContrastLow }} />
          )}
        </View>
        <Text footnote>{time}</Text>
        {isShared && <Badge>Shared event</Badge>}
      </View>
      {canceled_at ? (
        <Badge theme="error" style={styles.canceled}>
          Canceled
        </Badge>
      ) : null}
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: space(1) },
  picture: { width: 100, height: (100 * 9) / 16, borderRadius: 4, marginRight: space(2) },
  texts: { flex: 1, alignItems: 'flex-start', gap: space(0.5) },
  title: { flexDirection: 'row', alignItems: 'center', gap: space(1), maxWidth: '100%' },
  name: { flexShrink: 1, fontWeight: '600', lineHeight: 20 },
  canceled: { alignSelf: 'flex-start', marginLeft: space(1) },
})
