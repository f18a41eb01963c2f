import type { AppStateStatus } from '@/platform/device/app_state'
import { LockWatch } from './lock_watch'

/** App states with their moment in milliseconds, and the moment of the last unlocking. */
type Step = [state: AppStateStatus, now: number, lastUnlock: number, isDue: boolean]

const begin = 1_000_000

test.each<[string, Step[]]>([
  [
    'after more than five minutes away, counted from the first moment',
    [
      ['active', begin, 0, true],
      ['active', begin + 1000, begin + 1000, false],
      ['inactive', begin + 10_000, begin + 1000, false],
      ['background', begin + 11_000, begin + 1000, false],
      ['active', begin + 310_000, begin + 1000, false],
      ['background', begin + 320_000, begin + 1000, false],
      ['active', begin + 620_001, begin + 1000, true],
    ],
  ],
  [
    'also when the person has left without unlocking',
    [
      ['active', begin, 0, true],
      ['background', begin + 10, 0, false],
      ['active', begin + 400_000, 0, true],
    ],
  ],
  [
    'also when the clock was set back',
    [
      ['active', begin, 0, true],
      ['background', begin + 1000, begin + 500, false],
      ['active', begin - 60_000, begin + 500, true],
    ],
  ],
  ['not right after the lock was switched on', [['active', begin, begin - 5000, false]]],
  [
    'not again because the question itself put the app aside',
    [
      ['active', begin, 0, true],
      ['inactive', begin + 100, 0, false],
      ['inactive', begin + 400_000, begin + 400_000, false],
      ['active', begin + 400_100, begin + 400_000, false],
    ],
  ],
])('the owner is asked %s', (_, steps) => {
  const watch = new LockWatch()
  expect(steps.map(([state, now, lastUnlock]) => watch.isDue(state, lastUnlock, now))).toEqual(
    steps.map(([, , , isDue]) => isDue),
  )
})
