// An iPhone's windows lie one above the other: sheets, screens that slide up, and the phone's own, such as the camera.
// React Native asks for each only once: what comes beside another, or before that one has slid away, never shows, and what
// is to go below another stays, empty, for good. So each waits for its turn. Android has no such order, and none is kept
// there.
import { liveValue } from '../device/live_value'
import { operatingSystem } from '../device/operating_system'
import { pageChanged } from '../gestures/second_taps'
import { isCovered } from './covers'

export interface OpenWindow {
  kind: 'sheet' | 'screen' | 'system'
  isLeaving?: boolean
  /** For one of the phone's that the app can close by itself. It then gives no answer. */
  takeAway?: (() => void) | undefined
  /** Until it counts as gone. */
  timer?: ReturnType<typeof setTimeout>
}

/** From the lowest. */
export const openWindows = liveValue<readonly OpenWindow[]>([])

/**
 * Neither a screen nor what goes with one tells that it has slid away. By then it counts as gone: it takes half of that,
 * but a busy phone begins late.
 */
const SLIDING_AWAY = 1000
/** A sheet that goes by itself tells, unless it was called off before it came. That one counts as gone by then. */
export const REPORTED_BY = 2000
/** A sheet that hasn't begun to go by then is meant to stay: a loader, or what is being sent. */
const HESITATION = 1000
/** A phone that was busy all that time closes it only now. */
const LAST_CHANCE = 100

export function open(window: OpenWindow): void {
  if (operatingSystem === 'ios') openWindows.set([...openWindows.get(), window])
}

export function leave(window: OpenWindow, slidingAway = SLIDING_AWAY): void {
  if (!openWindows.get().includes(window)) return
  clearTimeout(window.timer)
  window.timer = setTimeout(() => forget(window), slidingAway)
  window.isLeaving = true
  // A screen has swept away the sheets on which it came. Those that are still wanted come again when it has gone.
  const isSwept = ({ kind }: OpenWindow) => window.kind === 'screen' && kind === 'sheet'
  openWindows.set(openWindows.get().filter((other) => !isSwept(other)))
}

export function forget(window: OpenWindow): void {
  if (openWindows.get().includes(window)) openWindows.set(openWindows.get().filter((other) => other !== window))
}

/** Whoever touches the app sees it. Some of the phone's windows never tell that they have gone. */
export function forgetSystemWindows(): void {
  for (const window of openWindows.get()) if (window.kind === 'system') forget(window)
}

function whenNothingSlides(): Promise<void> {
  return new Promise((resolve) => {
    const look = () => {
      if (openWindows.get().some(({ isLeaving }) => isLeaving)) return
      stopListening()
      resolve()
    }
    const stopListening = openWindows.listen(look)
    look()
  })
}

/** Around what shows a window of the phone's own. Most answer as they begin to slide away. */
export async function inSystemWindow<Answer>(
  show: () => Promise<Answer>,
  slidingAway?: number,
  takeAway?: () => void,
): Promise<Answer> {
  pageChanged()
  await whenNothingSlides()
  const window: OpenWindow = { kind: 'system', takeAway }
  open(window)
  try {
    return await show()
  } finally {
    leave(window, slidingAway)
  }
}

/** Nobody can close one of the phone's below a cover, such as the app's lock. */
function takeAwayCovered(): void {
  const top = openWindows.get().at(-1)
  if (!isCovered() || !top?.takeAway || top.isLeaving) return
  top.takeAway()
  leave(top)
}

/**
 * For what takes screens away or brings new ones, once their sheets have been told to close. Of two that go with their
 * screen, an iPhone leaves one, empty, for good.
 */
export function afterSheets(run: () => void): void {
  takeAwayCovered()
  let timer: ReturnType<typeof setTimeout> | undefined
  const look = () => {
    clearTimeout(timer)
    const windows = openWindows.get().filter(({ kind }) => kind !== 'screen')
    if (windows.some(({ kind, isLeaving }) => isLeaving || (kind === 'system' && !isCovered()))) return
    if (windows.length > 0) timer = setTimeout(waitOnceMore, HESITATION)
    else goOn()
  }
  const waitOnceMore = () => {
    timer = setTimeout(goOn, LAST_CHANCE)
  }
  const goOn = () => {
    stopListening()
    run()
  }
  const stopListening = openWindows.listen(look)
  look()
}
