import { grace, riverside } from 'stand-in/src/samples/sample_churches.ts'
import { ann } from 'stand-in/src/samples/sample_people.ts'
import type { StandIn } from 'stand-in/src/stand_in.ts'
import {
  type AppEventName,
  appEvents,
  LOGGING_INTO_NEW_CHURCH,
  SET_POSTLOGIN_URL,
  SWITCH_SESSION_EVENT,
  VISIT_DEEP_LINK_EVENT,
} from '@/core-services/app-state/app_events'
import { setCurrentEnvironment } from '@/core-services/app-state/environment'
import { navigationRef, proposeVisit } from '@/core-services/app-state/visit_port'
import { EnvironmentManager } from '@/core-services/live/environment_manager'
import { PublishingStore } from '@/core-services/publishing/publishing_store'
import { LoginManager } from '@/core-services/session/login_manager'
import { PersonStore } from '@/core-services/session/person_store'
import { Request } from '@/core-services/signed-requests/request'
import { mountTokens, signInForTests, startServiceForTests } from '@/core-services/testing/service_for_tests'
import { until } from '@/core-services/testing/until'
import { keys } from '@/core-services/tokens/keys'
import { tokenStore } from '@/core-services/tokens/token_store'
import { Alert } from '@/platform/windows/alert'
import { NavigationStore } from './navigation_store'
import { openScreens, startNavigation } from './testing/navigation_for_tests'
import type { WebScreensProps } from './web-pages/web_screens'

const webPages: Pick<WebScreensProps & { url: string }, 'url' | 'onDismiss' | 'onUrlChange'>[] = []
jest.mock('./web-pages/kirkway_web_modal', () => ({
  KirkwayWebModal(page: (typeof webPages)[number]) {
    if (page.url && webPages.at(-1)?.url !== page.url) webPages.push(page)
    return null
  },
}))

let service: StandIn
let navigation: ReturnType<typeof startNavigation>
const alerts = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
const openedLinks = () => globalThis.kirkwayTest?.openedLinks ?? []

beforeAll(async () => {
  service = await startServiceForTests('rich')
  await mountTokens()
})
afterAll(() => service.close())

beforeEach(async () => {
  service.control.reset()
  setCurrentEnvironment('development')
  await signInForTests(service, ann.atGrace)
  const { organization, campus } = service.control.signIn({ person: ann.atGrace })
  Object.assign(PersonStore, { organization, campus, isLoggedIn: true })
  PublishingStore.reset()
  alerts.mockClear()
  webPages.length = 0
  openedLinks().length = 0
  navigation = startNavigation()
  navigation.show('signedInApp')
  await until(() => openScreens().length)
})
afterEach(() => navigation.close())

const startPageIs = (start_page_path: string) =>
  Object.assign(PublishingStore, { publishedMenu: { attributes: { items: [], start_page_path } } })

const follow = (link: string, onFail?: () => void) => NavigationStore.evaluateDeepLinkURL(link, onFail)
const frontRoute = () => navigationRef.current?.getCurrentRoute()

/** Collects what listeners of an event get, for one test. */
function heard(name: AppEventName): unknown[] {
  const received: unknown[] = []
  appEvents.on(name, (...args: unknown[]) => received.push(args[0]))
  return received
}

const shownAlert = async () => {
  await until(() => alerts.mock.calls.length)
  const [title, message, buttons = [], options] = alerts.mock.calls.at(-1) as Parameters<typeof Alert.alert>
  const press = (text: string) => buttons.find((button) => button.text === text)?.onPress?.()
  return { title, message, buttons: buttons.map(({ text }) => text), press, close: options?.onDismiss }
}

