import type { ReactNode } from 'react'
import { type Insets, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Button } from '../controls/buttons'
import type { Optional } from '../optional'
import { Heading, LinkedHeading } from '../text/typography'

type RowGroupProps = Optional<{
  /** For menu rows: they reach the screen's edge. */
  menu: boolean
  style: StyleProp<ViewStyle>
  children: ReactNode
}>

export function RowGroup({ menu = false, style, children }: RowGroupProps) {
  return <View style={[menu && styles.menu, style]}>{children}</View>
}

type RowGroupHeaderProps = Optional<{
  title: string
  onTitlePress: () => void
  buttonComponent: ReactNode
  buttonText: string
  onPress: () => void
  onLongPress: () => void
  hitSlop: Insets | number
  style: StyleProp<ViewStyle>
}>

export function RowGroupHeader(props: RowGroupHeaderProps) {
  const { title, onTitlePress, buttonComponent, buttonText, onPress, onLongPress, hitSlop, style } = props
  return (
    <View style={[style, styles.header]}>
      {title && onTitlePress && (
        <LinkedHeading level={3} onPress={onTitlePress}>
          {title}
        </LinkedHeading>
      )}
      {title && !onTitlePress && (
        <Heading level={3} accessibilityRole="header">
          {title}
        </Heading>
      )}
      {buttonComponent}
      {buttonText && (
        <Button
          minor
          secondary
          text={buttonText}
          accessibilityLabel={buttonText}
          adjustsFontSizeToFit
          onPress={onPress}
          onLongPress={onLongPress}
          hitSlop={hitSlop}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  menu: { marginRight: -20 },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', flexWrap: 'wrap' },
})
