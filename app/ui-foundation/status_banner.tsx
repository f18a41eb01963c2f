/*
 * Draws a coloured banner with an icon in one of four statuses. The exported banners fix status
 * and icon and leave the rest to one shared component, which picks the theme's colours and hands
 * them down through a context. The text, link and dismiss parts read that context, so they need no
 * status of their own but have to stand inside a banner.
 */
import { Button, Icon, space, Text, useFontScale, useTheme } from 'brindo'
import { createContext, type ReactNode, useContext, useMemo } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'

type Status = 'error' | 'info' | 'success' | 'warning'

/** What stands in a banner takes its colours from it. */
const StatusContext = createContext({ textColor: '', underlineColor: '', dismissColor: '' })

type StatusBannerProps = { children?: ReactNode; style?: StyleProp<ViewStyle>; iconSize?: number | undefined }

function StatusBanner({
  status,
  icon,
  iconSize = 16,
  style,
  children,
}: StatusBannerProps & { status: Status; icon: string }) {
  const theme = useTheme()
  const fontScale = useFontScale()
  // The status is part of the theme's key: "error" reads `errorForeground` here and
  // `errorBackground` below, so a new status needs both colours in the theme.
  const color = theme[`${status}Foreground`]
  // Kept between renders while the colour is the same; a new object each time would make every
  // reader of the context render again.
  const colors = useMemo(() => ({ textColor: color, underlineColor: color, dismissColor: color }), [color])
  return (
    <StatusContext value={colors}>
      <View style={[styles.banner, { backgroundColor: theme[`${status}Background`] }, style]}>
        {/* In line with the first line of text. */}
        <Icon name={icon} size={iconSize} style={{ color, top: 3 * fontScale }} />
        {children}
      </View>
    </StatusContext>
  )
}

export const ErrorStatusBanner = (props: StatusBannerProps) => (
  <StatusBanner status="error" icon="general#exclamation-triangle" {...props} />
)
export const InfoStatusBanner = (props: StatusBannerProps) => (
  <StatusBanner status="info" icon="general#outlined-info-circle" {...props} />
)
export const SuccessStatusBanner = (props: StatusBannerProps) => (
  <StatusBanner status="success" icon="general#check" {...props} />
)
export const WarningStatusBanner = (props: StatusBannerProps) => (
  <StatusBanner status="warning" icon="general#exclamation-triangle" {...props} />
)

/**
 * Takes the width left beside the icon. `flex` comes after the caller's style, which therefore
 * can't undo it.
 */
export const StatusBannerContent = ({ children, style }: { children?: ReactNode; style?: StyleProp<ViewStyle> }) => (
  <View style={[style, { flex: 1 }]}>{children}</View>
)

/**
 * The banner's colour comes last and wins over one in `style`.
 */
export function StatusBannerText({ children, style }: { children?: ReactNode; style?: StyleProp<TextStyle> }) {
  const { textColor } = useContext(StatusContext)
  return (
    <Text secondary style={[style, { color: textColor }]}>
      {children}
    </Text>
  )
}

/**
 * The underline is the bottom border of the surrounding view, which `alignSelf` keeps as wide as
 * the text instead of the whole column. The negative margins draw the border closer and take back
 * some of the height.
 */
export function StatusBannerLink({ children, onPress }: { children?: ReactNode; onPress: () => void }) {
  const { textColor, underlineColor } = useContext(StatusContext)
  return (
    <View style={[styles.link, { borderColor: underlineColor }]}>
      <Text secondary accessibilityRole="link" onPress={onPress} style={{ color: textColor, marginBottom: -1 }}>
        {children}
      </Text>
    </View>
  )
}

export function StatusBannerDismiss({ onPress }: { onPress: () => void }) {
  const { dismissColor } = useContext(StatusContext)
  return (
    <Button
      plain
      accessibilityLabel="Dissmiss banner"
      icon="general#x"
      iconStyle={[styles.dismiss, { color: dismissColor }]}
      hitSlop={16}
      onPress={onPress}
    />
  )
}

/**
 * Applied before the caller's `style` on the banner, so padding and background can be replaced
 * there.
 */
const styles = StyleSheet.create({
  banner: { flexDirection: 'row', gap: space(1), padding: space(2), borderRadius: 4 },
  link: { alignSelf: 'flex-start', marginTop: -3, borderBottomWidth: 1 },
  dismiss: { fontSize: 12, marginRight: 0, opacity: 0.6 },
})
