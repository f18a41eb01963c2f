import { HeaderHeightContext } from '@react-navigation/elements'
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack'
import { phone } from 'brindo/host'
import { ariaState, type Optional } from 'brindo/primitives'
import { type ReactNode, useContext } from 'react'
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewProps, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { MAX_FONT_SIZE_MULTIPLIER_LANDMARK } from '../theme/constants'
import { useChatTheme } from '../theme/theme_context'
import { Button, type ButtonProps } from './buttons/button'
import { type PlainPressableProps, PlatformPressable } from './buttons/platform_pressable'
import { TextButton, type TextButtonProps } from './buttons/text_button'
import { compound } from './compound'
import { Heading } from './heading'
import { Icon } from './icon'
import { Spinner } from './spinner'
import { Text } from './text'

/** Detents are shares of the screen's height, the lowest first. */
export const getFormSheetScreenOptions = (
  options: NativeStackNavigationOptions = {},
): NativeStackNavigationOptions => ({
  presentation: 'formSheet',
  headerShown: false,
  sheetAllowedDetents: [0.25],
  sheetCornerRadius: 16,
  sheetGrabberVisible: true,
  ...options,
})

/** How tall a sheet of iOS can become. */
export function useFullSheetHeight(): number {
  const headerHeight = useContext(HeaderHeightContext) ?? 0
  return useWindowDimensions().height - useSafeAreaInsets().top - headerHeight
}

type Children = { children: ReactNode }
type RootProps = Children &
  Optional<{ style: StyleProp<ViewStyle>; contentStyle: StyleProp<ViewStyle>; showAndroidSheetGrabber: boolean }>

export function FormSheetRoot({ children, style, contentStyle, showAndroidSheetGrabber = true }: RootProps) {
  const { colors } = useChatTheme()
  const height = useFullSheetHeight()
  const onIos = phone() === 'ios'
  const look = { paddingBottom: useSafeAreaInsets().bottom, backgroundColor: colors.fillColorNeutral100Inverted }
  return (
    <View collapsable={false} style={[styles.root, look, onIos ? [styles.growing, { height }] : styles.bounded, style]}>
      <View style={[styles.content, !onIos && styles.bounded, contentStyle]}>{children}</View>
      {!onIos && showAndroidSheetGrabber && (
        <View style={[styles.grabber, { backgroundColor: colors.fillColorNeutral040 }]} />
      )}
    </View>
  )
}

function Header({ style, ...props }: ViewProps) {
  const { colors } = useChatTheme()
  const look = { backgroundColor: colors.fillColorNeutral100Inverted, borderBottomColor: colors.borderColorDefaultBase }
  return <View {...props} style={[styles.header, look, style]} />
}

const landmark = { maxFontSizeMultiplier: MAX_FONT_SIZE_MULTIPLIER_LANDMARK }

const HeaderTitle = (props: Children) => <Heading variant="h3" style={styles.title} {...landmark} {...props} />

const HeaderActions = (props: Children) => <View style={styles.actions} {...props} />

const HeaderTextButton = (props: TextButtonProps) => (
  <TextButton
    accessibilityShowsLargeContentViewer
    accessibilityLargeContentTitle={String(props.children)}
    {...landmark}
    {...props}
  />
)

const HeaderButton = (props: ButtonProps) => (
  <Button accessibilityShowsLargeContentViewer accessibilityLargeContentTitle={props.title} {...landmark} {...props} />
)

type ActionProps = PlainPressableProps & {
  title: string
  iconName: string
  appearance?: 'neutral' | 'danger' | undefined
  loading?: boolean | undefined
}

function Action({ title, iconName, appearance = 'neutral', loading = false, disabled, ...props }: ActionProps) {
  const { colors } = useChatTheme()
  const danger = appearance === 'danger' ? colors.fillColorStatusErrorMedium : undefined
  return (
    <PlatformPressable
      accessibilityRole="button"
      {...ariaState({ busy: loading })}
      disabled={disabled || loading}
      style={styles.action}
      {...props}
    >
      {loading ? <Spinner size={16} /> : <Icon name={iconName} size={16} color={danger} />}
      <Text style={{ flexShrink: 1, color: danger ?? colors.textColorDefaultPrimary }}>{title}</Text>
    </PlatformPressable>
  )
}

export default compound('FormSheet', {
  Root: FormSheetRoot,
  Action,
  Header,
  HeaderTitle,
  HeaderActions,
  HeaderTextButton,
  HeaderButton,
})

const styles = StyleSheet.create({
  root: { width: '100%', justifyContent: 'flex-start' },
  growing: { flexGrow: 1, flexShrink: 1 },
  bounded: { maxHeight: '100%' },
  content: { flexShrink: 1 },
  grabber: { position: 'absolute', top: 5, alignSelf: 'center', width: 34, height: 5, borderRadius: 100 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    paddingTop: 20,
    paddingBottom: 16,
    borderBottomWidth: 1,
  },
  title: { flex: 1, textAlign: 'left' },
  actions: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  action: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 12, paddingHorizontal: 16 },
})
