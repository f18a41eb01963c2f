import { datetime } from 'datetime-fmt'
import { addMenu } from 'stand-in/src/areas/published-pages/index.ts'
import { grace, riverside } from 'stand-in/src/samples/sample_churches.ts'
import { ann } from 'stand-in/src/samples/sample_people.ts'
import type { StandIn } from 'stand-in/src/stand_in.ts'
import { LoginManager } from '../session/login_manager'
import { startupCache } from '../session/restore/startup_cache'
import { enterChurch, showLiveApp } from '../testing/live_app_for_tests'
import { startServiceForTests } from '../testing/service_for_tests'
import { shortenPauses } from '../testing/shorten_pauses'
import { until } from '../testing/until'
import { PublishingStore } from './publishing_store'

const boot = '/publishing/v2/app_boot'
const menus = `organization-${grace}.publishing.kirkway.v2.events.kirkway_app_menu`

let service: StandIn
let app: Awaited<ReturnType<typeof showLiveApp>>

beforeAll(async () => {
  jest.spyOn(Math, 'random').mockReturnValue(0)
  shortenPauses(500, 1000)
  service = await startServiceForTests('rich')
  app = await showLiveApp()
})
beforeEach(() => service.control.reset())
afterEach(() => LoginManager.logoutCurrentPerson())
afterAll(async () => {
  app.close()
  await service.close()
})

const labels = () => PublishingStore.menuItems.map(({ label }) => label)
const enter = (person: string) => enterChurch(service, { person })

/** A church publishes a menu with these entries, or saves it as a draft. */
function announceMenu(names: string[], version: 'draft' | 'published' = 'published'): void {
  const { world } = service.environments.development
  const items = names.map((label) => ({ label, icon: 'home', uri: `/${label}` }))
  world.announce(addMenu(world, { church: grace, version, items }), 'created')
}

function announceDraftMode(person: string, change: 'started' | 'finished'): void {
  const { world } = service.environments.development
  const relationships = { person: { type: 'Person', id: person } }
  world.announce(world.store.add({ type: 'DraftMode', church: grace, relationships }), change)
}

test('dates and times follow the church shown, or the phone where it names no zone', async () => {
  const shown: string[] = []
  for (const person of [ann.atRiverside, ann.atGrace, ann.atRiverside, ann.atHarbor]) {
    await enter(person)
    shown.push(datetime('2024-03-04T19:30:00Z', { showTimeZone: false }))
    await LoginManager.logoutCurrentPerson()
  }
  expect(shown).toEqual(['4 March, 19:30', 'March 4, 1:30pm', '4 March, 19:30', 'March 4, 8:30pm'])
})

test('nine entries need a tab for the rest, five do not; a new menu comes by itself', async () => {
  await enter(ann.atGrace)
  expect(labels()).toEqual([
    'Home',
    'Give',
    'Groups',
    'Check-In',
    'More',
    'Events',
    'Directory',
    'Calendar',
    'Sermons',
    'About us',
  ])
  expect(PublishingStore.menuItems[4]).toEqual({
    label: 'More',
    icon: 'three-dots',
    uri: '/tab-bar-overflow',
    position: 9,
  })
  expect([PublishingStore.labelForURI('/giving', 'Giving'), PublishingStore.labelForURI('/x', 'Nothing')]).toEqual([
    'Give',
    'Nothing',
  ])

  await until(() => service.control.listeners().vexo.some(({ channels }) => channels.includes(menus)))
  announceMenu(['a', 'b', 'c', 'd', 'e'])
  await until(() => labels().length === 5)
  expect(labels()).toEqual(['a', 'b', 'c', 'd', 'e'])
  service.control.disturb({ path: '/publishing/v2/kirkway_menus/*', status: 422 })
  announceMenu(['lost'])
  announceMenu(['draft'], 'draft')
  await until(() => PublishingStore.draftMenu?.attributes.items[0]?.label === 'draft')
  expect(labels()).toEqual(['a', 'b', 'c', 'd', 'e'])
})

