type Headers = Record<string, string>

/** Pages of every origin may ask, with cookies, and read what the app needs. */
export const openTo = ({ origin }: Headers): Headers =>
  origin
    ? {
        'access-control-allow-origin': origin,
        'access-control-allow-credentials': 'true',
        'access-control-expose-headers': 'Retry-After, content-disposition',
        vary: 'Origin',
      }
    : {}

export const preflightAnswer = (headers: Headers): Headers => ({
  ...openTo(headers),
  'access-control-allow-methods': 'GET, HEAD, POST, PUT, PATCH, DELETE',
  'access-control-allow-headers': headers['access-control-request-headers'] ?? '',
  'access-control-allow-private-network': 'true',
  'access-control-max-age': '600',
})
