/**
 * The wire protocols of the two live services. Both speak JSON texts over a websocket.
 *
 * Vexo, at the address that the app boot names (`vexo_websocket_url`):
 *   1. The client opens the socket and sends `connect` with a connect token.
 *   2. The service answers `connected` with the connection's id, or `refused` and closes.
 *   3. The client asks for a subscribe token for the channel and this connection id and sends `subscribe`;
 *      the answer is `subscribed` or `subscription_refused`.
 *   4. Each event of a subscribed channel arrives as `event`, until the client sends `unsubscribe`.
 * A client whose socket closes connects again with a new connect token, gets a new connection id and
 * subscribes again with new tokens: nothing that happened meanwhile is repeated.
 *
 * Push stream, at `/push-stream` of its host: the channels stand in the address, and nothing is sent by the client.
 *   /push-stream?channels=<name>,<name>&seconds_back=5   begins with what was announced in the last 5 seconds
 *   /push-stream?channels=<name>,<name>&after=<id>       begins behind the announcement with that id
 * Every text is one `PushStreamFrame`; `message` is what the app's message callback gets.
 */
export type VexoClientMessage =
  | { type: 'connect'; token: string }
  | { type: 'subscribe'; channel: string; token: string }
  | { type: 'unsubscribe'; channel: string }

export type VexoServiceMessage =
  | { type: 'connected'; connection_id: string }
  | { type: 'refused'; reason: string }
  | { type: 'subscribed'; channel: string }
  | { type: 'subscription_refused'; channel: string; reason: string }
  /** `data` is a document, or JSON text of one. */
  | { type: 'event'; channel: string; event: string; data: unknown }

export interface PushStreamFrame {
  id: number
  channel: string
  message: {
    /** Six parts: area, "kirkway", "v2", "events", model, and "created", "updated" or "destroyed". */
    meta: { routing_key: string }
    data: unknown
  }
}
