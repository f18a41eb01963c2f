import { defineConfig } from '@playwright/test'
import { browserLaunchOptions } from '../scripts/chromium.ts'
import { phoneContext } from '../scripts/phone_context.ts'

export default defineConfig({
  testDir: '.',
  testMatch: '**/*.journey.ts',
  outputDir: '../node_modules/.cache/journeys',
  globalSetup: './build_app.ts',
  fullyParallel: true,
  workers: 4,
  timeout: 30_000,
  reporter: [['list']],
  use: {
    ...phoneContext({}),
    launchOptions: await browserLaunchOptions(),
    trace: 'retain-on-failure',
  },
})
