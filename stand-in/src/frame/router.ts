/*
 * Collects the routes that the areas add and finds the one for a request. The constructor hands
 * each area an object with one adding function per HTTP method, and sorts the joint list once all
 * have been asked. `find` takes the first route whose host, method and words fit, so that order
 * decides between overlapping paths.
 */
import { jsonApi, Refusal } from './answers.ts'
import type { Area, Handler, RouteOptions, Routes } from './area.ts'
import type { Ask } from './ask.ts'
import { decoded } from './decoded.ts'
import type { Place } from './hosts.ts'

interface Route extends Required<RouteOptions> {
  method: string
  words: string[]
  handler: Handler
}

const forPeopleBelowGlobal = ['/global/v2/vexo_connect', '/global/v2/destroy_sessions']

/**
 * Outside the API host no token is asked for. There, paths below "/global/" need the app's own
 * token, apart from the two listed above.
 */
function usualToken(path: string, host: Required<RouteOptions>['host']): Required<RouteOptions>['token'] {
  if (host !== 'api') return 'none'
  return path.startsWith('/global/') && !forPeopleBelowGlobal.includes(path) ? 'app' : 'session'
}

const wordsOf = (path: string): string[] => path.split('/').filter(Boolean)

export class Router {
  #routes: Route[] = []

  constructor(areas: Area[]) {
    for (const { routes } of areas) routes?.(this.#collector())
    // Fixed words win over open ones, so that "/people/v2/me" is not taken for the person "me".
    this.#routes.sort((a, b) => openness(a).localeCompare(openness(b)))
  }

  find(method: string, path: string, { kind }: Place): { route: Route; params: Record<string, string> } | undefined {
    const words = wordsOf(path)
    for (const route of this.#routes) {
      // A plain host also serves what belongs to other hosts, except the routes of church hosts.
      const here = route.host === 'any' || route.host === kind || (kind === 'plain' && route.host !== 'church')
      const params = here && route.method === method ? match(route.words, words) : undefined
      if (params) return { route, params }
    }
    return undefined
  }

  #collector(): Routes {
    const add =
      (method: string) =>
      (path: string, handler: Handler, { host = 'api', token = usualToken(path, host) }: RouteOptions = {}) => {
        this.#routes.push({ method, words: wordsOf(path), handler, host, token })
      }
    return {
      get: add('GET'),
      post: add('POST'),
      patch: add('PATCH'),
      put: add('PUT'),
      delete: add('DELETE'),
      subscribeTokens: (path, mayJoin) => add('POST')(path, (ask) => subscribeToken(ask, mayJoin(ask))),
    }
  }
}

/**
 * One digit for each word: "/people/v2/me" gives "111" and "/people/v2/:id" gives "112", so the
 * first is tried earlier. Sorting is stable, so routes with equal digits stay in the order in
 * which they were added.
 */
const openness = ({ words }: Route): string =>
  words.map((word) => (word === '*' ? '3' : word.startsWith(':') ? '2' : '1')).join('')

function match(pattern: string[], words: string[]): Record<string, string> | undefined {
  const open = pattern.at(-1) === '*'
  if (open ? words.length < pattern.length - 1 : words.length !== pattern.length) return undefined
  const params: Record<string, string> = {}
  for (const [index, expected] of pattern.entries()) {
    const word = words[index] ?? ''
    if (expected === '*') return params
    if (expected.startsWith(':')) params[expected.slice(1)] = decoded(word)
    else if (expected !== word) return undefined
  }
  return params
}

/** Several channels in one request are joined by commas and share one token. */
function subscribeToken(ask: Ask, allowed: string[]) {
  const { channel, connection_id, cid } = ask.input.attributes
  const channels = String(channel ?? '').split(',')
  const connection = String(connection_id ?? cid ?? '')
  if (!channel || !connection) throw new Refusal(422, 'channel and connection_id are needed')
  // An allowed name also opens what follows it after a dot: "a.b" lets in "a.b.c", but not "a.bc".
  const mayJoin = (name: string) => allowed.some((one) => name === one || name.startsWith(`${one}.`))
  if (!channels.every(mayJoin)) throw new Refusal(403, 'This channel is not open to you', 'channel')
  // The token is tied to this connection; Vexo compares both when the client subscribes.
  const id = ask.world.vexo.issueSubscribeToken(channels, connection)
  return jsonApi({ data: { type: 'VexoSubscribeToken', id, attributes: {} } }, 201)
}
