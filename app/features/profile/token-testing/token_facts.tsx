import { platformMargin, space, Text, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { lastSix, type TokenRecord } from '@/core-services/tokens/token_record'
import { inPhoneZone } from '@/date-formatting/zoned_time'

export const timeText = (unixSeconds: number) => inPhoneZone(unixSeconds * 1000).format('MMMM Do YYYY, h:mm:ss a')

export const expiryText = (token: TokenRecord | undefined) => token && timeText(token.created_at + token.expires_in)

const masked = (token: string | undefined) => (token ? `••••••${lastSix(token)}` : '')

export const tokenLines = (token: TokenRecord | undefined) => [
  `Access token: ${masked(token?.access_token)}`,
  `Refresh token: ${masked(token?.refresh_token)}`,
]

export function FactsCard({ title, lines }: { title: string; lines: string[] }) {
  const { surface2 } = useTheme()
  return (
    <View style={[styles.card, { backgroundColor: surface2 }]}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {lines.map((line) => (
        <Text key={line} tertiary>
          {line}
        </Text>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { margin: platformMargin, padding: space(2), gap: space(0.5), borderRadius: 8 },
  title: { fontWeight: '700' },
})
