import { setHost } from 'brindo/host'
import type { GestureResponderEvent } from 'react-native'

/** By then a page has slid in, on both phones, and whoever taps has seen it. */
const MOMENT = 700
/** In points: the second tap rarely hits the same one. */
const REACH = 44
/** Short, since it holds everywhere: whoever has read an alert soon goes on. */
const MOMENT_AFTER_ALERT = 350

let changedAt = Number.NEGATIVE_INFINITY
let answeredAt = Number.NEGATIVE_INFINITY
let lastTouch = { x: 0, y: 0, isKept: false }

/**
 * To be called when something else comes to lie under the finger, also when the phone is asked to show it: that takes a
 * moment. Whoever taps twice, or once more because nothing has happened yet, means what lay there before: for so long the
 * place of the last tap takes none.
 */
export function pageChanged(): void {
  changedAt = performance.now()
}

/** Alerts, and an iPhone's choices, tell nobody where they were tapped: for a moment no place takes the second tap. */
export function systemAnswered(): void {
  answeredAt = performance.now()
}

function keepFromNewPage({ nativeEvent }: GestureResponderEvent): boolean {
  // A sheet of an iPhone counts from its own top. Android knows no other place than that.
  const { pageX, pageY, screenX: x = pageX, screenY: y = pageY } = nativeEvent as typeof nativeEvent & ScreenPlace
  const isSamePlace = Math.abs(x - lastTouch.x) < REACH && Math.abs(y - lastTouch.y) < REACH
  const now = performance.now()
  const isKept = now - answeredAt < MOMENT_AFTER_ALERT || (isSamePlace && now - changedAt < MOMENT)
  // Whoever taps elsewhere has seen what has come, and may tap there as fast as they like.
  if (!isKept) changedAt = Number.NEGATIVE_INFINITY
  lastTouch = { x, y, isKept }
  return isKept
}

interface ScreenPlace {
  screenX?: number
  screenY?: number
}

/** For the view around the app. Phones ask it before any other, also about what lies in sheets and headers. */
export const keepsSecondTaps = { onStartShouldSetResponderCapture: keepFromNewPage }

// A screen reader's press comes without a touch: the last one says nothing of it.
setHost({ isTapMeant: () => !lastTouch.isKept || performance.now() - Math.max(changedAt, answeredAt) > 2 * MOMENT })
