import { whenIdle } from '@/platform/device/idle'
import { onReachabilityChange } from '@/platform/network/reachability'
import { LogManager } from '../monitoring/log_manager'
import { growingPause } from '../requests/growing_pause'

interface LiveSocketParts {
  /** Asked at each opening. */
  address: () => string
  /** The first message, where the service wants one. The connection is given up when it can't be made. */
  greeting?: () => Promise<object>
  onMessage: (message: unknown) => void
  onLost?: () => void
}

/** After that long a connection was a good one, and the next may be tried soon. */
const GOOD_CONNECTION = 10_000

/** A websocket that is opened again whenever it is lost, until somebody closes it. */
export class LiveSocket {
  readonly #parts: LiveSocketParts
  readonly #stopWatching: () => void
  #socket: WebSocket | undefined
  #callOffOpening: () => void
  #failures = 0

  constructor(parts: LiveSocketParts) {
    this.#parts = parts
    this.#stopWatching = onReachabilityChange((reachable) => {
      // A phone that has changed its network doesn't notice that the old connection leads nowhere.
      if (reachable) this.#reopen()
    })
    // No screen waits for what comes through here.
    this.#callOffOpening = whenIdle(() => this.#open())
  }

  send(message: object): void {
    if (this.#socket?.readyState === WebSocket.OPEN) this.#socket.send(JSON.stringify(message))
  }

  close(): void {
    this.#stopWatching()
    this.#letGo()
  }

  #open(): void {
    const opened = Date.now()
    let socket: WebSocket
    try {
      socket = new WebSocket(this.#parts.address())
    } catch {
      this.#openLater()
      return
    }
    this.#socket = socket
    socket.onopen = () => this.#greet(socket)
    socket.onmessage = ({ data }) => this.#receive(data)
    socket.onclose = () => {
      if (Date.now() - opened > GOOD_CONNECTION) this.#failures = 0
      this.#letGo()
      this.#parts.onLost?.()
      this.#openLater()
    }
  }

  async #greet(socket: WebSocket): Promise<void> {
    try {
      const greeting = await this.#parts.greeting?.()
      if (greeting && socket === this.#socket) this.send(greeting)
    } catch {
      socket.close()
    }
  }

  /** A failure here would end the app. */
  #receive(text: string): void {
    try {
      this.#parts.onMessage(JSON.parse(text))
    } catch (error) {
      LogManager.warn('live', 'A live message could not be handled', { error })
    }
  }

  #openLater(): void {
    this.#failures += 1
    const timer = setTimeout(() => this.#open(), growingPause(this.#failures))
    this.#callOffOpening = () => clearTimeout(timer)
  }

  #reopen(): void {
    const hadConnection = this.#socket !== undefined
    this.#letGo()
    if (hadConnection) this.#parts.onLost?.()
    this.#failures = 0
    this.#open()
  }

  #letGo(): void {
    this.#callOffOpening()
    const socket = this.#socket
    this.#socket = undefined
    if (!socket) return
    socket.onmessage = socket.onclose = null
    // Android can't close one that is still on its way.
    socket.onopen = () => socket.close()
    socket.close()
  }
}
