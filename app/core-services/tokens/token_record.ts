import { tokenPrefixes } from 'service-contract'

/** A bearer token and what the service tells about it, as stored. */
export interface TokenRecord {
  /** Absent on records that come straight from the OAuth endpoint. */
  type?: string
  access_token: string
  /** Unix seconds. */
  created_at: number
  /** Seconds from `created_at` on. */
  expires_in: number
  person?: { type: string; id: string }
  refresh_token?: string
  /** Of guest tokens: the church that gives the next one. */
  subdomain?: string
}

export function isTokenRecord(value: unknown): value is TokenRecord {
  const token = (value as Partial<TokenRecord> | null | undefined)?.access_token
  return typeof token === 'string' && token !== ''
}

/** What the current token lets its holder be. */
export type TokenKind = 'access' | 'guest' | 'impersonation'

export function kindOfToken({ access_token }: TokenRecord): TokenKind {
  if (access_token.startsWith(tokenPrefixes.guest)) return 'guest'
  return access_token.startsWith(tokenPrefixes.impersonation) ? 'impersonation' : 'access'
}

export const GUEST_STORAGE_ID = 'session_guest'

/** The key of a session's token in the secure storage, and of its saved session in the ordinary one. */
export function storageIdOf(organizationId: string | null | undefined, personId: string | null | undefined): string {
  return personId ? `session_${organizationId}_${personId}` : GUEST_STORAGE_ID
}

const now = () => Math.floor(Date.now() / 1000)

/** The clocks of phone and service may differ by this many seconds. */
const CLOCK_SKEW = 300

export const secondsUntilExpiration = ({ created_at, expires_in }: TokenRecord, skew = CLOCK_SKEW) =>
  created_at + expires_in - skew - now()

export const isExpired = (token: TokenRecord, skew = CLOCK_SKEW) => secondsUntilExpiration(token, skew) <= 0

export const tokenAgeInSeconds = ({ created_at }: TokenRecord) => now() - created_at

/** Logs hold no more of a token than this. */
export const lastSix = (token: string | undefined) => token?.slice(-6)

export const fingerprintsOf = ({ access_token, refresh_token, created_at }: TokenRecord) => ({
  access_token: lastSix(access_token),
  refresh_token: lastSix(refresh_token),
  created_at,
})

/** What signing in answers. */
interface TokenDocument {
  data: {
    type: string
    attributes: {
      token: string
      created_at: string
      expires_in?: number
      expires_at?: string
      refresh_token?: string
    }
    relationships?: { person?: { data: { type: string; id: string } } }
  }
}

const unixSeconds = (time: string | undefined) => Math.floor(Date.parse(time ?? '') / 1000)

export function formatTokenResponse({ data }: TokenDocument): TokenRecord {
  const { token, created_at, expires_in, expires_at, refresh_token } = data.attributes
  const person = data.relationships?.person?.data
  const createdAt = unixSeconds(created_at)
  return {
    type: data.type,
    access_token: token,
    created_at: createdAt,
    expires_in: expires_in ?? unixSeconds(expires_at) - createdAt,
    ...(person && { person }),
    ...(refresh_token && { refresh_token }),
  }
}
