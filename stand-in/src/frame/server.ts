/*
 * Turns HTTP requests into answers and passes WebSocket upgrades to the live services. A request
 * is read whole into an `Ask` that carries the world of its host. Preflights and "/control/" are
 * answered at once; the rest is logged and goes through `disturbances`, which gets the real work
 * as a callback. That work looks for a route, then an app file, and ends in a 404. Handlers refuse
 * by throwing a `Refusal`, which `guarded` turns into an answer.
 */
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http'
import { refusalHints } from 'service-contract'
import { type WebSocket, WebSocketServer } from 'ws'
import type { Disturbances } from '../control/disturbances.ts'
import type { RequestLog } from '../control/request_log.ts'
import { type Answer, html, jsonApi, nothing, Refusal, refusalBody } from './answers.ts'
import { appFile } from './app_files.ts'
import type { RouteOptions } from './area.ts'
import { Ask } from './ask.ts'
import { openTo, preflightAnswer } from './cross_origin.ts'
import { type Environment, placeOf } from './hosts.ts'
import type { Router } from './router.ts'
import type { World } from './world.ts'

interface ServerParts {
  worlds: Record<Environment, World>
  router: Router
  disturbances: Disturbances
  log: RequestLog
  appFolder?: string | undefined
  print: (line: string) => void
  /** Answers what begins with "/control/". */
  control: (ask: Ask) => Promise<Answer>
}

/**
 * The server is returned before it listens; the caller has to start it.
 */
export function makeServer(parts: ServerParts): Server {
  const server = createServer((request, response) => {
    // Errors land here when they arise outside `guarded`, for instance while the body is read. The
    // connection is then cut without an answer.
    serve(request, response, parts).catch((error) => {
      console.error(error)
      response.destroy()
    })
  })
  joinLiveServices(server, parts)
  return server
}

async function serve(request: IncomingMessage, response: ServerResponse, parts: ServerParts): Promise<void> {
  const ask = await askFrom(request, parts)
  if (ask.method === 'OPTIONS') return send(response, { status: 204, headers: preflightAnswer(ask.headers), body: '' })
  // Control calls are neither logged nor disturbed, so they get through while other requests are
  // made to fail.
  if (ask.url.pathname.startsWith('/control/')) return send(response, await guarded(() => parts.control(ask)), ask)

  // The entry is made before the work starts and gets its status afterwards. If the connection is
  // cut instead, no status is set here.
  const received = parts.log.add(ask)
  const { pathname } = ask.url
  // `guarded` sits inside, so a refusal reaches `disturbances` as an ordinary answer and not as an
  // exception.
  const answer = await parts.disturbances.answer(ask.method, pathname, () => guarded(() => answerTo(ask, parts)))
  if (!answer) {
    response.destroy()
    return
  }
  received.status = answer.status
  send(response, answer, ask)
}

async function askFrom(request: IncomingMessage, { worlds }: ServerParts): Promise<Ask> {
  const chunks: Buffer[] = []
  for await (const chunk of request) chunks.push(chunk)
  const { host = 'localhost' } = request.headers
  const place = placeOf(host)
  const headers = Object.entries(request.headers).map(([name, value]) => [name, String(value)])
  // HEAD is handled as GET, so routes needn't know it; Node leaves out the body when it responds
  // to a HEAD request.
  return new Ask({
    method: request.method === 'HEAD' ? 'GET' : (request.method ?? 'GET'),
    url: addressOf(request, host),
    headers: Object.fromEntries(headers),
    body: Buffer.concat(chunks),
    place,
    world: worlds[place.environment],
  })
}

// Joined as text: an address that begins with "//" would otherwise name another host.
const addressOf = ({ url = '/' }: IncomingMessage, host: string): URL => new URL(`http://${host}${url}`)

async function guarded(work: () => Promise<Answer>): Promise<Answer> {
  try {
    // The `await` is needed: a promise returned without it would reject outside this `try`, and
    // the `catch` would miss it.
    return await work()
  } catch (error) {
    if (error instanceof Refusal) return error.answer
    console.error(error)
    return jsonApi(refusalBody(500, error instanceof Error ? error.message : String(error)), 500)
  }
}

