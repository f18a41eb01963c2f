import type { NativeStackNavigationOptions } from '@react-navigation/native-stack'
import type { StackNavigationOptions } from '@react-navigation/stack'
import { maxHeaderFontSizeMultiplier, platformMargin } from 'brindo'
import type { StyleProp, ViewStyle } from 'react-native'
import { operatingSystem } from '@/platform/device/operating_system'
import { HeaderTitle } from '@/platform/navigation/header_parts'
import { HeaderGradient } from '@/ui-foundation/headers/header_gradient'
import { HeaderRight } from '@/ui-foundation/headers/header_right'

interface OwnOptions {
  /** Asks the tab bar to hide while the screen is in front. */
  hideBottomDrawer?: boolean
  /** These two are for `withHeaderRight`. */
  hideProfile?: boolean
  onHeaderRightPress?: () => void
}

export type ScreenOptions = NativeStackNavigationOptions & OwnOptions
type PlainStackOptions = StackNavigationOptions & OwnOptions

const onIos = operatingSystem === 'ios'

/** Android has its own way back at the edge of the screen. */
const swipeBack = ({ gestureEnabled = onIos }: { gestureEnabled?: boolean | undefined }) => gestureEnabled

/** For the plain stack, whose cards let through what lies behind them. */
export const defaultStackNavigationOptions = (options: PlainStackOptions): PlainStackOptions => ({
  cardShadowEnabled: false,
  cardStyle: { shadowColor: 'transparent', backgroundColor: 'transparent' },
  headerStyle: { backgroundColor: 'transparent', borderBottomWidth: 0, elevation: 0 },
  headerTitle: (props) => <HeaderTitle {...props} maxFontSizeMultiplier={maxHeaderFontSizeMultiplier} />,
  headerTitleStyle: {},
  headerBackground: ({ style }) => <HeaderGradient style={style as StyleProp<ViewStyle>} />,
  headerBackButtonDisplayMode: 'minimal',
  headerTintColor: 'white',
  headerLeftContainerStyle: { paddingLeft: onIos ? 10 : 0 },
  headerTitleContainerStyle: {
    flex: 4,
    maxWidth: onIos ? '55%' : '70%',
    alignItems: onIos ? 'center' : 'flex-start',
  },
  headerRightContainerStyle: { paddingRight: platformMargin },
  ...options,
  gestureEnabled: swipeBack(options),
})

/** The chat draws a header of its own. */
export const defaultChatNavigationOptions = (options: ScreenOptions): ScreenOptions => ({
  headerTitleAlign: onIos ? 'center' : 'left',
  headerStyle: { backgroundColor: 'transparent' },
  headerTitleStyle: {},
  headerBackButtonDisplayMode: 'minimal',
  headerTintColor: 'white',
  // Newer iPhones would lay glass behind all buttons, and where there is none to see.
  headerLeftBackgroundVisible: false,
  headerRightBackgroundVisible: false,
  // Else an iPhone takes any swipe to the right for the way back, also in a form or on a row that slides aside.
  fullScreenGestureEnabled: false,
  ...options,
  gestureEnabled: swipeBack(options),
})

/** The header of the app: white on the church's colour, with an arrow alone to go back. */
export const defaultNavigationOptions = (options: ScreenOptions): ScreenOptions =>
  defaultChatNavigationOptions({ headerBackground: () => <HeaderGradient />, ...options })

export const loginNavigationOptions = (): PlainStackOptions =>
  defaultStackNavigationOptions({ headerShown: false, hideBottomDrawer: true })

/** The ways to the chat and to oneself. */
export const withHeaderRight = (options: ScreenOptions): ScreenOptions => ({
  ...options,
  headerRight: () => (
    <HeaderRight
      onPress={options.onHeaderRightPress}
      hideProfile={!!options.hideProfile}
      withAnimatedBackground={false}
    />
  ),
})

/** For screens that begin with a picture, also once they know that they have one. */
export const hideNavBar = { headerShown: false, headerBackground: () => null } satisfies ScreenOptions

export const hideBottomDrawer = { hideBottomDrawer: true } satisfies ScreenOptions
