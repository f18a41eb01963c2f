import type { createNativeStackNavigator } from '@react-navigation/native-stack'
import type { ComponentType, ReactNode, Ref } from 'react'
import type { AlertButton, ModalProps, RefreshControlProps, StyleProp, ViewStyle } from 'react-native'
import type { VexoClientClass } from './vexo_types'

export interface SwipeRowHandle {
  close(): void
}

interface SwipeRowProps {
  ref?: Ref<SwipeRowHandle> | undefined
  leftActions?: ReactNode
  overshootFriction?: number | undefined
  onBegin?: (() => void) | undefined
  onClosed?: (() => void) | undefined
  backStyle?: StyleProp<ViewStyle>
  faceStyle?: StyleProp<ViewStyle>
  children: ReactNode
}

interface DatePickerProps {
  value: Date
  mode: 'date'
  display: 'spinner'
  timeZone: string
  maximumDate: Date
  /** iOS answers at every change, Android's dialog once. */
  onAnswer: (answer: Date | 'dismissed') => void
  accessibilityLabel?: string | undefined
  themeVariant?: 'light' | 'dark' | undefined
  testID?: string | undefined
}

interface KeyboardAvoidingViewProps {
  behavior?: 'padding'
  enabled?: boolean
  keyboardVerticalOffset?: number
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

type BarContent = 'light' | 'dark' | undefined

/** What the chat needs of the phone and of the app, beside the adapters. */
export interface ChatHost {
  createNativeStackNavigator: typeof createNativeStackNavigator
  HeaderBackButton: ComponentType<{ displayMode: 'minimal'; tintColor?: string; onPress: () => void }>
  HeaderTitle: ComponentType<{ children: string; tintColor?: string; maxFontSizeMultiplier?: number }>
  /** Counts the users of each channel. */
  VexoClient: VexoClientClass

  /** Fails like a lost network when no answer comes in time. */
  send: (address: string, init: RequestInit) => Promise<Response>
  /** Sends again, after a pause or as the app is put away, what has failed in a way that may pass. */
  sendOnceMore: <Made>(send: () => Promise<Made>, mayPass: (failure: unknown) => boolean) => Promise<Made>
  /** Without a time limit, for uploads. */
  httpFetch: (address: string, init?: RequestInit) => Promise<Response>
  appendFile: (form: FormData, part: string, file: { uri: string; type: string; name: string }) => Promise<void>
  /** One that was picked: the phone holds a copy of it for the app. */
  deleteFile: (uri: string) => void
  /** Makes one segment of a path out of an id, and throws where there is none to be made. */
  pathSegment: (value: string | number) => string

  schemeOf: (env: string) => string
  /** The app's own API, with its port. */
  apiHost: (env: string) => string
  /** The domain of the API that tokens of the maker's other apps are for. */
  makerApiDomain: (env: string) => string
  uploadOrigin: (env: string) => string
  gifOrigin: (env: string) => string
  links: Record<'termsOfService' | 'privacyPolicy' | 'supportRequest' | 'screenRecordingHelp', string>

  /** Says a text to who can't see what has changed. */
  announce: (text: string) => void
  /** The same of what loads on the screen in front. */
  useSpokenLoading: (state: 'loading' | 'failed') => void
  Alert: { alert: (title: string, message?: string, buttons?: AlertButton[]) => void }
  /** The system's own: it leaves the app. */
  openURL: (address: string) => Promise<void>
  canOpenURL: (address: string) => Promise<boolean>
  onAppStateChange: (handler: (state: string) => void) => () => void
  useColorScheme: () => 'light' | 'dark'
  deviceInfo: Record<
    'applicationName' | 'appVersion' | 'buildNumber' | 'brand' | 'model' | 'systemName' | 'systemVersion',
    string
  >
  useAsyncStorage: <Value>(
    key: string,
    initial: Value,
    waitUntilRead?: boolean,
  ) => readonly [Value, (value: Value) => void]
  /** From what is stored now, which may be newer than what a component was last drawn with. */
  changeStoredValue: (key: string, change: (stored: unknown) => unknown) => void

  /**
   * Whatever leads out of the chat asks before it throws this away. Without `saved` it begins unchanged. Tells whether
   * it has changed.
   */
  useUnsavedChanges: (value: unknown, saved?: unknown) => boolean
  askToDiscard: (discard: () => void) => void
  /** While it is drawn, every way back from its screen asks first. */
  KeepTypedForm: ComponentType
  /** Android's: the handler that came last is asked first, and ends it with true. Gives what removes it. */
  onBackButton: (handler: () => boolean) => () => void

  /** Beside what comes: for a moment neither that nor what it has covered takes a second tap. */
  Arrival: ComponentType
  PlatformModal: ComponentType<ModalProps>
  PullToRefresh: ComponentType<RefreshControlProps>
  SystemBars: ComponentType<{ statusBar?: BarContent; navigationBar?: BarContent; hidden?: boolean | undefined }>
  SwipeRow: ComponentType<SwipeRowProps>
  DateTimePicker: ComponentType<DatePickerProps>
  KeyboardAvoidingView: ComponentType<KeyboardAvoidingViewProps>
  useKeyboardIsOpen: () => boolean
  dismissKeyboard: () => void
}

let host: ChatHost | undefined

/** The app calls this before it draws anything of the chat. */
export function configureChatHost(given: ChatHost): void {
  host = given
}

/** Ask where it is used: while a module loads, there may be none yet. */
export function chatHost(): ChatHost {
  if (!host) throw new Error('The chat has not been given its host')
  return host
}

/** Every id in a path goes through this: one from a link could lead to another place of the service. */
export const pathSegment = (id: string | number): string => chatHost().pathSegment(id)

export const announce: ChatHost['announce'] = (text) => chatHost().announce(text)

export const showAlert: ChatHost['Alert']['alert'] = (...parts) => chatHost().Alert.alert(...parts)
