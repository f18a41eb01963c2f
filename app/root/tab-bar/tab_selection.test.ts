import { runInAction } from 'mobx'
import { PersonStore } from '@/core-services/session/person_store'
import { selectTab, showsTabs, visitOptionsForTab } from './tab_selection'

const tabs = ['/home', '/giving', '/groups', '/pages/about', 'https://riverside.kirkway.localhost/check-ins'].map(
  (uri, position) => ({ uri, position, label: uri, icon: 'home' }),
)

const route = (name: string, params?: object) => ({ key: `${name}-1`, name, params })

beforeAll(() =>
  runInAction(() => {
    PersonStore.organization = { type: 'Organization', id: '1', attributes: { subdomain: 'grace' } }
  }),
)

test.each([
  ['a screen that the tab leads to', route('Groups'), '/groups', true],
  [
    'the same, opened by a link',
    route('ChurchHome', { self_url: 'https://grace.kirkway.localhost/home' }),
    '/home',
    true,
  ],
  ['the same with more parameters', route('Giving', { fund_id: '3' }), '/giving', true],
  ['a screen below it', route('GroupTypeDetail', { group_type_slug: 'small' }), '/groups', false],
  ["a member's group", route('GroupDetailMemberEvents', { group_id: '7' }), '/groups', false],
  ["a church's own page", route('CustomPage', { slug: 'about' }), '/pages/about', true],
  ['another such page', route('CustomPage', { slug: 'staff' }), undefined, false],
  ['what only a tab of another church leads to', route('Checkins'), undefined, false],
  ['a screen without a path', route('PageNotFound'), undefined, false],
])('%s selects its tab', (_name, shown, selectedUri, isTabsOwnScreen) => {
  expect(selectTab(tabs, shown)).toEqual({ selectedUri, isTabsOwnScreen })
})

test.each([
  ['/groups', '/home', { actionType: 'reset' }],
  ['/groups', '/groups', {}],
  ['/giving', '/giving', { actionType: 'reset' }],
  ['/conversations', '/home', {}],
])('a tap on %s while %s is selected', (uri, selected, options) => {
  expect(visitOptionsForTab(uri, uri === selected)).toEqual(options)
})

test('tabs hide where a screen asks for it, except on a tab of its own whose page has no way back', () => {
  const shown = (currentOptions: object) => ({ currentRoute: route('Giving'), currentOptions, canGoBack: false })
  const pageWithHistory = { 'webview-Giving-1': { url: '', canGoBack: true } }
  expect(showsTabs(shown({}), false)).toBe(true)
  expect(showsTabs(shown({ hideBottomDrawer: true }), false)).toBe(false)
  expect(showsTabs(shown({ hideBottomDrawer: true }), true)).toBe(true)
  expect(showsTabs(shown({ hideBottomDrawer: true, ...pageWithHistory }), true)).toBe(false)
})
