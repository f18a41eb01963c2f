// Builds the app's bundles with Expo.
import { appFolder, runProgram } from './programs.ts'

const offline = { CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' }

/** The web build of the app, or of another project. Without `forTests` it lacks test object and sample pages. */
export function buildWebApp(folder: string, { project = appFolder, forTests = true } = {}): Promise<void> {
  return runProgram('expo', ['export', '--platform', 'web', '--output-dir', folder], {
    folder: project,
    env: { ...offline, EXPO_PUBLIC_KIRKWAY_TEST: forTests ? '1' : '' },
    quiet: true,
  })
}

/** Both phone bundles, unminified: enough to find an import that only the browser knows. */
export function buildPhoneBundles(folder: string): Promise<void> {
  const args = ['export', '--platform', 'ios', '--platform', 'android', '--no-bytecode', '--no-minify']
  return runProgram('expo', [...args, '--output-dir', folder], { folder: appFolder, env: offline, quiet: true })
}
