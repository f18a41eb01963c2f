import { Heading, Input, type InputProps, platformMargin, space, useColorToEdges, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets, useWindowDimensions } from '@/platform/device/display'
import { KeyboardAwareScrollView } from '@/platform/gestures/keyboard'

/** A form of several sections. The field that is written in stays above the keyboard. */
export function FormPage({ children }: { children: ReactNode }) {
  const { legacySurface0 } = useTheme()
  const { bottom } = useSafeAreaInsets()
  const toEdges = useColorToEdges()
  return (
    <KeyboardAwareScrollView
      bottomOffset={space(8)}
      style={[{ flex: 1, backgroundColor: legacySurface0 }, toEdges]}
      contentContainerStyle={{ paddingBottom: bottom + space(5) }}
    >
      {children}
    </KeyboardAwareScrollView>
  )
}

export const FormSection = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={{ marginTop: space(2) }}>
    <Heading settings accessibilityRole="header">
      {title}
    </Heading>
    {children}
  </View>
)

/** Fields from edge to edge, between two lines. */
export function FieldBox({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const { legacySurface1, borderContrastLow } = useTheme()
  return (
    <View style={[styles.box, { backgroundColor: legacySurface1, borderColor: borderContrastLow }, style]}>
      {children}
    </View>
  )
}

export function TextSection({ title, ...input }: InputProps & { title: string }) {
  const { height } = useWindowDimensions()
  return (
    <FormSection title={title}>
      <FieldBox>
        <Input
          accessibilityLabel={title}
          scrollEnabled={!!input.multiline}
          style={[styles.input, input.multiline && [styles.lines, { maxHeight: Math.max(160, height * 0.3) }]]}
          {...input}
        />
      </FieldBox>
    </FormSection>
  )
}

/** A message that takes the rest of a sheet. */
export const MessageInput = (props: InputProps) => (
  <Input
    multiline
    scrollEnabled
    autoCorrect
    autoCapitalize="sentences"
    placeholder="Message"
    accessibilityLabel="Message"
    style={styles.message}
    {...props}
  />
)

const styles = StyleSheet.create({
  box: { borderTopWidth: 1, borderBottomWidth: 1 },
  input: { flex: 0, flexBasis: 'auto', paddingVertical: space(2), paddingHorizontal: platformMargin },
  lines: { minHeight: 160, textAlignVertical: 'top' },
  message: { flex: 1, minHeight: 120, textAlignVertical: 'top' },
})
