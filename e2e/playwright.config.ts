import { defineConfig } from '@playwright/test'
import { browserLaunchOptions } from '../scripts/chromium.ts'
import { phoneContext } from '../scripts/phone_context.ts'

// A folder for each run, so that runs side by side don't clear each other's traces.
process.env.KIRKWAY_JOURNEY_TRACES ??= `../node_modules/.cache/journeys/${process.pid}`

export default defineConfig({
  testDir: '.',
  testMatch: '**/*.journey.ts',
  outputDir: process.env.KIRKWAY_JOURNEY_TRACES,
  globalSetup: './build_app.ts',
  fullyParallel: true,
  workers: Number(process.env.KIRKWAY_WORKERS ?? 6),
  // Generous, for a machine with other things to do: a journey that passes takes seconds.
  timeout: 150_000,
  expect: { timeout: 25_000 },
  reporter: [['list']],
  use: {
    // A text that has changed ends its journey with a name, long before the journey's own time is up.
    actionTimeout: 25_000,
    ...phoneContext({}),
    timezoneId: 'America/Chicago',
    launchOptions: await browserLaunchOptions(),
    // A trace films every journey and doubles its cost: ask for one with `npm test -- <words> --trace on`.
    // It lies in the folder above.
    screenshot: 'only-on-failure',
  },
})
