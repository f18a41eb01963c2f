import type { ReactNode } from 'react'
import {
  type AccessibilityValue,
  type Insets,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native'
import { useIsCramped } from '../host'
import type { Optional } from '../optional'
import { Text } from '../text/typography'
import { useTheme } from '../theme/theme_context'
import { RowGraphics, type RowGraphicsProps } from './row_graphics'

type RowTextsProps = Optional<{
  title: string
  titleLines: number
  titleStyle: StyleProp<TextStyle>
  /** Of the title, where a row can't grow with its text. */
  maxFontSizeMultiplier: number
  subtitle: string
  subtitleLines: number
  subtitleStyle: StyleProp<TextStyle>
  description: string
  /** At the right, or below the texts where they need the room. */
  badge: ReactNode
  children: ReactNode
}>

export type RowProps = RowTextsProps &
  RowGraphicsProps &
  Optional<{
    rightItem: ReactNode
    rightItemStyle: StyleProp<ViewStyle>
    /** The look of a menu: a plain title, and the icon at the right edge. */
    menuItem: boolean
    onPress: () => void
    onLongPress: () => void
    hitSlop: Insets | number
    /** False inside of what can be pressed: Android would make a second stop of it, and leave the first one nameless. */
    accessible: boolean
    accessibilityLabel: string
    accessibilityValue: AccessibilityValue
    /** For screen readers, in place of gestures. Only on a row that can be pressed. */
    accessibilityActions: ViewProps['accessibilityActions']
    onAccessibilityAction: ViewProps['onAccessibilityAction']
    style: StyleProp<ViewStyle>
  }>

export function Row(props: RowProps) {
  const { description, rightItemStyle, menuItem = false, onPress, onLongPress, hitSlop, style } = props
  const { accessible = true, accessibilityLabel, accessibilityValue } = props
  const isCramped = useIsCramped()
  const rightItem = props.rightItem || (!isCramped && props.badge)
  const layout = [
    styles.row,
    description && styles.alignedToTop,
    menuItem && styles.menuRow,
    menuItem && isCramped && styles.crampedMenuRow,
    style,
  ]
  const content = (
    <>
      <RowGraphics {...props} />
      <RowTexts {...props} badge={isCramped && props.badge} pressable={Boolean(onPress)} />
      {rightItem && <View style={[styles.rightItem, rightItemStyle]}>{rightItem}</View>}
    </>
  )

  if (!onPress) {
    return (
      <View {...{ accessible, accessibilityLabel, accessibilityValue }} style={layout}>
        {content}
      </View>
    )
  }
  return (
    <TouchableOpacity
      onPress={onPress}
      onLongPress={onLongPress}
      hitSlop={hitSlop}
      accessibilityRole="button"
      accessibilityActions={props.accessibilityActions}
      onAccessibilityAction={props.onAccessibilityAction}
      accessibilityLabel={accessibilityLabel}
      accessibilityValue={accessibilityValue}
      style={layout}
    >
      {content}
    </TouchableOpacity>
  )
}

function RowTexts(props: RowTextsProps & { menuItem?: boolean | undefined; pressable: boolean }) {
  const { title, subtitle, description, badge, menuItem = false, pressable, children } = props
  const { brand, text2, text3 } = useTheme()
  return (
    <View style={styles.texts}>
      {title && (
        <View style={styles.titleRow}>
          <Text
            numberOfLines={props.titleLines}
            maxFontSizeMultiplier={props.maxFontSizeMultiplier}
            style={[
              styles.title,
              pressable && { color: brand },
              menuItem && { fontWeight: '400', color: text2 },
              props.titleStyle,
            ]}
          >
            {title}
          </Text>
        </View>
      )}
      {subtitle && (
        <Text footnote numberOfLines={props.subtitleLines} style={[styles.subtitle, props.subtitleStyle]}>
          {subtitle}
        </Text>
      )}
      {description && (
        <Text secondary style={[styles.description, menuItem && { color: text3 }]}>
          {description}
        </Text>
      )}
      {badge && <View style={styles.badge}>{badge}</View>}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  alignedToTop: { alignItems: 'flex-start' },
  menuRow: { paddingRight: 60 },
  // The icon itself, without the room around it.
  crampedMenuRow: { paddingRight: 40 },
  texts: { flexShrink: 1 },
  titleRow: { flexDirection: 'row', width: '100%' },
  title: { fontWeight: '600', lineHeight: 20, flexWrap: 'wrap' },
  subtitle: { lineHeight: 18, marginTop: 4 },
  description: { marginTop: 4 },
  badge: { flexDirection: 'row', marginTop: 4 },
  rightItem: { paddingLeft: 16, marginLeft: 'auto' },
})
