// The windows of a phone: sheets, loaders, screens that slide up, and the system's own. What people would see go wrong is
// told by `console.error`.
//
// An iPhone's lie one above the other. Each bears one, and React Native asks only once:
// - What comes beside another, or before that one has slid away, never shows, and reports nothing.
// - What is to go below another stays, empty, for good: only the upper one goes.
// - The end of the others is reported when they have slid away.
// Alerts and covers are in nobody's way. Android's windows are dialogs: the latest lies on top, each goes alone, and
// nobody hears of it.
//
// Read in RCTModalHostViewComponentView.mm, RCTActionSheetManager.mm and ReactModalHostView.kt of react-native, and in
// RNSScreenStack.mm.
import {
  captureOwnerStack,
  createContext,
  createElement,
  type ReactNode,
  useContext,
  useEffect,
  useEffectEvent,
  useState,
} from 'react'
import { ActionSheetIOS, type ActionSheetIOSOptions, type ModalProps, Platform } from 'react-native'
import type { ScreenStackItem } from 'react-native-screens'

interface PhoneWindow {
  name: string
  /** One of the navigation's. */
  isScreen?: boolean
  isSliding?: boolean
  isLeaving?: boolean
  /** It ends in time, though the timers of a busy machine come late, and not in their order. */
  slide?: { endsAt: number; timer: ReturnType<typeof setTimeout>; end: () => void } | undefined
  isWanted?: boolean
  below?: PhoneWindow | undefined
  above?: PhoneWindow | undefined
  /** Runs when nothing lies above it any more. */
  waiting?: (() => void)[]
  onRequestClose?: (() => void) | undefined
}

const isIPhone = Platform.OS === 'ios'
let slidingTime = 400
/** A busy phone begins late with it. */
export function slideFor(milliseconds: number): void {
  slidingTime = milliseconds
}
const app: PhoneWindow = { name: 'The app' }

const topOf = (window: PhoneWindow): PhoneWindow => (window.above ? topOf(window.above) : window)

/** Whether it has come. */
function present(window: PhoneWindow, below: PhoneWindow): boolean {
  const slide = below.above?.slide
  if (slide && performance.now() >= slide.endsAt) slide.end()
  const { above } = below
  if (above && isIPhone) {
    console.error(`${window.name} never comes: ${above.name} ${above.isLeaving ? 'still slides away' : 'is there'}.`)
    return false
  }
  // What it holds may have opened one with it.
  Object.assign(window, { below, above: above ?? window.above, isLeaving: false })
  if (above) above.below = window
  below.above = window
  return true
}

function remove(window: PhoneWindow) {
  const { below, isScreen } = window
  if (!below) return
  const above = isScreen ? undefined : window.above
  below.above = above
  if (above) above.below = below
  Object.assign(window, { below: undefined, above: undefined })
  for (const run of below.waiting?.splice(0) ?? []) run()
}

function dismiss(window: PhoneWindow, onGone = () => {}) {
  if (!window.below || window.isLeaving) return
  if (window.above && !window.isScreen && isIPhone) {
    console.error(`${window.name} stays, empty, for good: it was to go below ${window.above.name}.`)
    dismiss(window.above, onGone)
    return
  }
  const end = () => {
    clearTimeout(window.slide?.timer)
    window.slide = undefined
    remove(window)
    onGone()
  }
  window.isLeaving = true
  // A screen takes along what lies above it.
  if (window.isScreen) for (let next = window.above; next; next = next.above) next.isLeaving = true
  if (window.isSliding && isIPhone) {
    window.slide = { endsAt: performance.now() + slidingTime, timer: setTimeout(end, slidingTime), end }
  } else end()
}

/** Screens wait for a window that goes, but sweep away one that is there, whose owner never hears of it. */
function presentScreen(screen: PhoneWindow, layer: PhoneWindow) {
  if (!screen.isWanted) return
  let below = layer
  while (below.above?.isWanted) below = below.above
  const { above } = below
  if (!above) {
    present(screen, below)
    return
  }
  if (!above.isLeaving) console.error(`${above.name} is swept away by ${screen.name}.`)
  below.waiting = [...(below.waiting ?? []), () => presentScreen(screen, layer)]
  dismiss(above)
}

/**
 * The camera, a share sheet, Apple Pay…, above all that is open. Call what it returns when it begins to slide away: most
 * have answered the app by then.
 */
