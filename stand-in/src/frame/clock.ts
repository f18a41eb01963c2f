/** The service's own time, which tests can move. */
export class Clock {
  #ahead = 0

  now = (): Date => new Date(Date.now() + this.#ahead)

  moveBy(milliseconds: number): void {
    this.#ahead += milliseconds
  }

  moveTo(time: Date): void {
    if (Number.isNaN(time.getTime())) throw new Error('The clock can only be set to a time.')
    this.#ahead = time.getTime() - Date.now()
  }

  reset(): void {
    this.#ahead = 0
  }
}
