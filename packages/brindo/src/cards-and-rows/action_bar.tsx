import type { ReactNode } from 'react'
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { useColorToEdges } from '../between_edges'
import { Button, type ButtonProps } from '../controls/buttons'
import { useIsCramped } from '../host'
import { maxBottomBarFontMultiplier, platformMargin, space } from '../layout'
import type { Optional } from '../optional'
import { Text, type TextProps } from '../text/typography'
import { useTheme } from '../theme/theme_context'

export type ActionBarProps = Optional<{
  message: ReactNode
  messageStyle: StyleProp<TextStyle>
  infoText: ReactNode
  infoTextStyle: StyleProp<TextStyle>
  linkText: ReactNode
  linkTextStyle: StyleProp<TextStyle>
  onLinkPress: () => void
  buttonText: string
  buttonTextStyle: ButtonProps['textStyle']
  buttonOnPress: ButtonProps['onPress']
  disabled: boolean
  barStyles: StyleProp<ViewStyle>
  /** For when something else covers the area below the bar. */
  ignoreNotch: boolean
  children: ReactNode
}>

/** The bar at the foot of a screen: what it is about on the left, what can be done on the right. */
export function ActionBar({ buttonText, barStyles, ignoreNotch, children, ...props }: ActionBarProps) {
  const { surface1, borderContrastLow } = useTheme()
  const toEdges = useColorToEdges(platformMargin)
  const texts = [props.message, props.infoText, props.linkText].filter(Boolean).length
  // Beside "Waitlist available" the smallest phones have no room for a word such as "Registration".
  const isWide = texts > 1 || (buttonText?.length ?? 0) > 15
  const isStacked = useIsCramped(isWide ? 321 : undefined) && !!buttonText && texts > 0
  const barStyle: StyleProp<ViewStyle> = [
    {
      flexDirection: 'row',
      justifyContent: 'space-between',
      alignItems: 'center',
      paddingVertical: space(2),
      backgroundColor: surface1,
      borderTopWidth: 1,
      borderTopColor: borderContrastLow,
      ...toEdges,
    },
    isStacked && { flexDirection: 'column', alignItems: 'stretch', gap: space(1) },
    barStyles,
  ]
  const content = (
    <>
      <View style={[{ flexShrink: 1 }, buttonText && { paddingRight: space(1.5) }]}>
        <Line style={props.messageStyle}>{props.message}</Line>
        <Line style={props.infoTextStyle}>{props.infoText}</Line>
        <Line style={[linkRoom, props.linkTextStyle]} accessibilityRole="link" onPress={props.onLinkPress}>
          {props.linkText}
        </Line>
      </View>
      {buttonText && (
        <Button
          text={buttonText}
          textStyle={props.buttonTextStyle}
          disabled={props.disabled}
          onPress={props.buttonOnPress}
          maxFontSizeMultiplier={maxBottomBarFontMultiplier}
        />
      )}
      {children}
    </>
  )
  return ignoreNotch ? (
    <View style={barStyle}>{content}</View>
  ) : (
    <SafeAreaView edges={['bottom']} style={barStyle}>
      {content}
    </SafeAreaView>
  )
}

/** For a finger: it reaches into the line above, and into the bar's margin below. */
const linkRoom = { paddingTop: space(1.5), marginTop: -space(1), paddingBottom: space(2), marginBottom: -space(2) }

const Line = (props: TextProps) =>
  props.children ? <Text footnote maxFontSizeMultiplier={maxBottomBarFontMultiplier} {...props} /> : null
