/*
 * Starts one HTTP server that answers for three network environments, each with a world and a
 * control of its own. Clock, mailbox, disturbances and request log are shared by all of them.
 * `restart` brings this shared state and every world back to a scenario; it runs once before the
 * server listens and again whenever a control calls for it. The caller gets the development
 * environment directly and the others under `environments`.
 */
import type { AddressInfo } from 'node:net'
import { localDomains } from 'service-contract'
import { areas, recordTypes } from './all_areas.ts'
import { type Control, makeControl } from './control/control.ts'
import { controlAnswer } from './control/control_road.ts'
import { Disturbances } from './control/disturbances.ts'
import { RequestLog } from './control/request_log.ts'
import { Clock } from './frame/clock.ts'
import { type Environment, environments } from './frame/hosts.ts'
import { Mailbox } from './frame/mailbox.ts'
import type { RecordStore } from './frame/record_store.ts'
import { Router } from './frame/router.ts'
import { makeServer } from './frame/server.ts'
import { Tokens } from './frame/tokens.ts'
import { World } from './frame/world.ts'
import { buildScenario, scenarioNamed } from './samples/scenarios.ts'

export interface StandInOptions {
  /** 0, or none: any free one. */
  port?: number
  scenario?: string
  /** The instant at which the service's clock begins, and around which the samples lie: the present, without one. */
  now?: string | undefined
  /** Print nothing. */
  quiet?: boolean
  /** The app's web build, served on the web domain. */
  appFolder?: string
}

export interface StandIn {
  port: number
  /** Where the app is served: the web domain of the development environment. */
  url: string
  /** The records of the development environment. */
  store: RecordStore
  control: Control
  /** All three network environments. */
  environments: Record<Environment, { world: World; control: Control }>
  close: () => Promise<void>
}

const perEnvironment = <T>(make: (environment: Environment) => T): Record<Environment, T> =>
  Object.fromEntries(environments.map((environment) => [environment, make(environment)])) as Record<Environment, T>

export async function startStandIn({
  port = 0,
  scenario = 'rich',
  now,
  quiet = false,
  appFolder,
}: StandInOptions = {}): Promise<StandIn> {
  const print = quiet ? () => {} : (line: string) => console.log(line)
  const clock = new Clock()
  const mailbox = new Mailbox(print)
  const disturbances = new Disturbances()
  const log = new RequestLog()
  // Every environment but development uses this one object, so those worlds have their tokens in
  // common.
  const release = new Tokens('release', clock)
  const worlds = perEnvironment(
    (environment) =>
      new World({
        environment,
        types: recordTypes,
        clock,
        mailbox,
        tokens: environment === 'development' ? new Tokens('development', clock) : release,
      }),
  )

  let current = scenario
  const restart = (name: string) => {
    // An unknown name throws here, before anything is cleared, so the running scenario stays
    // whole.
    const chosen = scenarioNamed(name)
    current = name
    clock.reset()
    // The clock is set before the worlds are built, since the samples lie around its instant.
    if (now) clock.moveTo(new Date(now))
    mailbox.reset()
    disturbances.settle()
    log.clear()
    for (const world of Object.values(worlds)) {
      world.store.clear()
      world.tokens.reset()
      world.pushStream.reset()
      buildScenario(world, chosen)
    }
  }
  restart(scenario)

  const controls = perEnvironment((environment) =>
    makeControl({
      world: worlds[environment],
      disturbances,
      log,
      restart,
      currentScenario: () => current,
      // A function, because `server` is made further down and has no port until it listens.
      // Calling it earlier would throw.
      port: () => (server.address() as AddressInfo).port,
    }),
  )
  const server = makeServer({
    worlds,
    router: new Router(areas),
    disturbances,
    log,
    appFolder,
    print,
    control: async (ask) => controlAnswer(ask, controls[ask.place.environment]),
  })
  // Only this machine gets in: the control road is open to whoever reaches it.
  await new Promise<void>((resolve, reject) => {
    // A port that is already taken is reported as an event; this turns it into a rejected start.
    server.once('error', reject)
    server.listen(port, '127.0.0.1', resolve)
  })
  // Read back from the server, because a requested port of 0 stands for whichever one the system
  // chose.
  const { port: taken } = server.address() as AddressInfo

  return {
    port: taken,
    url: `http://${localDomains.development}:${taken}`,
    store: worlds.development.store,
    control: controls.development,
    environments: perEnvironment((environment) => ({ world: worlds[environment], control: controls[environment] })),
    close: async () => {
      // Whatever is still held up or listening is let go first. `server.close` calls back only
      // once the connections have ended, so they are cut before it; an open one could otherwise
      // keep it waiting.
      disturbances.settle()
      for (const control of Object.values(controls)) control.dropListeners()
      server.closeAllConnections()
      await new Promise((resolve) => server.close(resolve))
    },
  }
}
