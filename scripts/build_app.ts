// Builds the app for a browser with Expo.
import { appFolder, runProgram } from './programs.ts'

export const offline = { CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' }

/** What is built here talks to the stand-in, whatever release `app/.env.local` is for. */
export const forStandIn = { EXPO_NO_DOTENV: '1' }

/** The web build of the app, or of another project. Without `forTests` it lacks test object and sample pages. */
export function buildWebApp(folder: string, { project = appFolder, forTests = true } = {}): Promise<void> {
  return runProgram('expo', ['export', '--platform', 'web', '--output-dir', folder], {
    folder: project,
    env: { ...offline, ...forStandIn, EXPO_PUBLIC_KIRKWAY_TEST: forTests ? '1' : '' },
    quiet: true,
  })
}
