// Whether long lists stay as light after ten pages as after the first ones.
import { setTimeout as pause } from 'node:timers/promises'
import type { Browser } from '@playwright/test'
import { type StandIn, startStandIn } from '../../stand-in/src/main.ts'
import { phoneContext } from '../phone_context.ts'
import { signIn } from '../sign_in.ts'
import { type AddedPage, addPage, findList, watchReads } from './scrolling.ts'
import { median, SLOWDOWN, slowDown } from './slow_phone.ts'

interface LongList {
  name: string
  scenario: string
  link: string
  /** Where its pages are read. */
  path: string
}

export const longLists: LongList[] = [
  { name: 'directory', scenario: 'large-directory', link: 'directory', path: '/people/v2/directory_people' },
  { name: 'inbox', scenario: 'full-inbox', link: 'notifications', path: '/notifications/v2/people/1001/notifications' },
  { name: 'calendar', scenario: 'busy-calendar', link: 'calendar', path: '/calendar/v2/events' },
  { name: 'members', scenario: 'big-groups', link: 'groups/7/memberships', path: '/groups/v2/me/groups/7/memberships' },
  {
    name: 'conversation',
    scenario: 'long-conversation',
    link: 'conversations/20',
    path: '/chat/v2/me/conversations/20/messages',
  },
  {
    name: 'giving',
    scenario: 'long-history',
    link: 'giving/profile/donations',
    path: '/giving/v2/me/profile_donations',
  },
]

const PAGES = 10

/** So many pages at either end stand for "early" and "late". */
const SAMPLE = 3

/** Late against early. */
const marks = { elements: 1.5, time: 2 }

interface Scrolled {
  pages: AddedPage[]
  /** While it was scrolled: for its pages, and the paths of all others but pictures. */
  requests: { own: number; others: string[] }
  /** Addresses of the list that were read again, since it was opened. */
  repeated: number
}

const reads = ({ control }: StandIn) =>
  control.requests({ method: 'GET' }).filter(({ url, path }) => url.includes('//api.') && !path.startsWith('/uploads/'))

/** What a screen reads once is not to count as the list's. */
async function untilQuiet(service: StandIn): Promise<void> {
  for (let known = -1; known < reads(service).length; await pause(3000)) known = reads(service).length
}

async function scrollThrough(
  browser: Browser,
  appFolder: string,
  { scenario, link, path }: LongList,
): Promise<Scrolled> {
  const service = await startStandIn({ quiet: true, scenario, appFolder })
  const page = await browser.newPage(phoneContext({}))
  try {
    await page.addInitScript(watchReads, path)
    await page.goto(service.url)
    await signIn(page)
    await untilQuiet(service)
    await slowDown(page)
    const beforeOpening = reads(service).length
    await page.evaluate((address) => {
      globalThis.listReads = []
      globalThis.kirkwayTest?.openLink(address)
    }, `kirkway://${link}`)
    await page.waitForFunction(findList, null, { timeout: 90_000 })
    await untilQuiet(service)

    const beforeScrolling = reads(service).length
    const pages: AddedPage[] = []
    while (pages.length < PAGES) {
      const added = await page.evaluate(addPage)
      if (!added) break
      pages.push(added)
    }
    const paths = reads(service)
      .slice(beforeScrolling)
      .map((request) => request.path)
    const others = paths.filter((other) => other !== path)
    const addresses = reads(service)
      .slice(beforeOpening)
      .flatMap((request) => (request.path === path ? request.url : []))
    const repeated = addresses.length - new Set(addresses).size
    return { pages, requests: { own: paths.length - others.length, others }, repeated }
  } finally {
    await page.close()
    await service.close()
  }
}

function report(name: string, { pages, requests: { own, others }, repeated }: Scrolled): void {
  const growth = (figure: keyof AddedPage) => {
    const values = pages.map((page) => Math.round(page[figure]))
    const [early, late] = [median(values.slice(0, SAMPLE)), median(values.slice(-SAMPLE))]
    return `${early} → ${late}${late > early * marks[figure] ? '!' : ' '}`.padStart(16)
  }
  const counts = [String(pages.length), String(own), `${repeated}${repeated ? '!' : ' '}`, String(others.length)]
  console.log(name.padEnd(12), growth('elements'), growth('time'), ...counts.map((count) => count.padStart(9)))
  const kinds = new Set(others.map((path) => path.replace(/\/[^/v]*\d[^/]*/g, '/…')))
  for (const kind of kinds) console.log(`${' '.repeat(14)}also ${kind}`)
}

export async function measureLists(browser: Browser, appFolder: string, lists: LongList[]): Promise<void> {
  console.log(`
Adding ${PAGES} pages to each list, ${SLOWDOWN} times slower: early → late. "!" misses a mark: ${marks.elements} times the
elements, ${marks.time} times the time, no page read twice. Times mean little on a busy machine.

                    elements        ms a page     pages  requests  repeated    others`)
  for (const list of lists) report(list.name, await scrollThrough(browser, appFolder, list))
}
