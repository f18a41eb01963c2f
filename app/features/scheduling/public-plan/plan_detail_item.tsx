import { Badge, Heading, platformMargin, space, Text, useFontScale, useTheme } from 'brindo'
import { solidColor } from 'brindo/color-shades'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native'
import { openURL } from '@/core-services/app-state/visit_port'
import { StyledWebView } from '@/ui-foundation/html/styled_webview'
import { formatTime, type PublicItem, type PublicPlan, serviceTimeLines } from './public_plan'

export const usualTitle = 'Order of Service'

/** Has a ground of its own, since it scrolls over the poster. */
function Block({ style, children }: { style: StyleProp<ViewStyle>; children: ReactNode }) {
  const { surface0 } = useTheme()
  return <View style={[{ backgroundColor: surface0, paddingHorizontal: platformMargin }, style]}>{children}</View>
}

export const MainPlan = ({ plan }: { plan: PublicPlan }) => (
  <Block style={styles.main}>
    <Heading level={2}>{plan.title || usualTitle}</Heading>
    {!!plan.plan_name && <Heading level={3}>{plan.plan_name}</Heading>}
    <Text secondary>{plan.service_type_name}</Text>
    {serviceTimeLines(plan.times ?? []).map((line) => (
      <Text key={line} secondary footnote>
        {line}
      </Text>
    ))}
  </Block>
)

export function PlanDetailItem({ item: { type, title, time, description, attachments } }: { item: PublicItem }) {
  const { text2 } = useTheme()
  const fontScale = useFontScale()
  if (type === 'PlanHeader') {
    return (
      <Block style={styles.section}>
        <Heading level={4} accessibilityRole="header">
          {title}
        </Heading>
      </Block>
    )
  }
  return (
    <Block style={styles.item}>
      <View style={styles.line}>
        {time != null && <Text style={[styles.time, { minWidth: 48 * fontScale }]}>{formatTime(time)}</Text>}
        <Text style={styles.title}>{title}</Text>
      </View>
      {!!attachments?.length && (
        <View style={styles.badges}>
          {attachments.map(({ id, type: label, redirect_link }) => (
            <TouchableOpacity key={id} accessibilityRole="link" hitSlop={10} onPress={() => openURL(redirect_link)}>
              <Badge>{label}</Badge>
            </TouchableOpacity>
          ))}
        </View>
      )}
      {!!description && (
        <View style={styles.description}>
          <StyledWebView
            html={description}
            baseFontStyle={{ fontSize: 16, lineHeight: 24, color: solidColor(text2) }}
          />
        </View>
      )}
    </Block>
  )
}

const styles = StyleSheet.create({
  main: { paddingTop: space(3), paddingBottom: space(1), gap: space(0.5) },
  section: { paddingTop: space(3), paddingBottom: space(0.5) },
  item: { paddingVertical: space(0.5), gap: space(0.5) },
  line: { flexDirection: 'row', gap: space(1.5) },
  time: { textAlign: 'right' },
  title: { flex: 1, fontWeight: '600' },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: space(1), paddingLeft: space(1) },
  description: { paddingLeft: space(1) },
})