describe('a link into the app', () => {
  test('opens above the start page, which stays when it is there already', async () => {
    startPageIs('/me')
    await follow('kirkway://groups')
    expect(openScreens()).toEqual([{ LoggedInNavigator: ['MyKirkway', 'Groups'] }])
    const [root] = navigationRef.current?.getRootState()?.routes ?? []
    const startPage = root?.state?.routes[0]?.key

    await follow(`http://grace.kirkway.localhost:${service.port}/registrations/events/5-retreat?x=1#top`)
    expect(openScreens()).toEqual([{ LoggedInNavigator: ['MyKirkway', 'RegistrationsEventIndex'] }])
    expect(frontRoute()?.params).toEqual({
      event_id: '5-retreat',
      x: '1',
      self_url: 'kirkway://registrations/events/5-retreat?x=1',
    })
    const [sameRoot] = navigationRef.current?.getRootState()?.routes ?? []
    expect([sameRoot?.key, sameRoot?.state?.routes[0]?.key]).toEqual([root?.key, startPage])

    navigationRef.current?.goBack()
    expect(frontRoute()?.name).toBe('MyKirkway')
  })

  test('to a conversation opens the chat above the start page, and the next link closes it', async () => {
    await follow('kirkway://conversations/12')
    expect(openScreens()).toEqual([{ LoggedInNavigator: ['ChurchHome'] }, { ChatStack: ['Conversation'] }])
    expect(frontRoute()?.params).toMatchObject({ conversation_id: '12' })
    await follow('kirkway://conversations/13')
    expect(openScreens()).toHaveLength(2)
    expect(frontRoute()?.params).toMatchObject({ conversation_id: '13' })
    await follow('kirkway://groups')
    expect(openScreens()).toEqual([{ LoggedInNavigator: ['ChurchHome', 'Groups'] }])
  })

  test.each(['http://grace.kirkway.localhost/', 'https://grace.kirkway.localhost', 'kirkway://', 'kirkway://home'])(
    '%s opens the home page, and nothing goes round in a circle',
    async (link) => {
      const visits = heard(VISIT_DEEP_LINK_EVENT)
      await follow(link)
      expect(openScreens()).toEqual([{ LoggedInNavigator: ['ChurchHome'] }])
      expect(visits).toHaveLength(1)
      expect(openedLinks()).toEqual([])
    },
  )

  test('to a conversation leaves the screens below as they are, once the app has begun', async () => {
    await follow('kirkway://groups')
    proposeVisit('/check-ins', { actionType: 'push' })
    await follow('kirkway://conversations/12')
    navigationRef.current?.goBack()
    expect(openScreens()).toEqual([{ LoggedInNavigator: ['ChurchHome', 'Groups', 'Checkins'] }])
  })

  test.each(['kirkway://directory', 'https://grace.kirkway.localhost/directory/'])(
    '%s doesn’t open the page that the church has switched off',
    async (link) => {
      Object.assign(PublishingStore, { builtInPages: { directory: 'draft' } })
      await follow(link)
      expect(openScreens()).toEqual([{ LoggedInNavigator: ['ChurchHome', 'PageNotFound'] }])
    },
  )

  test('waits until the signed-in screens are there', async () => {
    navigation.show('nothing')
    await until(() => openScreens().length === 0)
    await follow('/me')
    await follow('kirkway://groups')
    navigation.show('signedInApp')
    await until(() => frontRoute()?.name === 'Groups')
    expect(openScreens()).toEqual([{ LoggedInNavigator: ['ChurchHome', 'Groups'] }])
  })

  test('that a setup page, the payments service or nobody takes opens nothing', async () => {
    const onFail = jest.fn()
    await follow('https://grace.kirkway.localhost/setup', onFail)
    expect(onFail).toHaveBeenCalledTimes(1)

    globalThis.kirkwayTest?.claimPaymentLinks('kirkway://safepay')
    for (const link of ['kirkway://safepay/1', 'kirkway://payments/oauth-noredirect', 'kirkway://groups?ignore=1']) {
      await follow(link)
    }
    expect(openScreens()).toEqual([{ LoggedInNavigator: ['InitialScreen'] }])
  })

  test('changes the network environment only for whoever chooses so, and never from within another address', async () => {
    await follow('https://grace.kirkway.localhost/groups?x=/opt/qaenvir/enabled')
    expect(frontRoute()?.name).toBe('Groups')
    expect(alerts).not.toHaveBeenCalled()
    await follow('kirkway://opt/qaenvir/enabled')
    expect((await shownAlert()).title).toBe('Choose environment...')
    expect(frontRoute()?.name).toBe('Groups')
    expect(EnvironmentManager.environment).toBe('development')
  })
})

