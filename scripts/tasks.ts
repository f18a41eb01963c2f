// The project's commands: npm start, dev, test, check, fix, look, bench and release all end here.
import { globSync } from 'node:fs'
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { buildWebApp, forStandIn } from './build_app.ts'
import { checkImports } from './lint/imports.ts'
import { checkWrites } from './lint/writes.ts'
import { checkReleaseBundles, generateNativeProjects } from './phone_builds.ts'
import { appFolder, projectFolder, runProgram } from './programs.ts'
import { requireFreePort, servicePort } from './service_port.ts'

async function step(name: string, work: () => Promise<void>) {
  const start = performance.now()
  console.log(`\n▸ ${name}`)
  await work()
  console.log(`  ${name}: ${((performance.now() - start) / 1000).toFixed(1)} s`)
}

async function check() {
  await step('Format and lint', () => runProgram('biome', ['check', '--error-on-warnings']))
  await step('Who imports whom', () => checkImports(projectFolder))
  await step('Who writes past the frame', () => checkWrites(appFolder))
  await step('Types', () => runProgram('tsc', ['-p', '.']))
  await step('Types of the browser build', () => runProgram('tsc', ['-p', 'tsconfig.web.json']))
}

async function inTemporaryFolder(work: (folder: string) => Promise<void>) {
  const folder = await mkdtemp(path.join(tmpdir(), 'kirkway-'))
  try {
    await work(folder)
  } finally {
    await rm(folder, { recursive: true, force: true })
  }
}

/**
 * With words, only the tests and journeys whose path holds one of them. Options come after the words, and are for the
 * journeys.
 */
async function test(args: string[]) {
  const firstOption = args.findIndex((arg) => arg.startsWith('-'))
  const words = firstOption < 0 ? args : args.slice(0, firstOption)
  const isPartial = words.length > 0
  const journeys = ['test', '--config', 'e2e/playwright.config.ts', ...args]
  await check()
  await step('Unit tests', () => runProgram('jest', isPartial ? ['--passWithNoTests', ...words] : []))
  if (!isPartial) await step('Phone bundles', () => inTemporaryFolder(checkReleaseBundles))
  if (hasJourneys(words)) await step('Journeys in a browser', () => runProgram('playwright', journeys))
}

function hasJourneys(words: string[]) {
  const journeys = globSync('e2e/**/*.journey.ts', { cwd: projectFolder })
  return words.length === 0 || journeys.some((file) => words.some((word) => file.includes(word)))
}

async function start(args: string[]) {
  // Before the build: the service itself would tell of a mistake only after it.
  const { readArguments } = await import('../stand-in/src/main.ts')
  readArguments(args)
  const port = await requireFreePort(servicePort())
  const folder = path.join(appFolder, 'dist')
  console.log('Building the app (the first time takes about half a minute) …')
  await buildWebApp(folder)
  await runProgram('node', ['stand-in/src/main.ts', '--port', String(port), '--app', folder, ...args])
}

async function dev(args: string[]) {
  const port = await requireFreePort(servicePort())
  const service = runProgram('node', ['--watch', 'stand-in/src/main.ts', '--port', String(port), ...args])
  const app = runProgram('expo', ['start', '--web'], {
    folder: appFolder,
    env: {
      ...forStandIn,
      EXPO_NO_TELEMETRY: '1',
      EXPO_PUBLIC_KIRKWAY_TEST: '1',
      EXPO_PUBLIC_STAND_IN_PORT: String(port),
    },
  })
  console.log('Open http://kirkway.localhost:8081/?sign-in as soon as the bundler waits there.')
  await Promise.race([service, app])
}

async function look(args: string[]) {
  const { savePicture } = await import('./look.ts')
  await savePicture(args)
}

async function bench(args: string[]) {
  const { measure } = await import('./bench/index.ts')
  await inTemporaryFolder((folder) => measure(folder, args))
}

const commands: Record<string, (args: string[]) => Promise<void>> = {
  start,
  dev,
  test,
  check,
  fix: () => runProgram('biome', ['check', '--write']),
  look,
  bench,
  release: generateNativeProjects,
}

const [name = '', ...args] = process.argv.slice(2)
const command = commands[name]
if (!command) {
  console.error(`There is no command "${name}". There are: ${Object.keys(commands).join(', ')}.`)
  process.exit(1)
}
try {
  await command(args)
  process.exit(0)
} catch (error) {
  console.error(`\n${error instanceof Error ? error.message : error}`)
  process.exit(1)
}
