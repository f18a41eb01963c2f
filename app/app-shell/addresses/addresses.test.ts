import { setCurrentEnvironment } from '@/core-services/app-state/environment'
import type { Resource } from '@/core-services/requests/json_api'
import { PersonStore } from '@/core-services/session/person_store'
import { parseAddress, relativeAddress } from './address_parts'
import {
  adjustURLForSpecialCases,
  isEnvironmentSwitchURL,
  isFullSetupURL,
  isIgnoredURL,
  isImpersonationURL,
  isKirkwayURL,
  isLoginURL,
  isPaymentsOAuthNoRedirectURL,
  isSetupURL,
  kirkwaySubdomainMismatch,
  returnAddressOf,
} from './address_predicates'
import { buildTrustedUri, checkKirkwayUrl } from './church_site'
import { getNavigationStateForUntrustedUrl, getUrlFromState, guestModeSupportedForUrl } from './screen_addresses'

const church = (subdomain: string): Resource => ({ type: 'Organization', id: '1', attributes: { subdomain } })

beforeEach(() => {
  Object.assign(globalThis, { location: { port: '4100' } })
  PersonStore.organization = church('grace')
  setCurrentEnvironment('development')
})

test.each([
  [
    'HTTPS://User@Grace.kirkway.localhost:4100/a/b?c=d#e',
    ['https', 'grace.kirkway.localhost:4100', '/a/b', 'c=d', 'e'],
  ],
  ['https://grace.kirkway.localhost', ['https', 'grace.kirkway.localhost', '/', '', '']],
  ['kirkway://groups/7?x=?', ['kirkway', 'groups', '/7', 'x=?', '']],
  ['mailto:office@grace.example', ['mailto', '', 'office@grace.example', '', '']],
  ['giving/to/5', ['', '', 'giving/to/5', '', '']],
  // To a browser the host ends here.
  ['https://evil.example\\.kirkway.localhost/x', ['https', 'evil.example', '\\.kirkway.localhost/x', '', '']],
  ['https:///any.site/x', ['https', 'any.site', '/x', '', '']],
  ['https:any.site/x', ['https', 'any.site', '/x', '', '']],
  ['https:\\\\any.site/x', ['https', 'any.site', '/x', '', '']],
  ['ht\ntps:/\t/any.site/x', ['https', 'any.site', '/x', '', '']],
])('%s is taken apart', (address, expected) => {
  expect(Object.values(parseAddress(address))).toEqual(expected)
})

test.each([
  ['directory/edit', 'directoryEdit/editDirectory'],
  ['kirkway://directory/people', 'kirkway://directoryView/List'],
  ['/directory/households', '/directoryView/Households'],
  ['/profile/households', '/profile/households'],
  ['/me/households', '/me/profile/households'],
  ['/giving/success', '/giving/profile'],
  ['/groups/events/5/attendances/edit?group_id=7', '/my/groups/7/events/5?take_attendance=true'],
  ['/my/groups/a-7/events/5/attendance', '/my/groups/a-7/events/5?take_attendance=true'],
  ['/my/groups/7/events/upcoming', '/my/groups/7/events/'],
  ['my/groups/7/events/upcoming', 'my/groups/7/events/upcoming'],
  ['/my/groups/7/conversations/c-1', '/conversations/c-1?group_id=7'],
  ['/my/groups/7/conversations', '/my/groups/7'],
  ['profile/edit', 'profile?edit=true'],
  ['/me/profile', 'profile'],
  ['kirkway://me/profile', 'kirkway://me/profile'],
  ['episodes/7/', 'channelsDeeplink/episodes/7'],
  ['channelsDeeplink/episodes/7', 'channelsDeeplink/episodes/7'],
  ['https://grace.kirkway.localhost//', 'https://grace.kirkway.localhost/'],
  ['https://example.com/profile/edit/', 'https://example.com/profile/edit/'],
])('%s becomes %s, and stays that', (url, expected) => {
  expect(adjustURLForSpecialCases(url)).toBe(expected)
  if (!url.endsWith('//') && !expected.endsWith('/')) expect(adjustURLForSpecialCases(expected)).toBe(expected)
})

