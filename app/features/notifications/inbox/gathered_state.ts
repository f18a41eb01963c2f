/** "Mark all read" brings an event for each notification. */
const GATHERING_TIME = 50

/** What a screen draws. It is told of a change at once, or together with those that follow closely. */
export class GatheredState<State extends object> {
  #state: State
  #told: State
  #telling: ReturnType<typeof setTimeout> | undefined
  #listeners = new Set<() => void>()

  constructor(state: State) {
    this.#state = state
    this.#told = state
  }

  /** Also with what hasn't been told yet. */
  get latest(): State {
    return this.#state
  }

  readonly told = (): State => this.#told

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener)
    return () => void this.#listeners.delete(listener)
  }

  change(change: Partial<State>): void {
    clearTimeout(this.#telling)
    this.#telling = undefined
    this.#state = { ...this.#state, ...change }
    this.#told = this.#state
    for (const listener of [...this.#listeners]) listener()
  }

  gather(change: Partial<State>): void {
    this.#state = { ...this.#state, ...change }
    this.#telling ??= setTimeout(() => this.change({}), GATHERING_TIME)
  }
}
