// What can be built for the phones without Xcode and Android Studio.
import { existsSync, globSync, readFileSync } from 'node:fs'
import path from 'node:path'
import { neededSettings, requireReleaseSettings } from '../app/native/release_settings.cjs'
import { offline } from './build_app.ts'
import { appFolder, runProgram } from './programs.ts'

/** Makes `app/ios` and `app/android` anew, for a release. */
export async function generateNativeProjects(args: string[]): Promise<void> {
  const settings = path.join(appFolder, '.env.local')
  if (existsSync(settings)) process.loadEnvFile(settings)
  requireReleaseSettings(process.env)
  await runProgram('expo', ['prebuild', '--clean', '--no-install', ...args], { folder: appFolder, env: offline })
}

/** Texts by which the tools for tests would show in a bundle. */
const tracesOfTests = {
  'the stand-in’s control road': '/control/',
  'the sample pages': 'SampleRoot',
  'the sign-in for tests': 'SessionsForTests',
}

/** Compiles both release bundles to bytecode, and fails if one holds anything that is only for tests. */
export async function checkReleaseBundles(folder: string): Promise<void> {
  const platforms = ['ios', 'android']
  const settings = Object.fromEntries(neededSettings.map((name) => [name, 'kirkway.example']))
  await runProgram('expo', ['export', ...platforms.flatMap((name) => ['--platform', name]), '--output-dir', folder], {
    folder: appFolder,
    env: { ...offline, ...settings, EXPO_PUBLIC_KIRKWAY_TEST: '' },
    quiet: true,
  })
  for (const platform of platforms) {
    const files = globSync(`_expo/static/js/${platform}/*.hbc`, { cwd: folder })
    const bytecode = Buffer.concat(files.map((file) => readFileSync(path.join(folder, file))))
    if (!bytecode.includes('kirkway.example')) throw new Error(`No bytecode for ${platform} names the web domain.`)
    for (const [tool, trace] of Object.entries(tracesOfTests)) {
      if (bytecode.includes(trace)) throw new Error(`The release for ${platform} holds ${tool} ("${trace}").`)
    }
  }
}
