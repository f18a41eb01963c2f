import { appEvents, LOGOUT_EVENT } from './app_events'

/** Work that waits for its moment. What waited for one person must not happen for the next: a logout forgets it. */
export function createWaitingWork(isItsMoment: () => boolean) {
  let waiting: (() => void)[] = []
  appEvents.on(LOGOUT_EVENT, () => {
    waiting = []
  })
  return {
    /** Now, or as soon as `begin` finds that the moment has come. */
    add(work: () => void): void {
      if (isItsMoment()) work()
      else waiting.push(work)
    },
    begin(): void {
      if (waiting.length === 0 || !isItsMoment()) return
      const works = waiting
      waiting = []
      for (const work of works) work()
    },
  }
}
