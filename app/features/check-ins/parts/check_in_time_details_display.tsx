import { Badge, space, Text } from 'brindo'
import { StyleSheet, View } from 'react-native'
import type { CheckInAlert } from '../data/records'
import { InlineAlerts } from './inline_alert'

const ELLIPSIS = '...'

export function MilestonePill({ milestoneName, truncateLength }: { milestoneName: string; truncateLength: number }) {
  const letters = [...milestoneName]
  const isLong = letters.length > truncateLength
  return (
    <Badge style={styles.pill}>
      {isLong ? letters.slice(0, truncateLength - ELLIPSIS.length).join('') + ELLIPSIS : milestoneName}
    </Badge>
  )
}

interface DetailsProps {
  displayName: string | undefined
  showTime: boolean
  locationName: string | undefined
  milestoneName?: string | null | undefined
  alerts?: CheckInAlert[]
}

/** When and where somebody is expected. */
export const CheckInTimeDetailsDisplay = ({
  displayName,
  showTime,
  locationName,
  milestoneName,
  alerts = [],
}: DetailsProps) => (
  <View>
    {showTime && !!displayName && (
      <Text tertiary style={styles.time}>
        {displayName}
      </Text>
    )}
    {!!locationName && <Text tertiary>{locationName}</Text>}
    {!!milestoneName && <MilestonePill milestoneName={milestoneName} truncateLength={16} />}
    <InlineAlerts alerts={alerts} />
  </View>
)

const styles = StyleSheet.create({
  time: { fontWeight: '700' },
  pill: { alignSelf: 'flex-start', marginTop: space(0.5) },
})
