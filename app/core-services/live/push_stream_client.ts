import { whenInFront } from '@/platform/device/in_front'
import { pushStreamHandlers } from '../app-state/push_stream_handlers'
import { type NetworkEnvironment, pushStreamAddress } from '../app-state/settings'
import type { Resource } from '../requests/json_api'
import { PushStreamProviderDataBridge } from './push_stream_bridge'
import { PushStreamConnection, type PushStreamMessage } from './push_stream_connection'
import { PushStreamSubscriptions } from './push_stream_subscriptions'

/** Hands an announced change to the screens, to the subscriptions and to the areas that always want it. */
export function Action({ event, data }: { event: string; data: Resource }): void {
  const record = { routingKey: event, data }
  PushStreamProviderDataBridge.push(record)
  PushStreamSubscriptions.push(record)
  if (event === 'check-ins.check_in.created' || event === 'check-ins.check_in.updated') pushStreamHandlers.checkIn(data)
}

/** "check-ins.kirkway.v2.events.check_in.created" is "check-ins.check_in.created" here. */
function eventNameOf({ meta }: PushStreamMessage): string {
  const parts = meta.routing_key.split('.')
  return [parts[0], parts[4], parts[5]].join('.')
}

/** Hears what changes in a church, in one network environment. */
export class PushStreamClient {
  static readonly channels = [
    ['check-ins', 'check_in'],
    ['publishing', 'page'],
    ['publishing', 'kirkway_menu'],
    ['publishing', 'draft_mode'],
  ] as const

  connected = false
  readonly #connection: PushStreamConnection
  #callOff = () => {}

  constructor(environment: NetworkEnvironment) {
    this.#connection = new PushStreamConnection({
      address: () => pushStreamAddress(environment),
      secondsBack: 5,
      onMessage: (message) => Action({ event: eventNameOf(message), data: message.data as Resource }),
    })
  }

  connect(organizationId: string): void {
    if (this.connected) return
    this.disconnect()
    this.#callOff = whenInFront(() => this.#open(organizationId))
  }

  #open(organizationId: string): void {
    for (const [area, model] of PushStreamClient.channels) {
      const name = `organization-${organizationId}.${area}.kirkway.v2.events.${model}`
      if (!this.isAlreadyConnectedTo(name)) this.#connection.addChannel(name)
    }
    this.#connection.connect()
    this.connected = true
  }

  disconnect(): void {
    this.#callOff()
    this.#connection.removeAllChannels()
    this.connected = false
  }

  isAlreadyConnectedTo(channel: string): boolean {
    return this.#connection.channels.has(channel)
  }
}
