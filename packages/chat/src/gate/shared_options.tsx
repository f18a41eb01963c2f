import { BetweenEdges } from 'brindo/primitives'
import type { ComponentType } from 'react'
import { HeaderCloseButton, HeaderTextButton } from '../display/buttons/header_buttons'
import { chatHost } from '../host/host'
import type { ChatLayoutProps, ChatRouteName, ChatScreenProps } from '../routes/chat_routes'
import { ScreenLayoutWithChatAccessGate } from './screen_layouts'

type ButtonProps = { tintColor?: string | undefined }

/** A screen's `layout`. `Ahead` reads what the screen shows while it isn't known yet who may chat. */
export const gatedLayout =
  <Name extends ChatRouteName>(Ahead?: ComponentType<ChatScreenProps<Name>>) =>
  ({ children, options, route }: ChatLayoutProps<Name>) => (
    <ScreenLayoutWithChatAccessGate ahead={Ahead && <Ahead route={route} />}>
      {/* Sheets have no header, nor has a stack with pages of its own. */}
      {options.headerShown === false ? children : <BetweenEdges>{children}</BetweenEdges>}
    </ScreenLayoutWithChatAccessGate>
  )

export const gatedScreens = {
  screenOptions: {
    headerBackButtonDisplayMode: 'minimal',
    // Newer iPhones would lay glass behind the header's buttons,
    headerLeftBackgroundVisible: false,
    headerRightBackgroundVisible: false,
    // and take any swipe to the right for the way back, also on a form.
    fullScreenGestureEnabled: false,
  },
  screenLayout: gatedLayout(),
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
