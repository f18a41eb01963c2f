// What the app hears of its own life, and how Android's timers stand still behind it. Read in RCTAppState.mm,
// AppStateModule.kt and JavaTimerManager.kt of react-native.
import { DeviceEventEmitter, NativeModules, Platform } from 'react-native'

const isAndroid = Platform.OS === 'android'

NativeModules['AppState'] = {
  addListener() {},
  removeListeners() {},
  // An iPhone's app begins before it is in front.
  getConstants: () => ({ initialAppState: isAndroid ? 'active' : 'inactive' }),
  getCurrentAppState: (answer: (state: object) => void) => void setTimeout(() => answer({ app_state: 'active' })),
}
jest.mock('react-native/Libraries/AppState/AppState', () =>
  jest.requireActual('react-native/Libraries/AppState/AppState'),
)

let hasEnded = false
const tell = (app_state: string) => hasEnded || DeviceEventEmitter.emit('appStateDidChange', { app_state })

// The tests themselves go on: their library takes its timers before these take their place.
require('@testing-library/react-native/dist/helpers/timers')

type Timer = ReturnType<typeof setTimeout>
type Timers = Pick<typeof globalThis, 'setTimeout' | 'setInterval' | 'clearTimeout'>
export const timersOfNode: Timers = globalThis.testPhone?.timersOfNode ?? { setTimeout, setInterval, clearTimeout }
const timers = new Set<Timer>()
/** What was due while they stood still. */
const overdue = new Map<Timer, () => void>()
let areStandingStill = false

const beginner =
  (begin: (run: () => void, delay?: number) => Timer) =>
  (run: (...args: unknown[]) => void, delay?: number, ...args: unknown[]) => {
    const timer = begin(() => {
      if (areStandingStill) overdue.set(timer, () => run(...args))
      else run(...args)
    }, delay)
    timers.add(timer)
    if (hasEnded) clear(timer)
    return timer
  }

function clear(timer?: Timer) {
  timersOfNode.clearTimeout(timer)
  if (!timer) return
  timers.delete(timer)
  overdue.delete(timer)
}

Object.assign(globalThis, {
  setTimeout: beginner(timersOfNode.setTimeout),
  setInterval: beginner(timersOfNode.setInterval),
  clearTimeout: clear,
  clearInterval: clear,
})

/** The phone is locked, or another app is taken. Android's app then lives on without timers. */
export async function lock() {
  if (!isAndroid) tell('inactive')
  areStandingStill = isAndroid
  tell('background')
}

export async function unlock() {
  areStandingStill = false
  tell('active')
  for (const [timer, run] of overdue) {
    overdue.delete(timer)
    run()
  }
}

/** The notices are pulled down, or a window of the system lies above: an iPhone's app is neither away nor in front. */
export const cover = async () => void (isAndroid || tell('inactive'))
export const uncover = async () => void (isAndroid || tell('active'))

/** The system's question covers the app, also when it is answered unseen: Android's puts it away. */
export async function ask<Answer>(answer: Answer): Promise<Answer> {
  const turns = isAndroid ? [lock, unlock] : [cover, uncover]
  for (const turn of turns) {
    await new Promise((resolve) => setImmediate(resolve))
    await turn()
  }
  return answer
}

/** The system ends the app. None of its timers runs on, nor would keep the tests from ending. */
export function end() {
  hasEnded = true
  for (const timer of timers) clear(timer)
}
