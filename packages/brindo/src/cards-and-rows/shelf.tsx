import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import type { Optional } from '../optional'
import { ScrollView } from '../scroll_view'
import { Text } from '../text/typography'
import { useTheme } from '../theme/theme_context'

type ShelfProps = Optional<{
  style: StyleProp<ViewStyle>
  containerStyle: StyleProp<ViewStyle>
  contentContainerStyle: StyleProp<ViewStyle>
  children: ReactNode
}>

/** A strip of short facts that scrolls sideways. */
export function Shelf({ style, containerStyle, contentContainerStyle, children }: ShelfProps) {
  return (
    <View style={[styles.shelf, containerStyle]}>
      {/* A keyboard scrolls only what has the focus, and there may be no button inside. */}
      <ScrollView
        horizontal
        tabIndex={0}
        style={[styles.scroller, style]}
        contentContainerStyle={contentContainerStyle}
      >
        {children}
      </ScrollView>
    </View>
  )
}

type ShelfItemProps = Optional<{
  label: string
  labelStyle: StyleProp<TextStyle>
  /** Without the marker bar on top. */
  plain: boolean
  /** The children are elements of their own, not one text. */
  multiline: boolean
  style: StyleProp<ViewStyle>
  children: ReactNode
}>

export function ShelfItem({ label, labelStyle, plain = false, multiline = false, style, children }: ShelfItemProps) {
  const { borderContrastLow } = useTheme()
  return (
    <View style={[styles.item, style]}>
      {!plain && <View style={[styles.marker, { backgroundColor: borderContrastLow }]} />}
      {label && <Text style={[styles.label, labelStyle]}>{label}</Text>}
      {multiline ? children : <Text secondary>{children}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  shelf: { flexDirection: 'row' },
  scroller: { paddingBottom: 16 },
  item: { width: 160, paddingRight: 16 },
  marker: { width: 40, height: 3, marginBottom: 8 },
  label: { fontWeight: '700', fontSize: 16, lineHeight: 24 },
})
