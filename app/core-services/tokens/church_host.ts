import { GuestTokenError } from '../requests/request_errors'
import { defaultTimeLimit, sendWithin } from '../requests/send'
import { Uri } from '../requests/uri'

/** An address on the church's own web host. Only a plain subdomain may become part of a host name. */
export function churchAddress(subdomain: string, path: string): string {
  if (!/^[a-z0-9_-]+$/.test(subdomain)) throw new GuestTokenError('Invalid subdomain format')
  return Uri.api(path).replace('://api.', `://${subdomain}.`)
}

export const normalizedSubdomain = (subdomain: string) => subdomain.trim().toLowerCase()

/** Asks the church's host for a token of whoever its cookies stand for: a guest without any. */
export const requestChurchToken = async (subdomain: string, headers: Record<string, string> = {}): Promise<Response> =>
  sendWithin(defaultTimeLimit, churchAddress(subdomain, '/sessions/tokens'), {
    method: 'POST',
    credentials: 'include',
    headers: { Accept: 'application/json', ...headers },
  })
