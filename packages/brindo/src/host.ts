import { Platform, useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

export type Phone = 'ios' | 'android'

const imitatedPhone = (): Phone => (/Android/.test(globalThis.navigator?.userAgent) ? 'android' : 'ios')

const host = {
  phone: Platform.OS === 'web' ? imitatedPhone() : (Platform.OS as Phone),
  /** Where the pictures of people's initials come from. */
  avatarAddress: 'https://avatars.kirkway.com',
  /** Whether the last tap was for what it has hit. */
  isTapMeant: () => true,
}

/** The app calls this while it loads, before anything is drawn. */
export function setHost(values: Partial<typeof host>) {
  Object.assign(host, values)
}

/** Which phone the app runs on, or which one the browser imitates. */
export const phone = () => host.phone

export const avatarAddress = () => host.avatarAddress

export const isTapMeant = () => host.isTapMeant()

/** The window, as wide as pages are: on its side a phone needs room for its camera and its buttons. */
export function usePageSize() {
  const window = useWindowDimensions()
  const { left, right } = useSafeAreaInsets()
  return { ...window, width: window.width - left - right }
}

/** How much larger the person has set texts; never above `maximum`, when there is one. */
export const useFontScale = (maximum?: number | null) =>
  Math.min(useWindowDimensions().fontScale, maximum || Number.POSITIVE_INFINITY)

/**
 * The text is so large for the screen that what stands side by side has to stand one below the other. `room` is the
 * width that it needs at the usual size.
 */
export function useIsCramped(room = 240) {
  const { width, fontScale } = useWindowDimensions()
  return width / fontScale <= room
}

/** Both bounds are included. */
export function getRandomInt(minimum: number, maximum: number) {
  return minimum + Math.floor(Math.random() * (maximum - minimum + 1))
}
