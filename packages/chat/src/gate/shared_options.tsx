import type { NativeStackNavigationOptions } from '@react-navigation/native-stack'
import { BetweenEdges } from 'brindo/primitives'
import type { ReactNode } from 'react'
import { HeaderCloseButton, HeaderTextButton } from '../display/buttons/header_buttons'
import { chatHost } from '../host/host'
import { ScreenLayoutWithChatAccessGate } from './screen_layouts'

type ButtonProps = { tintColor?: string | undefined }

export const gatedScreens = {
  // Newer iPhones would take any swipe to the right for the way back, also on a form.
  screenOptions: { headerBackButtonDisplayMode: 'minimal', fullScreenGestureEnabled: false },
  screenLayout: ({ children, options }: { children: ReactNode; options: NativeStackNavigationOptions }) => (
    <ScreenLayoutWithChatAccessGate>
      {/* Sheets have no header, nor has a stack with pages of its own. */}
      {options.headerShown === false ? children : <BetweenEdges>{children}</BetweenEdges>}
    </ScreenLayoutWithChatAccessGate>
  ),
} as const

// Each gives a `headerLeft` or `headerRight`.

export const textButton = (title: string, onPress: () => void) => () => (
  <HeaderTextButton title={title} onPress={() => onPress()} />
)

export const closeButton =
  (onPress: () => void) =>
  ({ tintColor }: ButtonProps) => <HeaderCloseButton tintColor={tintColor} onPress={() => onPress()} />

export const backButton =
  (onPress: () => void) =>
  ({ tintColor }: ButtonProps) => {
    const { HeaderBackButton } = chatHost()
    return <HeaderBackButton displayMode="minimal" {...(tintColor && { tintColor })} onPress={() => onPress()} />
  }
