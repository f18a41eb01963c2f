import type { Answer } from './answers.ts'
import type { Ask } from './ask.ts'
import type { RecordType } from './record_types.ts'
import type { World } from './world.ts'

/** Without an answer the client gets a 204. */
export type Handler = (ask: Ask) => Answer | undefined | Promise<Answer | undefined>

export interface RouteOptions {
  /** Which hosts answer it: the API's, without a word about it. */
  host?: 'api' | 'web' | 'church' | 'any'
  /**
   * Who may ask. Without a word about it: the app itself below "/global/", whoever has a session (guests too)
   * elsewhere on the API, and everybody on other hosts.
   */
  token?: 'app' | 'session' | 'person' | 'none'
}

type AddRoute = (path: string, handler: Handler, options?: RouteOptions) => void

/** A path may leave words open (":id", read from `ask.params`); "*" at its end stands for anything. */
export type Routes = Record<'get' | 'post' | 'patch' | 'put' | 'delete', AddRoute> & {
  /** Hands out the tokens with which a client joins channels of Vexo that begin with one of these names. */
  subscribeTokens: (path: string, mayJoin: (ask: Ask) => string[]) => void
}

/** A starting state that tests and commands name. */
export interface Scenario {
  about: string
  /** The people whose sessions the app begins with, the current one first. */
  signedIn?: string[]
  /** The church that is looked at as a guest. */
  guestOf?: string
  /** What it has on top of the living churches. */
  adds?: (world: World) => void
  /** What it has in place of them. */
  build?: (world: World) => void
}

/** One part of the service. Give it a line in `areas/index.ts`. */
export interface Area {
  types?: Record<string, RecordType>
  routes?: (on: Routes) => void
  /** What the well-known churches have of it in every scenario that shows a living church. */
  samples?: (world: World) => void
  /** The areas whose samples its own build on. The churches and the cast always come first. */
  after?: Area[]
  scenarios?: Record<string, Scenario>
  /**
   * Further operations of `service.control`, each with at most one argument that JSON can carry. They keep their
   * types where the area is written `{ … } satisfies Area`.
   */
  controls?: (world: World) => object
}
