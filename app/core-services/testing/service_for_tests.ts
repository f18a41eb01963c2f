import 'stand-in/src/localhost_names.ts'
import { setImmediate as nextTurn } from 'node:timers/promises'
import { createElement } from 'react'
import { type StandIn, startStandIn } from 'stand-in/src/stand_in.ts'
import { createRoot } from 'test-renderer'
import { AuthMountableRef } from '../session/token_facade'
import { sessionTokenRef } from '../tokens/session_token_ref'
import { storageIdOf, type TokenRecord } from '../tokens/token_record'
import { tokenStore } from '../tokens/token_store'

/** Starts the stand-in service and points the app's addresses at it, as if the page had come from there. */
export async function startServiceForTests(scenario = 'signed-in'): Promise<StandIn> {
  const service = await startStandIn({ quiet: true, scenario })
  Object.assign(globalThis, { location: { port: String(service.port) } })
  return service
}

/** What the screen tree does for requests: they are signed from now on. */
export async function mountTokens(): Promise<void> {
  createRoot().render(createElement(AuthMountableRef))
  while (!sessionTokenRef.current) await nextTurn()
}

/** Signs a sample person in, without the screens for it. */
export async function signInForTests(
  service: StandIn,
  person: string,
  changes: Partial<TokenRecord> = {},
): Promise<TokenRecord> {
  const { token, organization } = service.control.signIn({ person })
  const record = { ...token, ...changes } as TokenRecord
  await tokenStore.setAuth('access', record, storageIdOf(organization?.id, person))
  return record
}

/**
 * For all tests of a file: the service, to which the app's requests go signed. Each test begins with `person` signed in
 * and with the scenario's own records; without one, the tests follow each other.
 */
export function serviceForTests(person?: string): StandIn {
  const service = {} as StandIn
  beforeAll(async () => {
    Object.assign(service, await startServiceForTests())
    await mountTokens()
  })
  beforeEach(async () => {
    if (!person) return
    service.control.reset()
    await signInForTests(service, person)
  })
  afterAll(() => service.close())
  return service
}
