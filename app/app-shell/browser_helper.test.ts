import { webDomain } from '@/core-services/app-state/settings'
import { fillVisitPort } from '@/core-services/app-state/visit_port'
import { PersonStore } from '@/core-services/session/person_store'
import { storage } from '@/platform/storage/storage'
import { Alert } from '@/platform/windows/alert'
import { BrowserHelper } from './browser_helper'

let mockPhone = 'ios'
jest.mock('@/platform/device/operating_system', () => ({
  get operatingSystem() {
    return mockPhone
  },
}))

const site = 'https://example.com/a?b=c'
const churchPage = `https://grace.${webDomain}/groups/7`
const system = { name: 'Default browser', scheme: 'system' }
const chrome = { name: 'Chrome', scheme: 'googlechrome://' }
const firefox = { name: 'Firefox', scheme: 'firefox://open-url?url=' }
const { internalBrowser } = BrowserHelper

const openedLinks = globalThis.kirkwayTest?.openedLinks ?? []
const handedOn: string[] = []
const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})

beforeAll(() => {
  fillVisitPort({
    proposeVisit: (url) => handedOn.push(`app: ${url}`),
    openKirkwayUrlInAppBrowser: (url) => handedOn.push(`web page: ${url}`),
  })
  for (const app of ['googlechrome', 'firefox']) globalThis.kirkwayTest?.installApp(app)
})
beforeEach(() => {
  mockPhone = 'ios'
  openedLinks.length = 0
  handedOn.length = 0
})

test.each([
  [null, system],
  ['not JSON', system],
  ['{"name":"Chrome"}', system],
  [JSON.stringify(chrome), chrome],
])('the stored choice %s stands for %j', async (stored, expected) => {
  await (stored
    ? storage.set(BrowserHelper.DefaultBrowserKey, stored)
    : storage.remove(BrowserHelper.DefaultBrowserKey))
  await jest.isolateModulesAsync(async () => {
    jest.doMock('@/platform/storage/storage', () => ({ storage }))
    const restarted = (await import('./browser_helper')).BrowserHelper
    expect(await restarted.getDefaultBrowser()).toEqual(expected)
  })
})

test('a choice is kept, and those are offered that are there', async () => {
  await BrowserHelper.setDefaultBrowser(firefox)
  expect(await BrowserHelper.getDefaultBrowser()).toEqual(firefox)
  expect(JSON.parse((await storage.get('@BrowserHelper:DefaultBrowser')) ?? '')).toEqual(firefox)
  expect(await BrowserHelper.availableBrowsers()).toEqual([internalBrowser, system, chrome, firefox])
  mockPhone = 'android'
  expect(await BrowserHelper.availableBrowsers()).toEqual([internalBrowser, system])
})

test.each([
  [system, 'ios', {}, [site], []],
  [chrome, 'ios', {}, ['googlechrome://example.com/a?b=c'], []],
  [firefox, 'ios', {}, [`firefox://open-url?url=${site}`], []],
  [internalBrowser, 'ios', {}, [], [`app: ${site}`]],
  [internalBrowser, 'ios', { forceOpenInBrowser: true }, [site], []],
  [internalBrowser, 'android', { forceOpenInBrowser: true }, [], [`web page: ${site}`]],
])('with %j on %s and %j a link opens there', async (browser, system, options, opened, handed) => {
  mockPhone = system
  await BrowserHelper.setDefaultBrowser(browser)
  await BrowserHelper.openURL(site, options)
  expect([openedLinks, handedOn]).toEqual([opened, handed])
})

test.each([
  ['ios', [churchPage], []],
  ['android', [], [`app: ${churchPage}`]],
])(
  'a page of the church that is to open in the browser of %s leaves the screens open',
  async (phone, opened, handed) => {
    mockPhone = phone
    PersonStore.organization = { type: 'Organization', id: '1', attributes: { subdomain: 'grace' } }
    await BrowserHelper.setDefaultBrowser(system)
    await BrowserHelper.openURL(churchPage)
    expect([openedLinks, handedOn]).toEqual([opened, handed])
  },
)

test('links of other sites open in the app only if the person wants it so', async () => {
  const openInApp = jest.fn()
  await BrowserHelper.setDefaultBrowser(system)
  await BrowserHelper.selectURLHandler(site, openInApp)
  expect([openedLinks, openInApp.mock.calls.length]).toEqual([[site], 0])
  await BrowserHelper.setDefaultBrowser(internalBrowser)
  await BrowserHelper.selectURLHandler(site, openInApp)
  expect([openedLinks, openInApp.mock.calls.length]).toEqual([[site], 1])
})

test('a browser that is gone is named as a failure, a link that only runs a script is not', async () => {
  await BrowserHelper.setDefaultBrowser({ name: 'Opera', scheme: 'touch-https://' })
  await BrowserHelper.openURL('javascript:void(0)')
  expect(alert).not.toHaveBeenCalled()
  await BrowserHelper.openURL(site)
  expect(alert).toHaveBeenCalledWith('Oops', 'We could not open this link', [{ text: 'OK' }])
  expect(openedLinks).toEqual([])
})
