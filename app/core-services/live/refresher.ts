import { growingPause } from '../requests/growing_pause'

/**
 * Runs one work for all the reasons that come while it waits, and again after a pause whenever it fails.
 */
export function createRefresher(work: () => Promise<void>) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let due = Number.POSITIVE_INFINITY
  let failures = 0
  let isStopped = false

  const callOff = () => {
    clearTimeout(timer)
    due = Number.POSITIVE_INFINITY
  }

  /** The earliest moment that anybody has asked for counts. */
  const runAfter = (pause: number) => {
    isStopped = false
    if (Date.now() + pause >= due) return
    callOff()
    due = Date.now() + pause
    timer = setTimeout(run, pause)
  }

  async function run() {
    callOff()
    try {
      await work()
      failures = 0
    } catch {
      failures += 1
      if (!isStopped) runAfter(growingPause(failures))
    }
  }

  /** Work that is on its way comes to its end, and is not repeated. */
  const stop = () => {
    isStopped = true
    callOff()
  }

  return { runAfter, stop }
}
