/*
 * Lets WebSocket clients subscribe to channels and sends them the events published there. A client
 * first sends `connect` with a connect token and learns its connection id. A subscribe token is
 * then issued for that id and a set of channels, and the client shows it once for each channel.
 * `#connections` holds only clients that have passed the first step, so `publish` reaches nobody
 * else.
 */
import { randomUUID } from 'node:crypto'
import type { VexoClientMessage, VexoServiceMessage } from 'service-contract'
import type { WebSocket } from 'ws'

/** Event data that holds addresses is made for each listener, on the host that it connected to. */
export type LiveData = (origin: string) => unknown

interface Connection {
  id: string
  origin: string
  socket: WebSocket
  /** One entry for each subscription: a client that subscribes twice shows here. */
  channels: string[]
}

interface Subscription {
  connection: string
  channels: string[]
}

/** The publish and subscribe service; `live_protocols.ts` of the service contract tells how it is spoken to. */
export class Vexo {
  #connectTokens = new Set<string>()
  #subscribeTokens = new Map<string, Subscription>()
  #connections = new Map<string, Connection>()

  issueConnectToken(): string {
    const token = randomUUID()
    this.#connectTokens.add(token)
    return token
  }

  issueSubscribeToken(channels: string[], connection: string): string {
    const token = randomUUID()
    this.#subscribeTokens.set(token, { channels, connection })
    return token
  }

  accept(socket: WebSocket, origin: string): void {
    // The id exists from the start, but the client learns it only from the "connected" message.
    const connection: Connection = { id: randomUUID(), origin, socket, channels: [] }
    socket.on('message', (text) => {
      const message = readMessage(String(text))
      if (message?.type === 'connect') this.#connect(connection, message.token)
      else if (message && this.#connections.has(connection.id)) this.#follow(connection, message)
    })
    socket.on('close', () => this.#connections.delete(connection.id))
    socket.on('error', () => socket.terminate())
  }

  publish(channel: string, event: string, data: LiveData): void {
    for (const connection of this.#connections.values()) {
      // A connection that subscribed twice still gets the event once, as this only asks whether
      // the channel is listed.
      if (!connection.channels.includes(channel)) continue
      send(connection, { type: 'event', channel, event, data: data(connection.origin) })
    }
  }

  get connections(): { id: string; channels: string[] }[] {
    // The channel lists are copied, so a caller that changes the result doesn't touch the
    // subscriptions.
    return [...this.#connections.values()].map(({ id, channels }) => ({ id, channels: [...channels] }))
  }

  /** Cuts every connection, as a lost network does. */
  drop(): void {
    for (const { socket } of this.#connections.values()) socket.terminate()
    this.#connections.clear()
  }

  #connect(connection: Connection, token: string): void {
    if (this.#connectTokens.has(token)) {
      this.#connections.set(connection.id, connection)
      send(connection, { type: 'connected', connection_id: connection.id })
    } else {
      // The reason has to be sent before `close`, after which the socket takes no more messages.
      send(connection, { type: 'refused', reason: 'The connect token is unknown.' })
      connection.socket.close()
    }
  }

  #follow(connection: Connection, message: VexoClientMessage): void {
    if (message.type === 'unsubscribe') {
      // This removes every entry of the channel, so one `unsubscribe` also ends a double
      // subscription. No reply is sent.
      connection.channels = connection.channels.filter((channel) => channel !== message.channel)
    }
    if (message.type !== 'subscribe') return
    const { channel } = message
    // The token is looked up but not removed, because one token may cover several channels, each
    // with its own `subscribe`.
    const subscription = this.#subscribeTokens.get(message.token)
    // Both must fit: a token made for another connection is refused even if it names the channel.
    // The connection stays open after a refusal and keeps its other channels.
    if (subscription?.connection === connection.id && subscription.channels.includes(channel)) {
      connection.channels.push(channel)
      send(connection, { type: 'subscribed', channel })
    } else {
      const reason = 'The subscribe token is not for this channel and connection.'
      send(connection, { type: 'subscription_refused', channel, reason })
    }
  }
}

const send = ({ socket }: Connection, message: VexoServiceMessage): void => socket.send(JSON.stringify(message))

function readMessage(text: string): VexoClientMessage | undefined {
  try {
    return JSON.parse(text) as VexoClientMessage
  } catch {
    // Text that isn't JSON becomes `undefined`, which `accept` passes over, so it doesn't end the
    // connection.
    return undefined
  }
}
