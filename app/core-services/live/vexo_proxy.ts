import { type FetchSubscribeToken, VexoClient, type VexoSubscription } from './vexo_client'

interface SharedSubscription {
  subscription: VexoSubscription
  subscribers: number
}

/** Several users of one channel share one subscription, which ends with the last of them. */
export class VexoProxyThatHandlesRepeatedChannelSubscriptions {
  readonly subscriptions = new Map<string, SharedSubscription>()
  readonly #vexo: VexoClient

  constructor(...parts: ConstructorParameters<typeof VexoClient>) {
    this.#vexo = new VexoClient(...parts)
  }

  get connection() {
    return this.#vexo.connection
  }

  get connectionId(): Promise<string> {
    return this.connection.connectionId
  }

  /** The way to the token of whoever comes first is taken for all. */
  subscribe(channel: string, tokens: { fetchSubscribeTokenFn: FetchSubscribeToken }): VexoSubscription {
    const shared = this.subscriptions.get(channel) ?? {
      subscription: this.#vexo.subscribe(channel, tokens),
      subscribers: 0,
    }
    shared.subscribers += 1
    this.subscriptions.set(channel, shared)
    return shared.subscription
  }

  unsubscribe(channel: string): void {
    const shared = this.subscriptions.get(channel)
    if (!shared) return
    shared.subscribers -= 1
    if (shared.subscribers > 0) return
    this.subscriptions.delete(channel)
    this.#vexo.unsubscribe(channel)
  }

  onConnection(listener: Parameters<VexoClient['onConnection']>[0]): () => void {
    return this.#vexo.onConnection(listener)
  }

  disconnect(): void {
    this.#vexo.disconnect()
  }
}
