import { Badge, space, Text, TextLink } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { proposeVisit } from '@/core-services/app-state/visit_port'

interface InfoItemProps {
  label: string
  /** Without one there is no line. */
  value: string | null | undefined | false
  /** Where the voice would say it otherwise. */
  spoken?: string
  url?: string | null | undefined
  isPrimary?: boolean | undefined
}

export function InfoItem({ label, value, spoken, url, isPrimary }: InfoItemProps) {
  if (typeof value !== 'string') return null
  return (
    <View style={styles.item}>
      <Text footnote>{label}</Text>
      <View style={styles.line}>
        {url ? (
          <TextLink onPress={() => proposeVisit(url)} style={styles.value}>
            {value}
          </TextLink>
        ) : (
          <Text accessibilityLabel={spoken} style={styles.value}>
            {value}
          </Text>
        )}
        {isPrimary && <Badge>Primary</Badge>}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  item: { paddingVertical: space(1) },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space(1) },
  value: { flexShrink: 1 },
})
