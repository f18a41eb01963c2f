/*
 * Sends announcements to WebSocket listeners by channel and replays recent ones to those who
 * connect later. `publish` numbers an announcement, keeps it and sends it out; `accept` registers
 * a listener and goes through what was kept. Both use `deliver`, which skips channels that the
 * listener didn't name in its address.
 */
import type { PushStreamFrame } from 'service-contract'
import type { WebSocket } from 'ws'
import type { Clock } from '../frame/clock.ts'
import type { LiveData } from './vexo.ts'

interface Announcement {
  id: number
  time: number
  channel: string
  routingKey: string
  data: LiveData
}

interface Listener {
  socket: WebSocket
  origin: string
  channels: Set<string>
}

/**
 * Once a 501st announcement comes, the oldest is dropped and can't be replayed.
 */
const keptAnnouncements = 500

/** Announces changed records; `live_protocols.ts` of the service contract tells how it is spoken to. */
export class PushStream {
  #clock: Clock
  #history: Announcement[] = []
  #listeners = new Set<Listener>()
  #lastId = 0

  constructor(clock: Clock) {
    this.#clock = clock
  }

  accept(socket: WebSocket, origin: string, search: URLSearchParams): void {
    const channels = new Set((search.get('channels') ?? '').split(',').filter(Boolean))
    const listener = { socket, origin, channels }
    this.#listeners.add(listener)
    socket.on('close', () => this.#listeners.delete(listener))
    socket.on('error', () => socket.terminate())

    const after = search.get('after')
    // `after` takes precedence: with "7", replay starts at id 8. With neither parameter `since` is
    // the present moment, so nothing earlier is sent.
    const since = this.#clock.now().getTime() - Number(search.get('seconds_back') ?? 0) * 1000
    for (const announcement of this.#history) {
      if (after ? announcement.id > Number(after) : announcement.time > since) deliver(listener, announcement)
    }
  }

  publish(channel: string, routingKey: string, data: LiveData): void {
    this.#lastId += 1
    const announcement = { id: this.#lastId, time: this.#clock.now().getTime(), channel, routingKey, data }
    this.#history = [...this.#history, announcement].slice(-keptAnnouncements)
    for (const listener of this.#listeners) deliver(listener, announcement)
  }

  get connections(): { channels: string[] }[] {
    return [...this.#listeners].map(({ channels }) => ({ channels: [...channels] }))
  }

  drop(): void {
    for (const { socket } of this.#listeners) socket.terminate()
    this.#listeners.clear()
  }

  reset(): void {
    // Listeners and the last id stay. New ids keep rising, so an `after` value from before the
    // reset still finds them.
    this.#history = []
  }
}

function deliver({ socket, origin, channels }: Listener, { id, channel, routingKey, data }: Announcement): void {
  if (!channels.has(channel)) return
  const frame: PushStreamFrame = { id, channel, message: { meta: { routing_key: routingKey }, data: data(origin) } }
  socket.send(JSON.stringify(frame))
}
