/** The service's own time, which tests can move. */
export class Clock {
  #ahead = 0

  now = (): Date => new Date(Date.now() + this.#ahead)

  moveBy(milliseconds: number): void {
    this.#ahead += milliseconds
  }

  moveTo(time: Date): void {
    this.#ahead = time.getTime() - Date.now()
  }

  reset(): void {
    this.#ahead = 0
  }
}
