/*
 * Lays out the message shown in place of missing content: an image, some words and buttons,
 * centred in the space available. Each part wraps a shared component and only sets defaults, which
 * the caller's props can override.
 */
import { StyleSheet, View, type ViewProps } from 'react-native'
import { useChatTheme } from '../theme/theme_context'
import { Button, type ButtonProps } from './buttons/button'
import { TextButton, type TextButtonProps } from './buttons/text_button'
import { compound } from './compound'
import { Heading, type HeadingProps } from './heading'
import { Icon, type IconProps } from './icon'
import { Text, type TextProps } from './text'

/**
 * This reads the theme through a hook, so it may only be called while a component renders.
 */
const useWordsStyle = () => ({ textAlign: 'center', color: useChatTheme().colors.textColorDefaultSecondary }) as const

const Root = ({ style, ...props }: ViewProps) => <View {...props} style={[styles.root, style]} />

const Imagery = (props: IconProps) => (
  <Icon size={32} color={useChatTheme().colors.iconColorDefaultDisabled} {...props} />
)

/**
 * The width limit in this style makes long words of explanation wrap into a narrow block instead
 * of running across a wide screen.
 */
const Content = ({ style, ...props }: ViewProps) => <View {...props} style={[styles.content, style]} />

/**
 * The style is taken out of the props and put after the shared look; left in the spread it would
 * be lost to the style set here.
 */
const BlankHeading = ({ style, ...props }: HeadingProps) => (
  <Heading variant="h3" {...props} style={[useWordsStyle(), style]} />
)

const BlankText = ({ style, ...props }: TextProps) => (
  <Text variant="tertiary" {...props} style={[useWordsStyle(), style]} />
)

export const ChatBlankState = compound('BlankState', {
  Root,
  Imagery,
  Content,
  Heading: BlankHeading,
  Text: BlankText,
  // Variant and size stand before the spread, so they are only defaults.
  Button: (props: ButtonProps) => <Button variant="outline" size="sm" {...props} />,
  TextButton: (props: TextButtonProps) => <TextButton variant="tertiary" {...props} />,
})

const styles = StyleSheet.create({
  root: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 16 },
  content: { alignItems: 'center', gap: 4, maxWidth: 250 },
})
