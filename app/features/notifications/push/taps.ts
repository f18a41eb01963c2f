import { firstScreenIsChosen } from '@/core-services/app-state/first_screen_signal'
import { sessionGeneration } from '@/core-services/app-state/session_control'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { PersonStore } from '@/core-services/session/person_store'
import { readStoredJson } from '@/core-services/stored-values/stored_json'
import { push } from '@/platform/push/push'
import type { PushMessage } from '@/platform/push/push_types'
import { storage } from '@/platform/storage/storage'
import { openNotification } from './open_notification'

/** The system reports its latest tap again at later starts: this tells which one has been dealt with. */
const LAST_TAP_KEY = 'initialRequest'

/** Of the taps within this time only the last one opens. */
const OPENING_DELAY = 1000

let takenInThisRun: string | undefined
let opening: ReturnType<typeof setTimeout> | undefined

function take(tap: PushMessage): void {
  takenInThisRun = tap.identifier
  storage.set(LAST_TAP_KEY, JSON.stringify({ identifier: tap.identifier })).catch(LogManager.error)

  const generation = sessionGeneration()
  async function open() {
    await firstScreenIsChosen()
    if (generation === sessionGeneration()) openNotification(tap, PersonStore.personId)
  }
  clearTimeout(opening)
  opening = setTimeout(() => open().catch(LogManager.error), OPENING_DELAY)
}

async function takeEarlierTap(): Promise<void> {
  const tap = push.getLastTap()
  if (!tap) return
  const stored = await readStoredJson<{ identifier?: unknown } | null>(LAST_TAP_KEY)
  if (takenInThisRun !== tap.identifier && stored?.identifier !== tap.identifier) take(tap)
}

/** Opens tapped pushes, also the one that started the app. Returns the function that ends it. */
export function followTaps(): () => void {
  takeEarlierTap().catch(LogManager.error)
  return push.onTap(take)
}
