import { Heading, space, Text } from 'brindo'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'

interface GroupHighlightProps {
  title: string
  description?: string | null | undefined
  /** Stands beside the title. */
  action?: ReactNode
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** A titled section of a group's or an event's page. */
export const GroupHighlight = ({ title, description, action, style, children }: GroupHighlightProps) => (
  <View style={[styles.section, style]}>
    <View style={styles.titleRow}>
      <Heading level={4} accessibilityRole="header">
        {title}
      </Heading>
      {action}
    </View>
    {description ? <Text>{description}</Text> : null}
    {children}
  </View>
)

const styles = StyleSheet.create({
  section: { marginTop: space(3), gap: space(1) },
  titleRow: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between' },
})
