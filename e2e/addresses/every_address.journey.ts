// Each address that a link can open: for a member, for a guest, and while the service answers no read.
import type { Page } from '@playwright/test'
import { ScreenWatch } from '../../scripts/screen_watch.ts'
import type { StandIn } from '../../stand-in/src/main.ts'
import type { SampleAddress } from '../../stand-in/src/samples/sample_addresses.ts'
import { expect, test } from '../journey.ts'
import { alert, button, openLink, tab, topSheet } from '../steps.ts'

interface Visitor {
  who: string
  scenario: string
  colorScheme?: 'light' | 'dark'
  /** Where screens send them that aren't for them. */
  turnedTo?: string[]
  readsFail?: boolean
}

const visitors: Visitor[] = [
  { who: 'a member', scenario: 'signed-in' },
  { who: 'a guest in the dark', scenario: 'guest', colorScheme: 'dark', turnedTo: ['PromptForPhone'] },
  { who: 'a member whose reads are answered 500', scenario: 'signed-in', readsFail: true },
]

/** One sign-in serves a share of the addresses. */
const SHARES = 4

/** A read is repeated for some seconds before it fails, and some screens have several in a row. */
const patiently = { timeout: 90_000, intervals: [0, 50, 100] }

for (const { who, scenario, colorScheme = 'light', turnedTo = [], readsFail = false } of visitors) {
  test.describe(who, () => {
    test.use({ scenario, colorScheme })
    for (let share = 0; share < SHARES; share++) {
      test(`opens every address and gets back, share ${share + 1} of ${SHARES}`, async ({ app, service }) => {
        test.setTimeout(600_000)
        const watch = new ScreenWatch(app)
        await comeToRest(app, watch)
        if (readsFail) failReads(service)

        for (const [name, { path, leadsTo = name }] of addressesOf(service, share)) {
          await test.step(`${name}, at ${path}`, async () => {
            await openLink(app, path)
            // A screen that hands on may need a read for it.
            const ends = [leadsTo, ...turnedTo, ...(readsFail ? [name] : [])]
            await expect.poll(() => routeOf(app), patiently).toMatch(new RegExp(`^(${ends.join('|')})$`))
            await comeToRest(app, watch)

            expect.soft(await watch.axeFindings(), `What axe finds at ${name}`).toEqual([])
            expect.soft(await watch.bugPages(), `Pages for a bug at ${name}`).toBe(0)
            await goHome(app)
            expect.soft(watch.takeErrors(), `Page errors at ${name}`).toEqual([])
          })
        }
      })
    }
  })
}

const addressesOf = ({ control }: StandIn, share: number): [string, SampleAddress][] =>
  Object.entries(control.sampleAddresses()).filter((_, index) => index % SHARES === share)

const routeOf = (app: Page) => app.evaluate(() => globalThis.kirkwayTest?.currentScreen?.() ?? '')

function failReads({ control }: StandIn) {
  // The app's own files lie on a phone.
  for (const path of ['/_expo/*', '/assets/*']) control.disturb({ path, times: Infinity })
  control.disturb({ path: '*', method: 'GET', status: 500, times: Infinity })
}

const answerAnyAlert = (app: Page) => alert(app).getByRole('button').first().tap()

/** Answers alerts, until the screen in front shows something and waits for nothing. */
async function comeToRest(app: Page, watch: ScreenWatch) {
  async function unrest() {
    const { isReading, hasAlert, hasLoader, isBlank } = await watch.look()
    if (hasAlert) await answerAnyAlert(app)
    return Object.entries({ isReading, hasAlert, hasLoader, isBlank }).flatMap(([sign, isSeen]) =>
      isSeen ? [sign] : [],
    )
  }
  await expect.poll(unrest, patiently).toEqual([])
}

/** By taps on what the screens offer, as on an iPhone, down to a home with nothing below it. */
async function goHome(app: Page) {
  await expect(async () => {
    if (await alert(app).isVisible()) await answerAnyAlert(app)
    const front = (await topSheet(app).isVisible()) ? topSheet(app) : app
    const back = button(front, /^(Go back|Back|Close|Cancel|.+, back)$/).first()
    const hasBack = await back.isVisible()
    const route = await routeOf(app)
    if (route === 'ChurchHome' && !hasBack) return
    await (hasBack ? back : tab(app, 'Home')).tap({ timeout: 5000 })
    throw new Error(`No way leads home from ${route}.`)
  }).toPass(patiently)
}
