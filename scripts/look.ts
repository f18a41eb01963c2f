// npm run look -- <address> [--dark] [--android] [--width 390] [--letters 100] [--full] [--scenario name] [--out file.png]
// Builds the app, signs in, opens the address and saves its picture. With `--at <address of a running npm start>` it
// takes that one and builds nothing. With `--phone ios` or `--phone android` it shows how such a phone lays it out.
import { mkdir, mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { parseArgs } from 'node:util'
import { chromium, type Page } from '@playwright/test'
import { scenarioNamed, startStandIn } from '../stand-in/src/main.ts'
import { buildWebApp } from './build_app.ts'
import { browserLaunchOptions } from './chromium.ts'
import { phoneContext } from './phone_context.ts'
import { drawAsPhone } from './phone-look/index.ts'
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
      /** The system's text size, in percent. */
      letters: { type: 'string', default: '100' },
      width: { type: 'string', default: '390' },
      full: { type: 'boolean', default: false },
      scenario: { type: 'string', default: 'signed-in' },
      out: { type: 'string' },
      phone: { type: 'string' },
      /** A running `npm start`, in place of a new build. */
      at: { type: 'string' },
    },
  })
  const address = positionals[0] ?? '/'
  scenarioNamed(values.scenario)
  const folder = await mkdtemp(path.join(tmpdir(), 'kirkway-look-'))
  const os = values.phone === 'ios' || values.phone === 'android' ? values.phone : undefined
  if (values.phone && !os) throw new Error('There are two kinds of phones: "--phone ios" and "--phone android".')
  const running = values.at || os ? undefined : await buildAndServe(folder, values.scenario)
  const browser = await chromium.launch(await browserLaunchOptions())
  try {
    const phone = phoneContext({ android: values.android, dark: values.dark, width: Number(values.width) })
    const page = await (await browser.newContext({ ...phone, deviceScaleFactor: 2 })).newPage()
    page.on('console', (message) => message.type() === 'error' && console.error(`page: ${message.text()}`))
    page.on('pageerror', (error) => console.error(`page: ${error.stack ?? error.message}`))
    const fontScale = Number(values.letters) / 100
    if (os) {
      const phone = { os, fontScale, width: Number(values.width), isDark: values.dark }
      await drawAsPhone(page, { ...phone, address, scenario: values.scenario })
    } else await openAddress(page, address, fontScale, values.at ?? running?.url)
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

async function openAddress(page: Page, address: string, fontScale: number, origin?: string) {
  if (address.startsWith('/samples')) {
    // They show loaders, too, which never end.
    await page.goto(new URL(address, origin).href, { waitUntil: 'networkidle' })
    return
  }
  const watch = new ScreenWatch(page)
  await page.goto(new URL('/', origin).href)
  const isSignedIn = await signIn(page)
  await page.evaluate((scale) => globalThis.kirkwayTest?.setFontScale(scale), fontScale)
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

function pictureName(address: string, { phone, letters, android, dark }: Record<string, unknown>) {
  const name = address.replace(/[^a-z0-9]+/gi, '-').replace(/^-|-$/g, '') || 'start'
  const size = letters === '100' ? undefined : letters
  return `${[name, phone && `on-${phone}`, size, android && 'android', dark && 'dark'].filter(Boolean).join('-')}.png`
}
