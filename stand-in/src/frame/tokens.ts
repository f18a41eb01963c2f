import { randomBytes } from 'node:crypto'
import { localClients, type RefusalReason, refreshRefusals, tokenPrefixes } from 'service-contract'
import type { Clock } from './clock.ts'

type ClientName = keyof typeof localClients
export type TokenKind = 'app' | 'person' | 'guest' | 'impersonation' | 'refresh'

export interface Token {
  text: string
  kind: TokenKind
  church: string
  /** Empty for the app's own tokens and for guests. */
  person: string
  /** Unix seconds. */
  issuedAt: number
  lifetime: number
  /** Set when the token was ended before its time. */
  ended?: RefusalReason
}

type Holder = Partial<Pick<Token, 'church' | 'person' | 'lifetime'>>

const hour = 3600
const day = 24 * hour
const lifetimes: Record<TokenKind, number> = {
  app: 2 * hour,
  person: 2 * hour,
  guest: 2 * hour,
  impersonation: hour,
  refresh: 90 * day,
}
const prefixes: Partial<Record<TokenKind, string>> = tokenPrefixes

type RefreshRefusal = { error: string; error_description: string }

/**
 * The tokens of one OAuth client. A token tells what it is by its own text, so that people stay signed in when the
 * service is started again; only what was ended early is remembered here.
 */
export class Tokens {
  readonly client: (typeof localClients)[ClientName]
  #name: ClientName
  #clock: Clock
  #seen = new Map<string, Token>()
  #spent = new Set<string>()

  constructor(client: ClientName, clock: Clock) {
    this.client = localClients[client]
    this.#name = client
    this.#clock = clock
  }

  get #now(): number {
    return Math.floor(this.#clock.now().getTime() / 1000)
  }

  issue(kind: TokenKind, { church = '', person = '', lifetime = lifetimes[kind] }: Holder = {}): Token {
    const content = [this.#name, kind, church, person, this.#now, lifetime, randomBytes(9).toString('base64url')]
    const text = (prefixes[kind] ?? '') + Buffer.from(JSON.stringify(content)).toString('base64url')
    const token = { text, kind, church, person, issuedAt: this.#now, lifetime }
    this.#seen.set(text, token)
    return token
  }

  /** The token, or why it is refused. */
  check(text: string): Token | RefusalReason {
    const token = this.#seen.get(text) ?? this.#read(text)
    if (!token || token.kind === 'refresh') return 'expired'
    if (token.ended) return token.ended
    return token.issuedAt + token.lifetime <= this.#now ? 'expired' : token
  }

  /** Spends a refresh token: whoever comes with it again is refused. */
  refresh(text: string, personExists: (id: string) => boolean): Token | RefreshRefusal {
    const token = this.#seen.get(text) ?? this.#read(text)
    if (token?.kind !== 'refresh' || token.ended === 'revoked' || this.#spent.has(text)) {
      return refreshRefusals.revoked
    }
    if (token.ended === 'personGone' || !personExists(token.person)) return refreshRefusals.personGone
    if (token.issuedAt + token.lifetime < this.#now) {
      return { error: 'invalid_grant', error_description: 'The refresh token has not been used for 90 days.' }
    }
    this.#spent.add(text)
    return this.issue('person', { church: token.church, person: token.person })
  }

  /** Ends all tokens that match; an expired person's token can still be refreshed. Returns how many there were. */
  end(reason: RefusalReason, which: Partial<Pick<Token, 'text' | 'kind' | 'church' | 'person'>> = {}): number {
    const wanted = Object.entries(which)
    const matching = [...this.#seen.values()].filter(
      (token) =>
        (token.kind !== 'refresh' || reason === 'revoked' || reason === 'personGone') &&
        wanted.every(([name, value]) => token[name as keyof Token] === value),
    )
    for (const token of matching) token.ended = reason
    return matching.length
  }

  reset(): void {
    this.#seen.clear()
    this.#spent.clear()
  }

  #read(text: string): Token | undefined {
    try {
      const prefix = Object.values(tokenPrefixes).find((one) => text.startsWith(one)) ?? ''
      const content = JSON.parse(Buffer.from(text.slice(prefix.length), 'base64url').toString()) as unknown[]
      const [client, kind, church, person, issuedAt, lifetime] = content
      if (client !== this.#name || !Object.hasOwn(lifetimes, String(kind))) return undefined
      const token = { text, kind, church, person, issuedAt, lifetime } as Token
      this.#seen.set(text, token)
      return token
    } catch {
      return undefined
    }
  }
}

const iso = (seconds: number): string => new Date(seconds * 1000).toISOString()

/** The answer of the OAuth endpoint. */
export const oauthAnswer = ({ text, issuedAt, lifetime }: Token, refreshToken?: Token) => ({
  access_token: text,
  token_type: 'Bearer',
  expires_in: lifetime,
  ...(refreshToken && { refresh_token: refreshToken.text }),
  scope: 'kirkway',
  created_at: issuedAt,
})

/** The document that signing in answers. */
export const tokenDocument = ({ text, kind, person, issuedAt, lifetime }: Token, refreshToken?: Token) => ({
  data: {
    type: kind === 'guest' ? 'OrganizationToken' : 'PersonToken',
    id: text.slice(-16),
    attributes: {
      token: text,
      created_at: iso(issuedAt),
      expires_at: iso(issuedAt + lifetime),
      ...(refreshToken && { refresh_token: refreshToken.text }),
    },
    relationships: person ? { person: { data: { type: 'Person', id: person } } } : {},
  },
})
