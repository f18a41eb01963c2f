/** Its record is flat and in snake case: it doesn't pass through the API client. */
export interface VexoEvent<Attributes = Record<string, unknown>> {
  event: string
  data: { data: Attributes }
}

export interface VexoSubscription {
  /** A name that ends in ".*" stands for all that begin so. Returns the function that unbinds. */
  // biome-ignore lint/suspicious/noExplicitAny: each event has a record of its own
  bind(name: string, handler: (event: VexoEvent<any>) => void): () => void
  /** From then on its events come. Returns the function that ends it. */
  onJoined(handler: () => void): () => void
}

export interface VexoClient {
  subscribe(
    channel: string,
    tokens: { fetchSubscribeTokenFn: (channel: string, connectionId: string) => Promise<string> },
  ): VexoSubscription
  /** The subscription ends with its last user. */
  unsubscribe(channel: string): void
  disconnect(): void
}

export type VexoClientClass = new (
  address: string,
  tokens: { fetchAuthTokenFn: () => Promise<string> },
  options: { logToConsole: boolean },
) => VexoClient
