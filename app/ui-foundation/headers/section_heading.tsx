import { Heading, space } from 'brindo'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'

interface SectionHeadingProps {
  title: string
  style?: StyleProp<ViewStyle>
  /** A button at the right. */
  children?: ReactNode
}

/** Begins a part of an event's page. */
export const SectionHeading = ({ title, style, children }: SectionHeadingProps) => (
  <View style={[styles.row, style]}>
    <Heading level={4} accessibilityRole="header">
      {title}
    </Heading>
    {children}
  </View>
)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    alignItems: 'center',
    marginTop: space(3),
    marginBottom: space(1.5),
  },
})