describe('before anybody has signed in', () => {
  beforeEach(async () => {
    Object.assign(PersonStore, { organization: null, isLoggedIn: false })
    await tokenStore.clearAuth()
    navigation.show('signIn')
    await until(() => frontRoute()?.name === 'LoggedOut')
  })

  test.each([
    ['https://riverside.kirkway.localhost/login?return=%2Fgroups%3Fa%3D1%26b%3D2', ['/groups?a=1&b=2']],
    ['https://riverside.kirkway.localhost/setup', []],
    ['https://riverside.staging.kirkway.localhost/giving', ['https://riverside.staging.kirkway.localhost/giving']],
  ])('%s leads to its church and is kept for afterwards', async (url, kept) => {
    const postLoginUrls = heard(SET_POSTLOGIN_URL)
    await follow(url)
    expect(postLoginUrls).toEqual(kept)
    expect(frontRoute()).toMatchObject({ name: 'AutoSelectedOrg', params: { subdomain: 'riverside', url } })
  })

  test('a guest who is signing in counts as signed out, also for links of the church that they have come from', async () => {
    const { organization } = service.control.signIn({ guestOf: grace })
    Object.assign(PersonStore, { organization })
    const isGuest = jest.spyOn(keys, 'isOrgToken').mockResolvedValue(true)
    for (const [link, subdomain] of [
      ['https://grace.kirkway.localhost/calendar', 'grace'],
      ['https://riverside.kirkway.localhost/calendar', 'riverside'],
      ['kirkway://calendar', 'grace'],
    ] as const) {
      await follow(link)
      expect(frontRoute()).toMatchObject({ name: 'AutoSelectedOrg', params: { subdomain } })
    }
    expect(alerts).not.toHaveBeenCalled()
    isGuest.mockRestore()
  })

  test('an impersonation link opens its screen once the sign-in is shown', async () => {
    navigation.show('nothing')
    await until(() => openScreens().length === 0)
    await follow('https://grace.staging.kirkway.localhost/impersonate/abc')
    navigation.show('signIn')
    await until(() => frontRoute()?.name === 'Impersonate')
    expect(frontRoute()?.params).toEqual({ environment: 'staging', subdomain: 'grace', uuid: 'abc' })
  })
})

test('an impersonation link with a return address only leads there', async () => {
  await follow('https://grace.kirkway.localhost/impersonate/abc?return=kirkway%3A%2F%2Fgroups')
  expect(frontRoute()?.name).toBe('Groups')
  expect(PersonStore.isLoggedIn).toBe(true)
})

test('an impersonation link ends the login of whoever agrees to it', async () => {
  const follows = follow('https://grace.kirkway.localhost/impersonate/abc')
  const alert = await shownAlert()
  expect(PersonStore.isLoggedIn).toBe(true)
  alert.press('Cancel')
  await follows
  expect(PersonStore.isLoggedIn).toBe(true)
  alerts.mockClear()
  const followsAgain = follow('https://grace.kirkway.localhost/impersonate/abc')
  ;(await shownAlert()).press('Log in')
  await followsAgain
  expect(PersonStore.isLoggedIn).toBe(false)
})

test.each(['https://www.evil.example', 'https://grace.kirkway.localhost.evil.example'])(
  'an impersonation link of %s ends no session',
  async (origin) => {
    await follow(`${origin}/impersonate/1`)
    expect(PersonStore.isLoggedIn).toBe(true)
  },
)

