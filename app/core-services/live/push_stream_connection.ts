import type { PushStreamFrame } from 'service-contract'
import { LiveSocket } from './live_socket'

export type PushStreamMessage = PushStreamFrame['message']

interface PushStreamOptions {
  address: () => string
  /** A new connection begins with what was announced in these last seconds. */
  secondsBack: number
  onMessage: (message: PushStreamMessage) => void
}

/**
 * A connection to a push-stream server; `live_protocols.ts` of the service contract tells how it is spoken to. When it
 * is lost, it goes on behind the last message.
 */
export class PushStreamConnection {
  readonly channels = new Set<string>()
  readonly #options: PushStreamOptions
  #socket: LiveSocket | undefined
  #lastId: number | undefined
  #begunAt = 0

  constructor(options: PushStreamOptions) {
    this.#options = options
  }

  /** Counts from the next connection on. */
  addChannel(name: string): void {
    this.channels.add(name)
  }

  /** Ends the connection. */
  removeAllChannels(): void {
    this.channels.clear()
    this.#socket?.close()
    this.#socket = undefined
    this.#lastId = undefined
  }

  connect(): void {
    this.#socket?.close()
    this.#begunAt = Date.now()
    this.#socket = new LiveSocket({
      address: () => `${this.#options.address()}?${this.#query()}`,
      onMessage: (frame) => {
        const { id, message } = frame as PushStreamFrame
        this.#lastId = id
        this.#options.onMessage(message)
      },
    })
  }

  #query(): string {
    const secondsBack = this.#options.secondsBack + Math.floor((Date.now() - this.#begunAt) / 1000)
    const start = this.#lastId === undefined ? `seconds_back=${secondsBack}` : `after=${this.#lastId}`
    return `channels=${[...this.channels].map(encodeURIComponent).join(',')}&${start}`
  }
}
