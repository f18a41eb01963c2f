// npm run look -- <address> [--dark] [--android] [--width 390] [--full] [--scenario name] [--out file.png]
// Builds the app, signs in, opens the address and saves its picture. With `--at <address of a running npm start>` it
// takes that one and builds nothing.
import { mkdir, mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { parseArgs } from 'node:util'
import { chromium, type Page } from '@playwright/test'
import { scenarioNamed, startStandIn } from '../stand-in/src/main.ts'
import { buildWebApp } from './build_app.ts'
import { browserLaunchOptions } from './chromium.ts'
import { phoneContext } from './phone_context.ts'
import { projectFolder } from './programs.ts'
import { ScreenWatch } from './screen_watch.ts'
import { signIn } from './sign_in.ts'

/** Some screens move for ever, such as a player. */
const longestWait = 30_000

export async function savePicture(args: string[]) {
  const { values, positionals } = parseArgs({
    args,
    allowPositionals: true,
    options: {
      dark: { type: 'boolean', default: false },
      android: { type: 'boolean', default: false },
      width: { type: 'string', default: '390' },
      full: { type: 'boolean', default: false },
      scenario: { type: 'string', default: 'signed-in' },
      out: { type: 'string' },
      /** A running `npm start`, in place of a new build. */
      at: { type: 'string' },
    },
  })
  const address = positionals[0] ?? '/'
  scenarioNamed(values.scenario)
  const folder = await mkdtemp(path.join(tmpdir(), 'kirkway-look-'))
  const running = values.at ? undefined : await buildAndServe(folder, values.scenario)
  const browser = await chromium.launch(await browserLaunchOptions())
  try {
    const phone = phoneContext({ android: values.android, dark: values.dark, width: Number(values.width) })
    const page = await (await browser.newContext({ ...phone, deviceScaleFactor: 2 })).newPage()
    page.on('console', (message) => message.type() === 'error' && console.error(`page: ${message.text()}`))
    page.on('pageerror', (error) => console.error(`page: ${error.stack ?? error.message}`))
    await openAddress(page, address, values.at ?? running?.url)
    const file = path.resolve(values.out ?? path.join(projectFolder, 'look', pictureName(address, values)))
    await mkdir(path.dirname(file), { recursive: true })
    await page.screenshot({ path: file, fullPage: values.full })
    console.log(file)
  } finally {
    await browser.close()
    await running?.close()
    await rm(folder, { recursive: true, force: true })
  }
}

async function openAddress(page: Page, address: string, origin?: string) {
  if (address.startsWith('/samples')) {
    // They show loaders, too, which never end.
    await page.goto(new URL(address, origin).href, { waitUntil: 'networkidle' })
    return
  }
  const watch = new ScreenWatch(page)
  await page.goto(new URL('/', origin).href)
  const isSignedIn = await signIn(page)
  if (!isSignedIn && address !== '/')
    throw new Error(
      `The service's scenario signs nobody in, so ${address} can't be opened. Try "--scenario signed-in".`,
    )
  if (address !== '/') await page.evaluate((path) => globalThis.kirkwayTest?.openLink(`kirkway:/${path}`), address)
  await comeToRest(page, watch)
}

/** Until the screen has shown something, and waited for nothing, for half a second: one screen may lead to the next. */
async function comeToRest(page: Page, watch: ScreenWatch) {
  const end = performance.now() + longestWait
  let calmSince = performance.now()
  while (performance.now() - calmSince < 500) {
    const { isReading, hasLoader, isBlank, hasAlert } = await watch.look()
    if (isReading || hasLoader || (isBlank && !hasAlert)) calmSince = performance.now()
    if (performance.now() > end) return console.error('The screen is still loading. This is how it looks meanwhile:')
    await page.waitForTimeout(50)
  }
}

async function buildAndServe(folder: string, scenario: string) {
  await buildWebApp(folder)
  return startStandIn({ port: 0, scenario, quiet: true, appFolder: folder })
}

function pictureName(address: string, { dark, android }: { dark: boolean; android: boolean }) {
  const name = address.replace(/[^a-z0-9]+/gi, '-').replace(/^-|-$/g, '') || 'start'
  return `${name}${android ? '-android' : ''}${dark ? '-dark' : ''}.png`
}