test('a church without a menu shows the areas that it uses, and nothing while it is unknown', async () => {
  expect(labels()).toEqual([])
  await enter(ann.atRiverside)
  expect(PublishingStore.menuItems.map(({ label, position }) => [label, position])).toEqual([
    ['Home', 0],
    ['Give', 1],
    ['Groups', 2],
  ])
  expect([PublishingStore.startPagePath, PublishingStore.screenForStartPage()]).toEqual(['/home', 'ChurchHome'])
})

test('draft mode follows what the person does on the web site, and nobody else', async () => {
  await enter(ann.atGrace)
  await until(() => service.control.listeners().vexo.some(({ channels }) => channels.includes(menus)))
  announceDraftMode('1002', 'started')
  announceDraftMode(ann.atGrace, 'started')
  await until(() => PublishingStore.mode === 'draft')
  expect(labels()).toEqual(['Home', 'Groups', 'Check-In', 'Events', 'Directory'])
  expect(PublishingStore.homePage?.attributes.version).toBe('draft')
  announceDraftMode('1002', 'finished')
  announceDraftMode(ann.atGrace, 'finished')
  await until(() => PublishingStore.mode === 'published')
})

test('a late answer of the church before changes nothing, now or at the next start', async () => {
  await enterChurch(service, { guestOf: grace })
  service.control.disturb({ path: boot, hold: true })
  const late = PublishingStore.boot()
  await until(() => service.control.requests({ path: boot }).length === 2)
  await enter(ann.atRiverside)
  service.control.settle()
  await late
  expect(labels()).toEqual(['Home', 'Give', 'Groups'])
  const stored = await startupCache.get('PublishingStore.boot')
  expect(stored?.data[0].id).toBe(riverside)
})

test('what was announced last stays, in whichever order the answers come', async () => {
  await enter(ann.atGrace)
  await until(() => service.control.listeners().vexo.some(({ channels }) => channels.includes(menus)))
  const publish = (word: string) => {
    announceMenu([word])
    service.control.publishPage({ slug: 'home', title: word })
  }
  const shown = () => [...labels(), PublishingStore.homePage?.attributes['title']]
  const reads = () => service.control.requests({ path: '/publishing/v2/*', method: 'GET' }).length
  const before = reads()
  service.control.disturb({ path: boot, hold: true, afterWork: true })
  const earlierBoot = PublishingStore.boot()
  await until(() => reads() === before + 1)
  service.control.disturb({ path: '/publishing/v2/*', method: 'GET', hold: true, afterWork: true, times: 2 })
  publish('early')
  await until(() => reads() === before + 3)
  publish('late')
  await until(() => shown().every((word) => word === 'late'))
  service.control.settle()
  await earlierBoot
  await new Promise((resolve) => setTimeout(resolve, 50))
  expect(shown()).toEqual(['late', 'late'])
})

test('after a boot that failed the church appears by itself', async () => {
  service.control.disturb({ path: boot, status: 500, times: 4 })
  await expect(enter(ann.atGrace)).rejects.toThrow()
  expect(PublishingStore.booted).toBe(false)
  await until(() => PublishingStore.booted)
  expect(PublishingStore.failures).toBe(0)
})

test('coming to the front, and finding the network again, reads everything anew', async () => {
  await enter(ann.atGrace)
  const boots = () => service.control.requests({ path: boot }).length
  const before = boots()
  globalThis.kirkwayTest?.setAppState('background')
  globalThis.kirkwayTest?.setReachable(false)
  globalThis.kirkwayTest?.setReachable(true)
  expect(boots()).toBe(before)
  globalThis.kirkwayTest?.setAppState('active')
  await until(() => boots() === before + 1)
  globalThis.kirkwayTest?.setReachable(false)
  globalThis.kirkwayTest?.setReachable(true)
  await until(() => boots() === before + 2)
})