async function answerTo(ask: Ask, { router, appFolder, print }: ServerParts): Promise<Answer> {
  const { pathname } = ask.url
  const found = router.find(ask.method, pathname, ask.place)
  if (found) {
    ask.params = found.params
    // This throws if the token doesn't fit, so the handler runs only for admitted requests and
    // finds `ask.token` set wherever one is needed.
    admit(ask, found.route.token)
    return (await found.route.handler(ask)) ?? nothing()
  }
  const { kind } = ask.place
  // Routes are tried first, so a file is looked for only where none fits.
  if (appFolder && ask.method === 'GET' && (kind === 'web' || kind === 'plain')) return appFile(appFolder, pathname)
  if (kind !== 'api') return html('There is no such page.', 404)
  print(`? ${ask.method} ${pathname} has no answer in the stand-in service yet`)
  throw new Refusal(404, `${ask.method} ${pathname} has no answer here`)
}

/** Checks the bearer token; a session's token is refused where the app's own is needed, and the other way round. */
function admit(ask: Ask, needed: Required<RouteOptions>['token']): void {
  if (needed === 'none') return
  const text = /^Bearer (.+)$/.exec(ask.headers['authorization'] ?? '')?.[1]
  if (!text) throw new Refusal(401, 'A bearer token is needed')
  const token = ask.world.tokens.check(text)
  if (typeof token === 'string') throw new Refusal(401, `The access token was refused: ${refusalHints[token]}`)
  // "session" takes every kind that `check` lets through except the app's own, guests included;
  // "person" also needs a person id in the token.
  if ((token.kind === 'app') !== (needed === 'app') || (needed === 'person' && !token.person)) {
    throw new Refusal(401, `This is not open to a token of the kind "${token.kind}": ${refusalHints.noAccess}`)
  }
  const { store } = ask
  // A token carries its church and person in its own text and can outlive their records, so the
  // store is asked on each request.
  const gone =
    needed !== 'app' &&
    (!store.find('Organization', token.church) || (token.person && !store.find('Person', token.person)))
  if (gone) throw new Refusal(401, `Whom the token stands for is gone: ${refusalHints.personGone}`)
  ask.token = token
}

// A kept connection that drops makes browsers send a POST again by themselves.
function send(response: ServerResponse, { status, headers, body }: Answer, ask?: Ask): void {
  // A 204 must not carry a length. Elsewhere bytes are counted, not characters: "é" is one
  // character but two bytes.
  const length = status === 204 ? {} : { 'content-length': Buffer.byteLength(body) }
  // Headers of the answer come after the cross-origin ones and win where both name the same.
  response.writeHead(status, { ...(ask && openTo(ask.headers)), ...headers, ...length, connection: 'close' })
  response.end(body)
}

function joinLiveServices(server: Server, { worlds, disturbances }: ServerParts): void {
  const sockets = new WebSocketServer({ noServer: true })
  server.on('upgrade', async (request, socket, head) => {
    // Set before the `await` below: a socket error without a listener would be thrown and could
    // end the process.
    socket.on('error', () => socket.destroy())
    const { host = 'localhost' } = request.headers
    const { pathname, searchParams, origin } = addressOf(request, host)
    const { vexo, pushStream } = worlds[placeOf(host).environment]
    const accept = {
      '/vexo': (client: WebSocket) => vexo.accept(client, origin),
      '/push-stream': (client: WebSocket) => pushStream.accept(client, origin, searchParams),
    }[pathname]
    // The live services have no HTTP answer of their own, so an empty one stands for success. If
    // it comes back as an error or not at all, the upgrade is turned down.
    const open = await disturbances.answer('GET', pathname, async () => nothing())
    if (accept && open && open.status < 400) sockets.handleUpgrade(request, socket, head, accept)
    else socket.destroy()
  })
}