describe('a link of another church', () => {
  const riversideLink = 'https://riverside.kirkway.localhost/calendar'

  test('offers the saved session there', async () => {
    await LoginManager.saveSavedSessionKeys({ [`session_${riverside}_1`]: 'x', [`session_${grace}_2`]: 'y' })
    const switches = heard(SWITCH_SESSION_EVENT)
    const postLoginUrls = heard(SET_POSTLOGIN_URL)
    await follow(riversideLink)
    const alert = await shownAlert()
    expect(alert).toMatchObject({
      title: 'Different church',
      message:
        "You're logged into Grace Church but trying to access Riverside Church. You'll be able to switch between churches by tapping on the Me icon on the top right.",
      buttons: ['Switch to this church', 'Open in Browser'],
    })
    alert.press('Switch to this church')
    expect([switches, postLoginUrls]).toEqual([[`session_${riverside}_1`], [riversideLink]])
    await LoginManager.saveSavedSessionKeys({})
  })

  test.each([
    [riversideLink, ['Log in', 'Open in Browser', 'Continue as guest']],
    ['https://riverside.kirkway.localhost/directory', ['Log in', 'Open in Browser']],
    ['https://harbor.kirkway.localhost/calendar', ['Log in', 'Open in Browser']],
  ])('%s offers %j', async (link, buttons) => {
    await follow(link)
    expect((await shownAlert()).buttons).toEqual(buttons)
  })

  test('leads to the sign-in there', async () => {
    const churches = heard(LOGGING_INTO_NEW_CHURCH)
    await follow(riversideLink)
    const leaving = jest.spyOn(LoginManager, 'leaveCurrentChurch').mockResolvedValue()
    ;(await shownAlert()).press('Log in')
    await until(() => churches.length)
    expect(leaving).toHaveBeenCalledWith('PromptForPhone')
    expect(churches).toMatchObject([{ campus: { id: '121' }, org: { id: riverside } }])

    ;(await shownAlert()).press('Continue as guest')
    await until(() => churches.length === 2)
    navigation.show('signIn')
    await until(() => frontRoute()?.name === 'GuestMode')
    expect(frontRoute()?.params).toEqual({ campus_id: '121' })
    leaving.mockRestore()
  })

  test('opens nothing when a logout closes the question', async () => {
    const onFail = jest.fn()
    await follow(riversideLink, onFail)
    const { press, close } = await shownAlert()
    close?.()
    expect([openedLinks(), onFail.mock.calls.length]).toEqual([[], 1])
    press('Open in Browser')
    await until(() => openedLinks().length)
    expect(openedLinks()).toEqual([riversideLink])
  })

  test('asks once, though two have come while the first one’s church was looked up', async () => {
    const lookUps = () => service.control.requests({ path: '/global/v2/campuses' }).length
    service.control.disturb({ path: '/global/v2/campuses', hold: true, times: 2 })
    const visits = [follow(riversideLink), follow(riversideLink)]
    await until(() => lookUps() === 2)
    service.control.settle()
    await Promise.all(visits)
    expect(alerts).toHaveBeenCalledTimes(1)
  })

  test('asks nobody who has opened a screen meanwhile', async () => {
    service.control.disturb({ path: '/global/v2/campuses', hold: true })
    const visit = follow(riversideLink)
    await until(() => service.control.requests({ path: '/global/v2/campuses' }).length === 1)
    await follow('kirkway://groups')
    service.control.settle()
    await visit
    expect(alerts).not.toHaveBeenCalled()
  })

  test('that nobody knows can be tried in the browser', async () => {
    const link = 'https://unknown%26per_page=1.kirkway.localhost/calendar'
    const onFail = jest.fn()
    await follow(link, onFail)
    const alert = await shownAlert()
    expect(alert).toMatchObject({
      title: 'Sorry',
      message: "We weren't able to open the link you provided. Would you like to try opening it your browser?",
      buttons: ['Open in Browser', 'Cancel'],
    })
    alert.press('Open in Browser')
    await until(() => openedLinks().length)
    expect([openedLinks(), onFail.mock.calls.length]).toEqual([[link], 1])
  })
})

