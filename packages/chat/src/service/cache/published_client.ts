import type { Session } from '../../host/session'
import type { ApiClient } from '../requests/api_client'

let published: { session: Session; apiClient: ApiClient } | undefined

export function publishClient(newest: typeof published): void {
  published = newest
}

export const publishedEnvironment = (): string | undefined => published?.session.env

function newest() {
  if (!published) throw new Error('No token present')
  return published
}

/** For whatever outlives a drawing, a read's next try above all: by then the token may be a fresh one. */
export const newestApiClient = (): ApiClient => newest().apiClient

export const newestSession = (): Session => newest().session
