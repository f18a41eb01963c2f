import { Button, type ButtonProps, Heading, space, Text, type TextProps, useFontScale, useTheme } from 'brindo'
import { createContext, type ReactNode, useContext } from 'react'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { usePassedFocus } from '@/platform/device/kept_focus'

const IsCompact = createContext(false)

interface ScheduleCardProps {
  heading: string
  headingRight?: ReactNode
  buttonLabel: string
  /** An answer is on its way. */
  isBusy?: boolean
  onPress: () => void
  /** Opens the details: by "More...", and then by a tap on the card itself. */
  onPressSecondary?: (() => void) | undefined
  secondaryButtonProps?: Pick<ButtonProps, 'accessibilityLabel' | 'accessibilityRole'>
  /** Narrow, to stand beside others. */
  compact?: boolean | undefined
  children: ReactNode
}

/** Something that waits for the person's answer. */
export function ScheduleCard({ compact = false, onPress, onPressSecondary, ...props }: ScheduleCardProps) {
  const { surface2, surface3, brand, text1, text3 } = useTheme()
  // Its heading has two lines, for a day and its times.
  const compactWidth = 160 * Math.max(1, useFontScale(1.4))
  const passedFocus = usePassedFocus(!!props.isBusy)
  return (
    <TouchableOpacity
      {...passedFocus}
      testID="Schedule card"
      accessible={false}
      focusable={false}
      onPress={onPressSecondary ?? onPress}
      style={[styles.card, compact && { width: compactWidth }, { backgroundColor: surface2 }]}
    >
      <View style={[styles.body, compact && styles.compactBody]}>
        <View style={styles.top}>
          <Heading
            level={3}
            numberOfLines={compact ? 2 : undefined}
            style={[styles.heading, compact && styles.compactHeading, { color: compact ? text1 : brand }]}
          >
            {props.heading}
          </Heading>
          {!compact && props.headingRight}
        </View>
        <IsCompact value={compact}>{props.children}</IsCompact>
      </View>
      <View style={[styles.footer, compact ? styles.compactFooter : { backgroundColor: surface3 }]}>
        <Button
          minor
          testID="Card action"
          text={props.buttonLabel}
          accessibilityLabel={`${props.buttonLabel}, ${props.heading}`}
          secondary={props.isBusy}
          disabled={props.isBusy}
          onPress={onPress}
        />
        {/* Beside the longer "Sending..." it would need a line of its own, and push away what stands below the card. */}
        {onPressSecondary && !(compact && props.isBusy) && (
          <Button
            plain
            testID="Card action"
            text="More..."
            textStyle={[styles.more, { color: text3 }]}
            onPress={onPressSecondary}
            {...props.secondaryButtonProps}
          />
        )}
      </View>
    </TouchableOpacity>
  )
}

export function ScheduleCardDescription({ tertiary, style, ...props }: TextProps) {
  const compact = useContext(IsCompact)
  const look = [styles.description, compact && styles.compactDescription, style]
  return <Text {...props} secondary={!tertiary} tertiary={tertiary} style={look} />
}

const styles = StyleSheet.create({
  card: { borderRadius: 4, marginBottom: space(2), overflow: 'hidden' },
  body: { flexGrow: 1, padding: space(2), gap: space(0.5) },
  compactBody: { padding: space(1.5), paddingBottom: 0 },
  top: { flexDirection: 'row', alignItems: 'center', gap: space(1) },
  heading: { flex: 1 },
  compactHeading: { fontSize: 15, lineHeight: 20 },
  description: { flexShrink: 1 },
  compactDescription: { fontSize: 13, lineHeight: 16 },
  footer: {
    flexDirection: 'row-reverse',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: space(2),
    paddingHorizontal: space(2),
    paddingVertical: space(1.5),
  },
  compactFooter: { flexDirection: 'row', gap: space(1), paddingHorizontal: space(1.5) },
  more: { fontSize: 14, fontWeight: '600' },
})
