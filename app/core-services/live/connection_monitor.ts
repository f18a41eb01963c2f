import type { AppStateStatus } from '@/platform/device/app_state'
import { liveValue } from '@/platform/device/live_value'
import { refreshReachability } from '@/platform/network/reachability'
import { healthCheckUrl } from '../app-state/settings'
import { LogManager } from '../monitoring/log_manager'
import { growingPause } from '../requests/growing_pause'
import { inTime, sendWithin } from '../requests/send'
import { retry } from '../requests/utilities'
import { whenWorthTrying } from '../requests/when_worth_trying'
import { neverCached } from './never_cached'

const category = 'useConnectionInfo'

const HEALTH_CHECK_TIME = 3000
/** On a network that a full church shares. */
const LONGEST_ANSWER = 20_000
const REPEATS = 2
const PAUSE_BETWEEN_REPEATS = 750
/** With more changes than these in that time the network counts as unstable. */
const STABILITY_WINDOW = 5000
const CHANGES_ALLOWED = 2
const PAUSE_WHILE_UNSTABLE = 1000
/** A phone that was just woken up needs a moment to find its network. */
const PAUSE_AFTER_WAKING = 500
/** A connection that is lost again so soon was never good enough. */
const SHORT_CONNECTION = 10_000

/**
 * Whether the service can be reached. The phone's own word for it is confirmed by a question to the service, and a
 * network that comes and goes is given time.
 */
export class ConnectionMonitor {
  readonly connected = liveValue(true)
  #reachable: boolean | null
  #isReady: boolean
  #changes: number[] = []
  #failures = 0
  #waking: ReturnType<typeof setTimeout> | undefined
  /** Of the next check. */
  #callOff = () => {}
  /** From the first question until there is an answer. */
  #search: AbortController | undefined
  #isRefreshing = false
  #connectedSince = 0
  #shortConnections = 0

  constructor(reachable: boolean | null, appState: AppStateStatus) {
    this.#reachable = reachable
    this.connected.set(reachable ?? true)
    this.#isReady = appState === 'active'
  }

  setReachable(reachable: boolean | null): void {
    const now = Date.now()
    this.#reachable = reachable
    this.#changes = [...this.#changes.filter((time) => now - time <= STABILITY_WINDOW), now]
    this.#schedule()
  }

  setAppState(appState: AppStateStatus): void {
    clearTimeout(this.#waking)
    if (appState !== 'active') {
      this.#isReady = false
      this.#cancel()
    } else if (!this.#isReady) {
      this.#waking = setTimeout(() => {
        this.#isReady = true
        this.#schedule()
      }, PAUSE_AFTER_WAKING)
    }
  }

  /** Something else has met a dead connection. */
  loseConnection(): void {
    if (this.connected.get()) {
      const wasShort = Date.now() - this.#connectedSince < SHORT_CONNECTION
      this.#shortConnections = wasShort ? this.#shortConnections + 1 : 0
    }
    this.connected.set(false)
    if (!this.#reachable) return
    LogManager.debug(category, 'Starting connection recovery checks after external failure')
    if (this.#shortConnections === 0) return void this.refresh()
    // The service may answer to the check alone: without pauses the app would come and go all the time.
    this.#checkAfter(growingPause(this.#shortConnections), this.refresh)
  }

  /** Whatever the service answers shows that it can be reached, however long that takes on a full network. */
  hearAnswer(): void {
    if (this.#search) this.#find()
  }

  readonly refresh = async (): Promise<void> => {
    if (this.#isRefreshing) {
      LogManager.debug(category, 'Manual refresh already in progress')
      return
    }
    this.#isRefreshing = true
    try {
      await this.#check((await refreshReachability()) === true)
    } catch (error) {
      LogManager.error(error, { context: category, message: 'Manual refresh failed' })
    } finally {
      this.#isRefreshing = false
    }
  }

  stop(): void {
    clearTimeout(this.#waking)
    this.#cancel()
  }

  #schedule(): void {
    const reachable = this.#reachable
    if (reachable === null || !this.#isReady) return
    if (this.#changes.length <= CHANGES_ALLOWED) this.#check(reachable)
    else this.#checkAfter(PAUSE_WHILE_UNSTABLE, () => this.#check(reachable))
  }

  #checkAfter(pause: number, check: () => void): void {
    this.#callOff()
    const timer = setTimeout(check, pause)
    this.#callOff = () => clearTimeout(timer)
  }

  async #check(reachable: boolean): Promise<void> {
    this.#cancel()
    if (!reachable) return this.connected.set(false)
    this.#search = new AbortController()
    await this.#look(this.#search.signal)
  }

  async #look(signal: AbortSignal): Promise<void> {
    this.#callOff()
    try {
      await retry(() => this.#askForHealth(signal), { retries: REPEATS, delay: PAUSE_BETWEEN_REPEATS, signal })
    } catch (error) {
      if (signal.aborted) return LogManager.debug(category, 'Connection check aborted')
      LogManager.warn(category, 'All retry attempts failed', { error })
      this.connected.set(false)
      this.#lookAgain(signal)
    }
  }

  /** Waits for the answer for a few seconds only. When it comes later it counts all the same. */
  async #askForHealth(signal: AbortSignal): Promise<void> {
    const answer = sendWithin(LONGEST_ANSWER, healthCheckUrl(), { headers: neverCached, signal })
    answer.then(({ ok }) => ok && !signal.aborted && this.#find()).catch(() => {})
    let response: Response
    try {
      response = await inTime(HEALTH_CHECK_TIME, answer)
    } catch (error) {
      if (!signal.aborted) LogManager.warn(category, 'Server connection check failed', { error })
      throw error
    }
    if (!response.ok) throw new Error(`The health check answered ${response.status}`)
  }

  #find(): void {
    this.#cancel()
    this.#failures = 0
    if (!this.connected.get()) this.#connectedSince = Date.now()
    this.connected.set(true)
  }

  /** The phone has a network: only time, or another one, can change something. */
  #lookAgain(signal: AbortSignal): void {
    this.#failures += 1
    if (this.#isReady) this.#callOff = whenWorthTrying(growingPause(this.#failures), () => this.#look(signal))
  }

  #cancel(): void {
    this.#callOff()
    this.#search?.abort()
    this.#search = undefined
  }
}