export function openSystemWindow(name: string): (onGone?: () => void) => void {
  const window: PhoneWindow = { name, isSliding: true }
  const top = topOf(app)
  present(window, (top.isLeaving && top.below) || top)
  return (onGone) => dismiss(window, onGone)
}

/** An iPhone's pull downwards, or Android's back gesture: what lies on top is asked to close. */
export const leaveTopWindow = () => topOf(app).onRequestClose?.()

/** An iPhone's lists of choices, with what answers them. That comes when the list has gone. */
export const choices: [ActionSheetIOSOptions, answer: (index: number) => void, takeAway: () => void][] = []

ActionSheetIOS.showActionSheetWithOptions = (options, callback) => {
  const close = openSystemWindow('A list of choices')
  choices.push([options, (index) => close(() => callback(index)), close])
}
/** Takes the latest away, and calls nobody back. It ends the app where there is none. */
ActionSheetIOS.dismissActionSheet = () => {
  const [, , takeAway] = choices.pop() ?? []
  if (takeAway) takeAway()
  else console.error('The app ends: there are no choices to take away.')
}

const Layer = createContext(app)
const frames = /^(Modal|PlatformModal|SafeAreaModal|Sheet|Wrapper)$/

/** After the component that opens it. */
function nameOfOwner(): string {
  const owners = [...(captureOwnerStack() ?? '').matchAll(/at (\w+)/g)].map(([, name]) => name)
  return owners.find((name) => name && !frames.test(name)) ?? 'A window'
}

/** Takes the place of the view in which React Native's `Modal` ends. */
function ModalHost({ visible, onShow, onDismiss, children, ...props }: ModalProps): ReactNode {
  const below = useContext(Layer)
  const [window] = useState<PhoneWindow>(() => ({ name: nameOfOwner() }))
  const [neverComes, setNeverComes] = useState(false)
  useEffect(() => {
    Object.assign(window, { isSliding: props.animationType !== 'none', onRequestClose: props.onRequestClose })
  })
  const come = useEffectEvent(() => {
    const comes = present(window, below)
    setNeverComes(!comes)
    if (comes) onShow?.(null as never)
  })
  const tellOfEnd = useEffectEvent(() => void (isIPhone && onDismiss?.()))
  useEffect(() => {
    if (!visible) return undefined
    come()
    return () => dismiss(window, () => tellOfEnd())
  }, [visible, window])
  // Nobody can press what slides away.
  const host = { ...props, accessibilityElementsHidden: !visible }
  // What it holds is drawn together with it.
  return !neverComes && createElement('ModalHost', host, createElement(Layer, { value: window }, children))
}
const mockModalHost = ModalHost
jest.mock('react-native/Libraries/Modal/Modal', () => jest.requireActual('react-native/Libraries/Modal/Modal'))
// Each window would hold the developers' notes, which no release has, and draw them some time after it has come.
jest.mock('react-native/Libraries/LogBox/LogBoxNotificationContainer', () => ({
  __esModule: true,
  default: () => null,
}))
jest.mock('react-native/Libraries/Modal/RCTModalHostViewNativeComponent', () => ({
  __esModule: true,
  get default() {
    return mockModalHost
  },
}))

type ScreenProps = Parameters<typeof ScreenStackItem>[0]

/** Makes windows of the navigation's screens that slide up. */
const mockWithWindows = (Item: typeof ScreenStackItem) =>
  function WindowedScreen(props: ScreenProps) {
    const isWindow = isIPhone && (props.stackPresentation ?? 'push') !== 'push'
    const layer = useContext(Layer)
    const [screen] = useState<PhoneWindow>(() => ({
      name: props.screenId?.replace(/-.*/, '') ?? 'A screen',
      isScreen: true,
      isSliding: true,
    }))
    useEffect(() => {
      if (!isWindow) return undefined
      screen.isWanted = true
      presentScreen(screen, layer)
      return () => {
        screen.isWanted = false
        dismiss(screen)
      }
    }, [isWindow, layer, screen])
    return createElement(Layer, { value: isWindow ? screen : layer }, createElement(Item, props))
  }
jest.mock('react-native-screens', () => {
  const screens = jest.requireActual('react-native-screens')
  return Object.create(screens, { ScreenStackItem: { value: mockWithWindows(screens.ScreenStackItem) } })
})
