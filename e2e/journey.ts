// What every journey starts with: a service of its own in the state that it names, and the app open on it.
import '../stand-in/src/localhost_names.ts'
import { test as base, expect, type Page } from '@playwright/test'
import { signIn } from '../scripts/sign_in.ts'
import { type StandIn, startStandIn } from '../stand-in/src/main.ts'

interface JourneyFixtures {
  /** The named starting state of the service. */
  scenario: string
  /** The instant at which the journey begins, with its offset. The phone's zone is the option `timezoneId`. */
  now: string
  service: StandIn
  /** The page with the app at its first screen, for whoever the scenario signs in. */
  app: Page
}

export const test = base.extend<JourneyFixtures>({
  scenario: ['signed-in', { option: true }],
  // A Wednesday morning, whenever the journeys run: late in the evening "two hours ago" may be yesterday.
  now: ['2026-12-23T10:00:00-06:00', { option: true }],
  service: async ({ scenario, now }, use) => {
    const service = await startStandIn({
      port: 0,
      scenario,
      now,
      quiet: true,
      appFolder: process.env.KIRKWAY_BUILT_APP ?? '',
    })
    await use(service)
    await service.close()
  },
  baseURL: async ({ service }, use) => use(service.url),
  context: async ({ context, service }, use) => {
    await context.clock.install({ time: service.environments.development.world.clock.now() })
    await use(context)
  },
  app: async ({ page }, use) => {
    await page.goto('/')
    await signIn(page)
    await use(page)
  },
})

export { expect }

/** Waits until the route of that name is in front. */
export const expectScreen = (page: Page, name: string) =>
  expect.poll(() => page.evaluate(() => globalThis.kirkwayTest?.currentScreen?.())).toBe(name)

/** Waits until a window over the app has the focus: before, it doesn't hear the keyboard. */
export const expectWindow = (page: Page) => expect(page.getByRole('dialog').locator(':focus')).toHaveCount(1)
