// How long the app takes to its first screen in the browser, against an empty app of the same toolkit.

import { readFile, stat } from 'node:fs/promises'
import path from 'node:path'
import type { Browser, BrowserContextOptions } from '@playwright/test'
import { startStandIn } from '../../stand-in/src/main.ts'
import { buildWebApp } from '../build_app.ts'
import { phoneContext } from '../phone_context.ts'
import { projectFolder } from '../programs.ts'
import { firstScreen, signIn } from '../sign_in.ts'
import { median, SLOWDOWN, slowDown } from './slow_phone.ts'

interface Start {
  /** Milliseconds from the tap on the icon, so to speak. */
  time: number
  scriptBytes: number
  requests: number
}

interface Candidate {
  name: string
  url: string
  /** A text of the first screen. */
  sign: string
  context?: BrowserContextOptions
  starts: Start[]
}

/** The page tells by the console: a question from outside would run a script of its own in the middle of the start. */
const announcement = 'first screen '

/** Runs in the page, from before its first script on: tells when a text can be read, with nothing lying over it. */
function watchForText({ sign, announcement }: { sign: string; announcement: string }): void {
  const isReadable = (text: Element) => {
    const { x, y, width, height } = text.getBoundingClientRect()
    return text.contains(document.elementFromPoint(x + width / 2, y + height / 2))
  }
  const look = (): unknown => {
    const text = Array.from(document.querySelectorAll('[dir=auto]')).find(({ textContent }) => textContent === sign)
    if (!text || !isReadable(text)) return requestAnimationFrame(look)
    const time = performance.now()
    const loaded = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
    const scripts = loaded.filter(({ name }) => name.endsWith('.js'))
    const requests = loaded.filter(({ initiatorType }) => initiatorType === 'fetch').length
    const scriptBytes = scripts.reduce((sum, { decodedBodySize }) => sum + decodedBodySize, 0)
    return console.info(announcement + JSON.stringify({ time, scriptBytes, requests } satisfies Start))
  }
  requestAnimationFrame(look)
}

async function start(browser: Browser, { url, sign, context }: Candidate): Promise<Start> {
  const opened = await browser.newContext({ ...phoneContext({}), deviceScaleFactor: 2, ...context })
  try {
    const page = await opened.newPage()
    await slowDown(page)
    await page.addInitScript(watchForText, { sign, announcement })
    const [told] = await Promise.all([
      page.waitForEvent('console', (message) => message.text().startsWith(announcement)),
      page.goto(url),
    ])
    return JSON.parse(told.text().slice(announcement.length)) as Start
  } finally {
    await opened.close()
  }
}

/** What a phone keeps of somebody who is signed in. */
async function storedSession(browser: Browser, url: string) {
  const context = await browser.newContext(phoneContext({}))
  const page = await context.newPage()
  await page.goto(url)
  await signIn(page)
  // From the second start on there are cached answers to begin with.
  await page.reload()
  await firstScreen(page)
  const storageState = await context.storageState()
  await context.close()
  return { storageState }
}

function report(candidates: Candidate[]): void {
  const times = candidates.map(({ starts }) => median(starts.map(({ time }) => time)))
  console.log('\n                     first screen   against empty     script   requests')
  for (const [index, { name, starts }] of candidates.entries()) {
    const time = times[index] ?? 0
    const columns = [
      `${Math.round(time)} ms`.padStart(12),
      (time / (times[0] ?? 1)).toFixed(1).padStart(15),
      `${Math.round(median(starts.map(({ scriptBytes }) => scriptBytes)) / 1000)} kB`.padStart(10),
      String(median(starts.map(({ requests }) => requests))).padStart(10),
    ]
    console.log(name.padEnd(20), ...columns)
  }
}

/** In kB, 3 % above its size without any feature. Each `import()` adds to it, too: the bundler lists its files there. */
const FIRST_SCRIPT_MARK = 1640

async function reportFirstScript(folder: string): Promise<void> {
  const page = await readFile(path.join(folder, 'index.html'), 'utf8')
  const files = Array.from(page.matchAll(/<script src="([^"]+)"/g), ([, file = '']) => stat(path.join(folder, file)))
  const size = Math.round((await Promise.all(files)).reduce((sum, file) => sum + file.size, 0) / 1000)
  console.log(
    `The release's first script: ${size} kB, ${size < FIRST_SCRIPT_MARK ? 'under' : 'OVER'} ${FIRST_SCRIPT_MARK}.`,
  )
}

/** `thisApp` holds a build for tests, and the release's afterwards. */
export async function measureStart(browser: Browser, thisApp: string, rounds: number): Promise<void> {
  console.log('\nBuilding an empty app and the release …')
  const emptyApp = path.join(thisApp, '..', 'empty')
  await buildWebApp(emptyApp, { project: path.join(projectFolder, 'scripts', 'empty-app') })

  const options = { port: 0, quiet: true, scenario: 'signed-in' }
  const emptyService = await startStandIn({ ...options, appFolder: emptyApp })
  const service = await startStandIn({ ...options, appFolder: thisApp })
  try {
    const { url } = service
    const context = await storedSession(browser, url)
    // In its place, so that it finds the session: the app as people get it.
    await buildWebApp(thisApp, { forTests: false })
    await reportFirstScript(thisApp)
    const candidates: Candidate[] = [
      { name: 'empty app', url: emptyService.url, sign: 'Welcome', starts: [] },
      { name: 'on a new phone', url, sign: 'Get started', starts: [] },
      { name: 'signed in', url, sign: 'There is a seat for you', context, starts: [] },
    ]
    for (let round = 1; round <= rounds; round += 1) {
      process.stdout.write(`\rStarting them in turns, ${SLOWDOWN} times slower: ${round} of ${rounds}`)
      for (const candidate of candidates) candidate.starts.push(await start(browser, candidate))
    }
    report(candidates)
  } finally {
    await Promise.all([emptyService.close(), service.close()])
  }
}