test.each([
  [isSetupURL, 'https://grace.kirkway.localhost:4100/setup', true],
  [isSetupURL, 'https://grace.kirkway.localhost/setup?x=1', true],
  [isSetupURL, 'https://grace.kirkway.localhost/pages/setup', false],
  [isSetupURL, 'https://grace.kirkway.localhost/groups?from=https://grace.kirkway.localhost/setup', false],
  [isFullSetupURL, 'Join us: grace.kirkway.localhost/setup', true],
  [isFullSetupURL, 'kirkwayxlocalhost/setup', false],
  [isLoginURL, 'https://grace.kirkway.localhost/login?return=/groups', true],
  [isLoginURL, 'https://grace.kirkway.localhost/login/uuid', false],
  [isImpersonationURL, 'https://grace.kirkway.localhost/impersonate/abc', true],
  [isPaymentsOAuthNoRedirectURL, 'kirkway://payments/oauth-noredirect', true],
  [isPaymentsOAuthNoRedirectURL, 'kirkway://groups?from=payments/oauth-noredirect', false],
  [isEnvironmentSwitchURL, 'kirkway://opt/qaenvir/enabled', true],
  [isEnvironmentSwitchURL, 'https://grace.kirkway.localhost/opt/qaenvir/disabled', true],
  [isEnvironmentSwitchURL, 'https://grace.kirkway.localhost/pages/prayer?x=/opt/qaenvir/enabled', false],
  [isEnvironmentSwitchURL, 'https://grace.kirkway.localhost/pages/prayer#/opt/qaenvir/enabled', false],
  [isEnvironmentSwitchURL, 'https://grace.kirkway.localhost/pages/opt/qaenvir/enabled', false],
  [isIgnoredURL, 'kirkway://ignore', true],
  [isIgnoredURL, 'kirkway://groups?ignore=1', true],
  [isIgnoredURL, 'kirkway://pages/do-not-ignore-me', false],
  [isIgnoredURL, 'kirkway://pages/ignored?q=ignore', false],
  [isKirkwayURL, 'kirkway://groups', true],
  [isKirkwayURL, '/groups', true],
  [isKirkwayURL, 'mailto:office@grace.example', true],
  [isKirkwayURL, 'https://grace.kirkway.test/groups', true],
  [isKirkwayURL, 'https://evil.example/kirkway.localhost', false],
  [isKirkwayURL, 'https:///evil.example/groups', false],
  [isKirkwayURL, 'http:', false],
  [kirkwaySubdomainMismatch, 'https://hope.kirkway.localhost:4100/groups', true],
  [kirkwaySubdomainMismatch, 'https://grace.staging.kirkway.localhost/groups', false],
  [kirkwaySubdomainMismatch, 'https://null.kirkway.localhost/groups', false],
  [kirkwaySubdomainMismatch, 'https://kirkway.localhost/groups', false],
  [kirkwaySubdomainMismatch, 'https://hope.example.com/groups', false],
  [kirkwaySubdomainMismatch, 'kirkway://groups/7', false],
])('%p of %s is %s', (predicate, url, expected) => {
  expect(predicate(url)).toBe(expected)
})

test.each([
  ['https://grace.kirkway.localhost/login?return=/groups', '/groups'],
  ['kirkway://login?return=https%3A%2F%2Fgrace.kirkway.localhost%2Fgroups', 'https://grace.kirkway.localhost/groups'],
  ['https://grace.kirkway.localhost/login?return=https://evil.example', ''],
  ['https://grace.kirkway.localhost/login?return=https:///evil.example', ''],
  ['https://grace.kirkway.localhost/login?return=//evil.example', ''],
  ['https://grace.kirkway.localhost/login?return=%01https://evil.example', ''],
])('%s leads on to "%s"', (url, expected) => {
  expect(returnAddressOf(url)).toBe(expected)
})

describe("the church's own addresses", () => {
  test.each([
    ['/giving/to/5', 'GivingTo'],
    ['my/groups/7', 'GroupDetailMemberStack'],
    ['http://grace.kirkway.localhost:4100/', 'ChurchHome'],
    ['https://grace.kirkway.localhost/groups#top', 'Groups'],
    ['http://grace.staging.kirkway.localhost:4100/me', 'MyKirkway'],
    ['http://grace.kirkway.localhost:9999/me', undefined],
    ['http://hope.kirkway.localhost:4100/me', undefined],
    ['http://api.kirkway.localhost:4100/me', undefined],
    ['kirkway://groups', undefined],
    ['/about-us', undefined],
  ])('%s has the screen %s', (url, screen) => {
    expect(getNavigationStateForUntrustedUrl(url)?.state.routes[0].name).toBe(screen)
  })

  test.each(['development', 'staging', 'production'] as const)('paths have screens in %s', (environment) => {
    setCurrentEnvironment(environment)
    const address = buildTrustedUri('/groups?type=1')
    expect(checkKirkwayUrl(address)).toBe(true)
    expect(kirkwaySubdomainMismatch(address)).toBe(false)
    expect(relativeAddress(address)).toBe('groups?type=1')
  })

  test('without a church there are none', () => {
    PersonStore.organization = null
    expect(getNavigationStateForUntrustedUrl('/groups')).toBeUndefined()
  })
})

test.each([
  ['https://hope.kirkway.localhost/calendar', true],
  ['https://hope.staging.kirkway.localhost/setup', true],
  ['https://hope.kirkway.localhost/directory', false],
  ['https://hope.kirkway.localhost/about-us', false],
  ['https://evil.example/x.kirkway.localhost/calendar', false],
  ['/calendar', false],
  ['', false],
])('a guest may follow %s: %s', (url, expected) => {
  expect(guestModeSupportedForUrl(url)).toBe(expected)
})

test.each([
  [
    { name: 'GroupEventDetail', params: { event_id: 5, self_url: 'kirkway://x' } },
    '/groups/events/5?self_url=kirkway%3A%2F%2Fx',
  ],
  [{ name: 'RegistrationsEventIndex', params: { event_id: '12-retreat.html' } }, '/registrations/events/12-retreat'],
  [{ name: 'CustomPage', params: { slug: 'a/../b', event: { id: 1 } } }, '/pages/a%2F..%2Fb'],
  [{ name: 'ChurchHome' }, '/home'],
  [{ name: 'Conversation', params: { conversation_id: '12' } }, '/conversations/12'],
  [{ name: 'GroupDetailMemberStack', params: {} }, undefined],
  [{ name: 'InitialScreen' }, undefined],
])('the address of %j ends in %s', (route, path) => {
  expect(getUrlFromState(route)).toBe(path && `http://grace.kirkway.localhost:4100${path}`)
})