describe('an address that a screen proposes', () => {
  const visit = (url: string, actionType?: 'push' | 'replace' | 'reset') =>
    proposeVisit(url, actionType ? { actionType } : {})
  const screens = () => (openScreens()[0] as { LoggedInNavigator: string[] }).LoggedInNavigator

  test('opens its screen as asked', async () => {
    visit('/home', 'reset')
    visit('/groups/events/1', 'push')
    visit('/groups/events/2', 'push')
    visit('/groups/events/2', 'push')
    expect(screens()).toEqual(['ChurchHome', 'GroupEventDetail', 'GroupEventDetail'])
    visit('/pages/a', 'push')
    visit('/pages/b', 'push')
    visit('/pages/c', 'push')
    expect(screens().slice(3)).toEqual(['CustomPage', 'CustomPageAlt', 'CustomPage'])
    visit('/directory', 'replace')
    expect(screens().slice(3)).toEqual(['CustomPage', 'CustomPageAlt', 'Directory'])
    visit('conversations', 'push')
    await until(() => frontRoute()?.name === 'Conversations')
    visit('/home')
    expect(openScreens()).toEqual([{ LoggedInNavigator: ['ChurchHome'] }])
    visit('/setup')
    visit('/conversations/1', 'replace')
    await until(() => frontRoute()?.name === 'Conversation')
    expect(openScreens()).toEqual([{ LoggedInNavigator: ['ChurchHome'] }, { ChatStack: ['Conversation'] }])
  })

  test("by the app's own scheme opens above what is there, and brings the link along", () => {
    visit('/messages/91', 'push')
    visit('kirkway://services/blockout_notifications/none?team_member_id=1', 'push')
    expect(screens().slice(-2)).toEqual(['ServicesMessage', 'ServicesBlockoutNotifications'])
    expect(frontRoute()?.params).toMatchObject({
      action: 'none',
      self_url: 'kirkway://services/blockout_notifications/none?team_member_id=1',
    })
    expect(openedLinks()).toEqual([])
  })

  test('of a page that the church keeps back is not found, unlike what lies under it', () => {
    Object.assign(PublishingStore, { builtInPages: { groups: 'unpublished', giving: 'published' } })
    visit('/home', 'reset')
    visit('/giving', 'push')
    visit('/calendar', 'push')
    visit('/groups/events/5', 'push')
    visit('/groups/', 'push')
    visit('/services', 'push')
    expect(screens()).toEqual(['ChurchHome', 'Giving', 'Calendar', 'GroupEventDetail', 'PageNotFound'])
  })

  test('without a screen opens where it belongs', async () => {
    for (const url of ['https://example.com/a/', 'mailto:office@grace.example', 'javascript:alert(1)']) visit(url)
    await until(() => openedLinks().length === 2)
    expect(openedLinks().sort()).toEqual(['https://example.com/a/', 'mailto:office@grace.example'])
    expect(alerts).not.toHaveBeenCalled()

    visit('otherapp://x')
    expect(await shownAlert()).toMatchObject({ title: 'Sorry', message: "We aren't able to open the requested URL" })
  })

  test.each([
    'kirkway://https://evil.example/y',
    'https://grace.kirkway.localhost/https:evil.example/y',
    '/https:/evil.example/y',
  ])('%s asks for no login that leads elsewhere', async (url) => {
    const signing = jest.spyOn(Request, 'signedLogin')
    visit(url)
    await follow(url)
    await until(() => frontRoute())
    expect(signing).not.toHaveBeenCalled()
    expect(webPages).toEqual([])
    signing.mockRestore()
  })

  test.each(['//evil.example/y', '/\\\\evil.example/y'])('with the path %s stays in the church', async (path) => {
    const signing = jest.spyOn(Request, 'signedLogin').mockResolvedValue('')
    visit(`https://grace.kirkway.localhost${path}`)
    await until(() => signing.mock.calls.length)
    expect(signing).toHaveBeenCalledWith('evil.example/y?source=kwa')
    signing.mockRestore()
  })

  test("without a screen opens the church's page, signed for a person and marked as the app's", async () => {
    const signing = jest.spyOn(Request, 'signedLogin').mockRejectedValueOnce(new Error('No connection'))
    visit('/about-us?a=1#team')
    const alert = await shownAlert()
    expect(alert).toMatchObject({
      title: 'Sorry...',
      message: "We couldn't open that page because of a temporary failure",
      buttons: ['Cancel', 'Try Again'],
    })
    expect(webPages).toEqual([])
    alert.press('Try Again')
    await until(() => webPages.length)
    const { host, pathname, searchParams } = new URL(webPages[0]?.url ?? '')
    expect([host, pathname]).toEqual([`api.kirkway.localhost:${service.port}`, '/login'])
    expect(searchParams.get('token')).toBe(tokenStore.authToken?.access_token)
    expect(searchParams.get('redirect')).toBe('about-us?a=1&source=kwa#team')
    signing.mockRestore()

    await navigation.browseAsGuest()
    visit('https://grace.kirkway.localhost/about-us?source=mail&a=1')
    await until(() => webPages.length === 2)
    expect(webPages[1]?.url).toBe('https://grace.kirkway.localhost/about-us?source=mail&source=kwa&a=1')
  })

  test('and that was closed stays closed, though an iPhone’s page still loads while it slides away', async () => {
    const isOpened = (path: string) => webPages.some(({ url }) => url.includes(path))
    const open = (path: string) => {
      visit(`https://grace.kirkway.localhost/${path}`)
      return until(() => isOpened(path))
    }
    await open('about-us')
    webPages[0]?.onDismiss()
    webPages[0]?.onUrlChange('https://grace.kirkway.localhost/welcome')
    await new Promise(setImmediate)
    await open('team')
    expect(isOpened('welcome')).toBe(false)
  })
})
