/*
 * Supplies the pieces a banner is put together from. The root places only the appearance in a
 * context; the layouts, icons and texts look up their colours from it, so a status is named once
 * for the whole banner. A layout draws the coloured box, and the content column takes the width
 * that the icons leave. Parts that need a colour throw when used outside the root.
 */
import { ariaState } from 'brindo/primitives'
import { createContext, type ReactNode, useContext } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { MAX_FONT_SIZE_MULTIPLIER, platformFontWeightMedium } from '../../theme/constants'
import { useFontScale } from '../../theme/font_scale'
import { type StatusAppearance, useStatusColorAppearanceMap } from '../../theme/status_colors'
import { tokens } from '../../theme/tokens'
import { PlatformPressable } from '../buttons/platform_pressable'
import { TextInlineButton } from '../buttons/text_inline_button'
import { compound } from '../compound'
import { Heading } from '../heading'
import { Icon } from '../icon'
import { Text } from '../text'

type Children = { children: ReactNode }
type LayoutProps = Children & { style?: StyleProp<ViewStyle> }

/**
 * Used when the caller names no icon. The record type demands an entry for each appearance, so a
 * new one fails to compile until it has an icon here.
 */
const statusIcons: Record<StatusAppearance, string> = {
  error: 'general.exclamationTriangle',
  info: 'general.outlinedInfoCircle',
  neutral: 'general.outlinedInfoCircle',
  success: 'general.check',
  warning: 'general.exclamationTriangle',
}

const BannerContext = createContext<StatusAppearance | undefined>(undefined)

function useBanner() {
  // Both hooks run before the check, which keeps their order fixed. The root falls back to
  // neutral, so an undefined value here means that there is no root above.
  const appearance = useContext(BannerContext)
  const statusColors = useStatusColorAppearanceMap()
  if (!appearance) throw new Error('Banner components must be used within Banner.Root')
  return { appearance, ...statusColors[appearance] }
}

const Root = ({ appearance = 'neutral', children }: Children & { appearance?: StatusAppearance | undefined }) => (
  <BannerContext value={appearance}>{children}</BannerContext>
)

const StaticLayout = ({ style, children }: LayoutProps) => (
  <View style={[styles.box, { backgroundColor: useBanner().background }, style]}>{children}</View>
)

/**
 * The whole box is the button, so a press on the text toggles it as well as one on the caret. It
 * keeps no state: the caller passes expanded and changes it in onPress.
 */
function CollapsibleLayout({
  expanded,
  onPress,
  style,
  children,
}: LayoutProps & { expanded: boolean; onPress: () => void }) {
  const { background } = useBanner()
  return (
    <PlatformPressable
      accessibilityRole="button"
      {...ariaState({ expanded })}
      rippleBase={background}
      onPress={onPress}
      style={[styles.box, { backgroundColor: background }, style]}
    >
      {children}
      <FirstLineIcon name={expanded ? 'general.upCaret' : 'general.downCaret'} largest={MAX_FONT_SIZE_MULTIPLIER} />
    </PlatformPressable>
  )
}

/** Stays level with the first line of text as that grows. */
function FirstLineIcon({ name, largest }: { name: string; largest: number }) {
  const scale = useFontScale()
  // The margin grows with the text, and its base steps from 3 to 4 once the scale passes 1: at 1
  // it is 3, at 1.5 it is 4 * 1.5 = 6. The scale is taken without the icon's own limit, because
  // the margin has to follow the text and not the icon.
  const style = { fontSize: tokens.fontSizeMd, color: useBanner().icon, marginTop: (scale > 1 ? 4 : 3) * scale }
  return <Icon name={name} style={style} maxFontSizeMultiplier={largest} />
}

function StatusIcon({ iconName }: { iconName?: string | undefined }) {
  const { appearance } = useBanner()
  // The limit of 1 keeps the status icon from growing with the text, while the caret may grow up
  // to the shared maximum.
  return <FirstLineIcon name={iconName ?? statusIcons[appearance]} largest={1} />
}

const Content = ({ children }: Children) => <View style={styles.content}>{children}</View>

const BannerHeading = (props: Children) => (
  <Heading variant="h3" style={[styles.heading, { color: useBanner().text }]} {...props} />
)

const BannerText = (props: Children) => <Text variant="tertiary" style={{ color: useBanner().text }} {...props} />

const Link = (props: Children & { onPress: () => void }) => (
  <TextInlineButton variant="tertiary" style={{ color: useBanner().text }} {...props} />
)

export const BannerParts = compound('Banner', {
  Root,
  StaticLayout,
  CollapsibleLayout,
  Content,
  StatusIcon,
  Heading: BannerHeading,
  Text: BannerText,
  Link,
})

const styles = StyleSheet.create({
  box: { flexDirection: 'row', padding: 12, gap: 8, borderRadius: tokens.borderRadiusMd },
  content: { flex: 1, gap: 4 },
  heading: { fontSize: tokens.fontSizeMd, fontWeight: platformFontWeightMedium },
})
