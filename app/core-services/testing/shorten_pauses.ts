/** Timers of exactly these lengths run at once: the pauses before a request is repeated. */
export function shortenPauses(...lengths: number[]): void {
  const { setTimeout: later } = globalThis
  const hurried = (work: () => void, delay = 0) => later(work, lengths.includes(delay) ? 1 : delay)
  jest.spyOn(globalThis, 'setTimeout').mockImplementation(hurried as typeof setTimeout)
}
