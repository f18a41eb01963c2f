import { platformMargin, space, Text, useIsCramped, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, TouchableOpacity, View } from 'react-native'
import { Lock } from '../section_wrapper'

export interface FieldFrame {
  label: string
  /** The value in words. It stands in place of the control while the field is read-only. */
  text?: string | undefined
  /** In a row of two: draws the divider. */
  position?: 'left' | 'middle' | 'right' | undefined
  readonly?: boolean | undefined
}

interface InputWrapperProps extends FieldFrame {
  onPress?: (() => void) | undefined
  /** Makes a button of the frame. Without it a press is only a help for fingers. */
  accessibilityLabel?: string | undefined
  /** A control of its own at the right end, which screen readers wouldn't find inside the button. */
  accessory?: ReactNode
  children?: ReactNode
}

const hitSlop = { top: 10, bottom: 10 }

export function InputWrapper({ label, text, position = 'middle', readonly, ...control }: InputWrapperProps) {
  const { onPress, accessibilityLabel, accessory, children } = control
  const { borderContrastLow } = useTheme()
  const isCramped = useIsCramped()
  const content = (
    <>
      <View style={styles.label}>
        <Text footnote style={styles.labelText}>
          {label}
        </Text>
        {readonly && <Lock />}
      </View>
      {readonly ? <FieldText text={text} /> : children}
    </>
  )
  return (
    <View style={[styles.frame, !isCramped && [styles.share, styles[position]], { borderColor: borderContrastLow }]}>
      {readonly || !onPress ? (
        <View style={styles.field}>{content}</View>
      ) : accessibilityLabel ? (
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel={accessibilityLabel}
          accessibilityValue={{ text }}
          hitSlop={hitSlop}
          onPress={onPress}
          style={styles.field}
        >
          {content}
        </TouchableOpacity>
      ) : (
        <Pressable accessible={false} tabIndex={-1} hitSlop={hitSlop} onPress={onPress} style={styles.field}>
          {content}
        </Pressable>
      )}
      {!readonly && accessory}
    </View>
  )
}

/** An empty one keeps its line. */
export function FieldText({ text }: { text: string | undefined }) {
  return <Text style={styles.text}>{text?.trim() ? text : '\u00A0'}</Text>
}

/** Fields side by side, each with an equal share, where there is room for that. */
export function RowWrapper({ children }: { children: ReactNode }) {
  const { borderContrastLow } = useTheme()
  const isCramped = useIsCramped()
  return <View style={[styles.row, !isCramped && styles.line, { borderColor: borderContrastLow }]}>{children}</View>
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row' },
  share: { flex: 1 },
  row: { marginLeft: platformMargin, borderBottomWidth: 1 },
  frame: { flexDirection: 'row', alignItems: 'center' },
  // Where both draw theirs, the two dividers are one.
  left: { borderRightWidth: 1, marginRight: -1 },
  middle: {},
  right: { borderLeftWidth: 1, paddingLeft: space(1.5) },
  field: { flex: 1, paddingVertical: space(1), paddingRight: space(1.5) },
  label: { flexDirection: 'row', alignItems: 'center', gap: space(0.5) },
  labelText: { flexShrink: 1 },
  text: { paddingVertical: 2 },
})
