import type { VexoClientMessage, VexoServiceMessage } from 'service-contract'
import { LogManager } from '../monitoring/log_manager'
import { growingPause } from '../requests/growing_pause'
import type { Document } from '../requests/json_api'
import { isRefusal } from '../requests/passing_failure'
import { LiveSocket } from './live_socket'
import { tell } from './tell'

// biome-ignore lint/suspicious/noExplicitAny: each channel has records of its own
export interface VexoEvent<Data = Document<any>> {
  event: string
  data: Data
}

type Handler = (event: VexoEvent) => void

/** No token, or an empty one, means that none could be had. */
export type FetchSubscribeToken = (channel: string, connectionId: string) => Promise<string | undefined>

interface VexoTokens {
  fetchAuthTokenFn: () => Promise<string>
  /** For the subscriptions that bring none of their own. */
  fetchSubscribeTokenFn?: FetchSubscribeToken
}

/** A name that ends in ".*" stands for all events whose names begin so. */
const matches = (name: string, event: string) =>
  name.endsWith('.*') ? event.startsWith(name.slice(0, -1)) : name === event

/** Can be bound like an event. No event of the service has a name like it. */
export const JOINED = '(joined)'

export class VexoSubscription {
  readonly channel: string
  /** Ends the subscription for all who use it. */
  readonly unsubscribe: () => void
  /** From the first joining on, something may have been missed at the next. */
  hasJoined = false
  #bindings: { name: string; handler: Handler }[] = []

  constructor(channel: string, unsubscribe: () => void) {
    this.channel = channel
    this.unsubscribe = unsubscribe
  }

  /** Returns the function that unbinds the handler again. */
  bind(name: string, handler: Handler): () => void {
    const binding = { name, handler }
    this.#bindings = [...this.#bindings, binding]
    return () => {
      this.#bindings = this.#bindings.filter((other) => other !== binding)
    }
  }

  unbind(name: string, handler: Handler): void {
    this.#bindings = this.#bindings.filter((binding) => binding.name !== name || binding.handler !== handler)
  }

  /** Tells each time that the service has let the channel be heard: nothing from before comes. */
  onJoined(handler: () => void): () => void {
    return this.bind(JOINED, () => handler())
  }

  /** For the client alone. */
  deliver(event: VexoEvent): void {
    if (event.event === JOINED) this.hasJoined = true
    for (const { name, handler } of this.#bindings) {
      if (matches(name, event.event)) tell(() => handler(event), event.event)
    }
  }
}

interface Joining {
  subscription: VexoSubscription
  fetchToken: FetchSubscribeToken
  refusals: number
  timer?: ReturnType<typeof setTimeout>
}

const MOST_REFUSALS = 6

/**
 * A connection to Vexo, the publish and subscribe service. It connects by itself, and when it is lost, connects and
 * subscribes again; `live_protocols.ts` of the service contract tells how the service is spoken to.
 */
export class VexoClient {
  /** Another promise after each loss of the connection. */
  connection: { connectionId: Promise<string> }
  readonly #channels = new Map<string, Joining>()
  readonly #fetchSubscribeToken: FetchSubscribeToken
  readonly #log: (...words: unknown[]) => void
  readonly #socket: LiveSocket
  #connectionId: string | undefined
  #connected: (connectionId: string) => void = () => {}
  #connections = 0
  #listeners: ((connectionId: string, isReconnection: boolean) => void)[] = []

