// What every journey starts with: a service of its own in the state that it names, and the app open on it.
import '../stand-in/src/localhost_names.ts'
import { test as base } from '@playwright/test'
import { type StandIn, startStandIn } from '../stand-in/src/main.ts'
import { builtApp } from './built_app.ts'

interface JourneyFixtures {
  /** The named starting state of the service. */
  scenario: string
  service: StandIn
}

export const test = base.extend<JourneyFixtures>({
  scenario: ['signed-in', { option: true }],
  service: async ({ scenario }, use) => {
    const service = await startStandIn({ port: 0, scenario, quiet: true, appFolder: builtApp })
    await use(service)
    await service.close()
  },
  baseURL: async ({ service }, use) => use(service.url),
})

export { expect } from '@playwright/test'
