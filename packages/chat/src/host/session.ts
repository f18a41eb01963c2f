import type { Optional } from 'brindo/primitives'

export interface ChatToken {
  access_token: string
}

/** For whoever holds a token that the service has refused. None when there is no other one for the same person. */
export type NextToken = () => Promise<ChatToken | undefined>

/** Which network environment the chat speaks to, and as whom. */
export class Session {
  readonly env: string
  readonly token: ChatToken | undefined
  readonly type: string

  constructor({ env = 'production', token, type }: Optional<{ env: string; token: ChatToken; type: string }> = {}) {
    this.env = env
    this.token = token
    this.type = type || 'OAuth'
  }

  static hydrate(text: string): Session {
    try {
      return new Session({ ...JSON.parse(text) })
    } catch {
      return new Session()
    }
  }

  get isAuthenticated(): boolean {
    return Boolean(this.token)
  }

  get isKirkwayToken(): boolean {
    return this.type === 'KirkwayOauth'
  }

  /** Holds the token: never for a log or a cache key. */
  toString(): string {
    return JSON.stringify({ env: this.env, token: this.token })
  }
}