  constructor(
    address: string,
    { fetchAuthTokenFn, fetchSubscribeTokenFn }: VexoTokens,
    options = { logToConsole: false },
  ) {
    this.#fetchSubscribeToken = fetchSubscribeTokenFn ?? (async () => undefined)
    this.#log = options.logToConsole ? console.log : () => {}
    this.connection = this.#nextConnection()
    this.#socket = new LiveSocket({
      address: () => address,
      greeting: async (): Promise<VexoClientMessage> => ({ type: 'connect', token: await fetchAuthTokenFn() }),
      onMessage: (message) => this.#receive(message as VexoServiceMessage),
      onLost: () => {
        this.connection = this.#nextConnection()
      },
    })
  }

  get subscriptions(): VexoSubscription[] {
    return [...this.#channels.values()].map(({ subscription }) => subscription)
  }

  /** A second call for a channel gives the same subscription. */
  subscribe(
    channel: string,
    { fetchSubscribeTokenFn }: Pick<VexoTokens, 'fetchSubscribeTokenFn'> = {},
  ): VexoSubscription {
    const known = this.#channels.get(channel)
    if (known) return known.subscription
    const subscription = new VexoSubscription(channel, () => this.unsubscribe(channel))
    const joining = { subscription, fetchToken: fetchSubscribeTokenFn ?? this.#fetchSubscribeToken, refusals: 0 }
    this.#channels.set(channel, joining)
    this.#join(joining)
    return subscription
  }

  unsubscribe(channel: string): void {
    const joining = this.#channels.get(channel)
    if (!joining) return
    clearTimeout(joining.timer)
    this.#channels.delete(channel)
    this.#send({ type: 'unsubscribe', channel })
  }

  disconnect(): void {
    for (const { timer } of this.#channels.values()) clearTimeout(timer)
    this.#channels.clear()
    this.#connectionId = undefined
    this.#socket.close()
  }

  /**
   * Tells of each connection that stands. After a reconnection something may have been missed: nothing is repeated.
   * Returns the function that ends it.
   */
  onConnection(listener: (connectionId: string, isReconnection: boolean) => void): () => void {
    this.#listeners = [...this.#listeners, listener]
    return () => {
      this.#listeners = this.#listeners.filter((other) => other !== listener)
    }
  }

  #nextConnection(): VexoClient['connection'] {
    this.#connectionId = undefined
    return {
      connectionId: new Promise((resolve) => {
        this.#connected = resolve
      }),
    }
  }

  #send(message: VexoClientMessage): void {
    this.#log('Vexo: sent', message.type)
    this.#socket.send(message)
  }

  #receive(message: VexoServiceMessage): void {
    this.#log('Vexo: received', message)
    if (message.type === 'connected') this.#greet(message.connection_id)
    if (message.type === 'subscribed')
      this.#channels.get(message.channel)?.subscription.deliver({ event: JOINED, data: { data: null } })
    if (message.type === 'subscription_refused')
      this.#joinLater(this.#channels.get(message.channel), message.reason, true)
    if (message.type !== 'event') return
    const { channel, event, data } = message
    const document = typeof data === 'string' ? JSON.parse(data) : data
    this.#channels.get(channel)?.subscription.deliver({ event, data: document })
  }

  #greet(connectionId: string): void {
    this.#connectionId = connectionId
    this.#connections += 1
    this.#connected(connectionId)
    for (const joining of this.#channels.values()) {
      joining.refusals = 0
      this.#join(joining)
    }
    for (const listener of this.#listeners) listener(connectionId, this.#connections > 1)
  }

  async #join(joining: Joining): Promise<void> {
    const { channel } = joining.subscription
    const connectionId = this.#connectionId
    if (!connectionId) return
    clearTimeout(joining.timer)
    let isRefused = false
    const token = await joining.fetchToken(channel, connectionId).catch((failure) => {
      isRefused = isRefusal(failure)
    })
    if (this.#connectionId !== connectionId || this.#channels.get(channel) !== joining) return
    if (token) this.#send({ type: 'subscribe', channel, token })
    else this.#joinLater(joining, 'There is no token for it', isRefused)
  }

  /** What is refused again and again is given up. An outage is waited out. */
  #joinLater(joining: Joining | undefined, reason: string, isRefused: boolean): void {
    if (!joining) return
    joining.refusals += 1
    LogManager.info('vexo', 'A channel could not be joined', { channel: joining.subscription.channel, reason })
    if (isRefused && joining.refusals >= MOST_REFUSALS) return
    joining.timer = setTimeout(() => this.#join(joining), growingPause(joining.refusals))
  }
}
