import { growingPause } from '../requests/growing_pause'

/**
 * Runs one work for all the reasons that come while it waits, and again after a pause whenever it fails.
 */
export function createRefresher(work: () => Promise<void>) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let due = Number.POSITIVE_INFINITY
  let failures = 0

  const stop = () => {
    clearTimeout(timer)
    due = Number.POSITIVE_INFINITY
  }

  /** The earliest moment that anybody has asked for counts. */
  const runAfter = (pause: number) => {
    if (Date.now() + pause >= due) return
    stop()
    due = Date.now() + pause
    timer = setTimeout(run, pause)
  }

  async function run() {
    stop()
    try {
      await work()
      failures = 0
    } catch {
      failures += 1
      runAfter(growingPause(failures))
    }
  }

  return { runAfter, stop }
}
