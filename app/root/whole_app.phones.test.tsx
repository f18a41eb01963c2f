// The whole app with the phones' own files, against the stand-in: from the welcome to the home, then to every address.
import { setTimeout as wait } from 'node:timers/promises'
import { format } from 'node:util'
import * as Sentry from '@sentry/react-native'
import { fireEvent, render, screen } from '@testing-library/react-native/pure'
import { createElement } from 'react'
import { AccessibilityInfo, Linking, Platform, StatusBar } from 'react-native'
import { paymentId } from 'service-contract'
import type { SampleAddress } from 'stand-in/src/samples/sample_addresses.ts'
import { leftOutViews } from '@/core-services/testing/left_out_views'
import { connectPhoneToService, traffic } from '@/core-services/testing/phone_network'
import { namelessButtons, needlessStops } from '@/core-services/testing/talkback'

let service: Awaited<ReturnType<typeof connectPhoneToService>>
let addresses: Record<string, SampleAddress>
const shownRoutes = new Set<string | undefined>()
let signedIn = false
const consoleErrors = jest.spyOn(console, 'error').mockImplementation(() => {})

// The app reads its settings as it loads, so it is loaded only once the service has its port.
const currentRoute = (): string | undefined =>
  require('@/core-services/app-state/visit_port').navigationRef.current?.getCurrentRoute()?.name

const linkedRoutes = (): string[] => {
  let names: string[] = []
  jest.isolateModules(() => {
    const { LoggedInNavigator, ChatStack } = require('@/core-services/app-state/route_tables').kwLinking.config.screens
    names = Object.keys({ ...LoggedInNavigator.screens, ...ChatStack.screens })
  })
  return names
}

// The first drawing compiles the whole app, on a fresh and busy machine for minutes.
jest.setTimeout(900_000)

beforeAll(async () => {
  service = await connectPhoneToService('rich')
  addresses = await service.control('sampleAddresses')
  process.env.EXPO_PUBLIC_CRASH_REPORTER_ADDRESS = 'https://key@reports.example/1'
  process.env.EXPO_PUBLIC_MERCHANT_IDENTIFIER = 'merchant.example'
  require('./start_up')
  const { App } = require('./app')
  require('@/core-services/app-state/visit_port').onNavigationChange(() => shownRoutes.add(currentRoute()))
  await render(<App />)
})

afterAll(async () => {
  service.close()
  await screen.unmount()
})

const measured = new WeakSet<object>()

/** Some parts draw nothing until they know their size. */
function layOut(): boolean {
  const views = screen.container.queryAll((view) => !!view.props['onLayout'] && !measured.has(view))
  for (const view of views) {
    measured.add(view)
    view.props['onLayout']({ nativeEvent: { layout: { x: 0, y: 0, width: 390, height: 600 } }, persist() {} })
  }
  return views.length > 0
}

/** Until several turns in a row have brought neither a request nor a new view. */
async function settle() {
  for (let quietTurns = 0; quietTurns < 4; ) {
    const before = traffic.begun
    do await wait(5)
    while (traffic.running > 0)
    quietTurns = layOut() || traffic.begun > before ? 0 : quietTurns + 1
  }
}

/** Ends early at a fault, which the caller will tell of. */
async function settleUntil(condition: () => boolean) {
  // Counted in turns: on a fresh machine, compiling a screen may hold everything up for long.
  for (let turn = 0; turn < 500; turn++) {
    await settle()
    if (condition() || hasFailed()) return
  }
}

async function reach(route: string) {
  // Some screens hand on to another one when their work is done.
  const isReached = () => shownRoutes.has(route) || currentRoute() === route
  await settleUntil(isReached)
  expect({ route: isReached() ? route : currentRoute(), faults: takeFaults() }).toEqual({ route, faults: [] })
}

const hasFailed = () => jest.mocked(Sentry.captureException).mock.calls.length > 0

const errorPage = /^(Uh-oh!|Oops!|Sorry\.\.\.|Sorry…)$/

/** Since iOS 26 an iPhone lays glass behind the buttons of a header, and where there is none to see. */
const buttonsOnGlass = () =>
  screen.container
    .queryAll(({ type, props }) => type === 'RNSScreenStackHeaderSubview' && /left|right/.test(props['type']))
    .filter(({ props }) => !props['hidesSharedBackground'])
    .map(() => "A header's button lies on glass")

/** What has gone wrong since the last look, also where the app has caught it. */
function takeFaults(): string[] {
  const reported = [Sentry.captureException, Sentry.captureMessage].map((capture) => jest.mocked(capture).mock.calls)
  const faults = [
    ...screen.queryAllByText(errorPage).map(({ children }) => `An error page says "${children}"`),
    ...reported.flatMap((calls) => calls.splice(0).map(([error]) => format(error))),
    ...consoleErrors.mock.calls.splice(0).map((parts) => format(...parts)),
    ...leftOutViews(screen.container),
    ...(Platform.OS === 'android'
      ? [...namelessButtons(screen.container), ...needlessStops(screen.container)]
      : buttonsOnGlass()),
  ]
  return faults.map((fault) => fault.split('\n').slice(0, 6).join('\n'))
}

async function found<View>(views: () => View[]): Promise<View> {
  await settleUntil(() => views().length > 0)
  const view = views().at(-1)
  if (view) return view
  const texts = screen.queryAllByText(/./).map(({ children }) => children)
  throw new Error(`That is not on ${currentRoute()}, which says: ${texts.join(' | ')}\n${takeFaults().join('\n')}`)
}

const press = async (text: string | RegExp) => fireEvent.press(await found(() => screen.queryAllByText(text)))
const type = async (label: string, text: string) =>
  fireEvent.changeText(await found(() => screen.queryAllByLabelText(label)), text)

async function choose(text: string) {
  if (Platform.OS === 'android') return press(text)
  await settleUntil(() => testPhone.choices.length > 0)
  const [{ options }, answer] = testPhone.choices.pop() ?? [{ options: ['nothing'] }]
  expect(options).toContain(text)
  answer?.(options.indexOf(text))
}

const orders = jest.spyOn(StatusBar, 'setBarStyle')
/** An iPhone asks the screens for it, Android takes an order. */
const clockColors = () =>
  Platform.OS === 'ios'
    ? screen.container.queryAll(({ props }) => !!props['statusBarStyle']).map(({ props }) => props['statusBarStyle'])
    : [orders.mock.lastCall?.[0].replace('-content', '')]

/** Where a screen reader was last told to go on. */
function readFrom(): string {
  const [text] = jest.mocked(AccessibilityInfo.sendAccessibilityEvent).mock.lastCall ?? []
  return String((text as { props?: { children?: string } } | undefined)?.props?.children)
}

function openLink(path: string) {
  shownRoutes.clear()
  for (const [, handler] of jest.mocked(Linking.addEventListener).mock.calls) handler({ url: `kirkway://${path}` })
}

async function logIn(beforeCode?: () => Promise<void>) {
  await press('Log in')
  await type('Email input textfield', 'ann@example.com')
  await press('Next')
  await settleUntil(() => currentRoute() === 'VerifyContact')
  await beforeCode?.()
  const message = (await service.control('messages')).at(-1)
  await type('Six-digit code input textfield', message?.text.slice(0, 6) ?? '')
  await press('Next')
  await press('Log in as Ann')
  await settleUntil(() => currentRoute() === 'ChurchHome')
}

test('from the welcome through the sign-in to the home', async () => {
  await press('Get started')
  await settleUntil(() => /find your church/.test(readFrom()))
  expect(readFrom()).toMatch(/find your church/)
  await press('Continue')
  await press('Grace Church')
  await logIn(async () => {
    expect(clockColors()).toEqual(['dark'])
    fireEvent.press(await found(() => screen.queryAllByLabelText('Help')))
    await choose('Resend code')
    await found(() => screen.queryAllByText(/six-digit code resent/))
  })
  signedIn = currentRoute() === 'ChurchHome'
  await reach('ChurchHome')
  expect(clockColors()).toEqual(['light'])
})

test.each(linkedRoutes())('a link opens %s', async (name) => {
  const address = addresses[name]
  if (!address) throw new Error('Give this route an address in stand-in/src/samples/sample_addresses.ts.')
  if (!signedIn) throw new Error('Nobody is signed in.')
  openLink('home')
  await reach('ChurchHome')
  openLink(address.path)
  await reach(address.leadsTo ?? name)
})

test('what is saved right before the phone is locked arrives, though the login is to be renewed, and a connection breaks', async () => {
  openLink('giving/profile/recurring-donations')
  await reach('FullRecurringList')
  await press(/35\.00/)
  fireEvent.press(await found(() => screen.queryAllByLabelText('Toggle recurring donation')))
  await settle()
  await service.control('endTokens', { reason: 'expired' })
  testPhone.refuseSecrets(1)
  await service.control('disturb', { path: '/giving/*', method: 'PATCH', cut: true })
  await press('Update')
  await testPhone.lock()
  await settle()
  expect(await service.control('requests', { path: '/giving/*', method: 'PATCH' })).toHaveLength(2)
  await testPhone.unlock()
  // Its sheet still slides away when a push leads elsewhere. Nothing in it is unsaved.
  openLink('conversations')
  await reach('Conversations')
  expect(takeFaults()).toEqual([])
})

test('a message that is sent right before the phone is locked arrives, though the login is to be renewed', async () => {
  const written = { path: '/chat/v2/me/conversations/13/messages', method: 'POST' }
  openLink('conversations/13')
  await reach('Conversation')
  await type('Send a message', 'I am sick')
  const send = await found(() => screen.queryAllByLabelText('Send message'))
  await service.control('endTokens', { reason: 'expired' })
  fireEvent.press(send)
  await testPhone.lock()
  await settle()
  const statuses = (await service.control('requests', written)).map(({ status }) => status)
  expect(statuses).toEqual([401, 201])
  await testPhone.unlock()
  await settle()
  expect(takeFaults()).toEqual([])
})

test('what is changed in the chat right before the phone is locked arrives, though a connection breaks', async () => {
  const change = { path: '/chat/v2/me/mark_all_read', method: 'POST' }
  openLink('conversations')
  await reach('Conversations')
  const markAllRead = await found(() => screen.queryAllByText('Mark all read'))
  await service.control('disturb', { ...change, cut: true })
  fireEvent.press(markAllRead)
  await testPhone.lock()
  await settle()
  expect(await service.control('requests', change)).toHaveLength(2)
  await testPhone.unlock()
  await settle()
  expect(takeFaults()).toEqual([])
})

test('a link in a sheet above another one leads to its screen', async () => {
  openLink('giving/profile/recurring-donations')
  await reach('FullRecurringList')
  await press(/15\.00/)
  fireEvent.press(await found(() => screen.queryAllByLabelText('Payment method')))
  await press('Add bank account')
  await reach('AddBankAccount')
  await settleUntil(() => screen.queryAllByLabelText('Payment method').length === 0)
  expect(takeFaults()).toEqual([])
})

test('a link from outside closes two sheets, one above the other, before it opens its own', async () => {
  openLink('giving/profile/recurring-donations')
  await reach('FullRecurringList')
  await press(/15\.00/)
  fireEvent.press(await found(() => screen.queryAllByLabelText('Payment method')))
  await found(() => screen.queryAllByText('Add bank account'))
  openLink('profile/edit')
  await reach('Profile')
  await found(() => screen.queryAllByText('Edit profile information'))
  expect(screen.queryAllByText('Add bank account')).toEqual([])
  expect(takeFaults()).toEqual([])
})

test('a link that closes the chat opens its own sheet, also on a slow phone', async () => {
  testPhone.slideFor(900)
  openLink('conversations')
  await reach('Conversations')
  openLink('profile/edit')
  await reach('Profile')
  await found(() => screen.queryAllByText('Edit profile information'))
  testPhone.slideFor(400)
  expect(takeFaults()).toEqual([])
})

test('a link closes the sheet below a list of choices', async () => {
  openLink('home')
  await reach('ChurchHome')
  openLink('profile/edit')
  fireEvent.press(await found(() => screen.queryAllByLabelText('Update photo')))
  await settle()
  openLink('home')
  await settle()
  await choose('Cancel')
  await reach('ChurchHome')
  await settleUntil(() => screen.queryAllByText('Edit profile information').length === 0)
  expect(screen.queryAllByText('Edit profile information')).toEqual([])
  expect(takeFaults()).toEqual([])
})

test('the thanks for a gift come when Apple Pay has gone', async () => {
  if (Platform.OS !== 'ios') return
  jest.spyOn(require('@stripe/stripe-react-native'), 'createPlatformPayPaymentMethod').mockImplementation(async () => {
    const close = testPhone.openSystemWindow('Apple Pay')
    await testPhone.cover()
    // It has answered, and says "Done" for a while.
    setTimeout(() => close(testPhone.uncover), 1500)
    return { paymentMethod: { id: paymentId('pm_1', { kind: 'applePay', brand: 'Visa', last4: '4242' }) } }
  })
  openLink('giving/donate?amount=25')
  await reach('DonationSetup')
  fireEvent.press(await found(() => screen.queryAllByLabelText('Payment method')))
  await press('Apple Pay')
  // Nobody presses anything while the list slides away.
  await settleUntil(() => screen.container.queryAll(({ type }) => type === 'ModalHost').length === 0)
  await press(/^Give \$25/)
  await found(() => screen.queryAllByText(/Thank You/))
  // A glance at the notices.
  await testPhone.cover()
  await settle()
  await testPhone.uncover()
  expect(screen.queryAllByText(/Thank You/)).toHaveLength(1)
  expect(takeFaults()).toEqual([])
})

test('a page of the church comes above the chat', async () => {
  const pages = () => screen.container.queryAll(({ type }) => type === 'WebView').length
  const browser = jest.spyOn(require('expo-web-browser'), 'openBrowserAsync').mockResolvedValue({ type: 'cancel' })
  openLink('conversations')
  await reach('Conversations')
  const before = pages()
  require('@/core-services/app-state/visit_port').proposeVisit('/serve')
  await settleUntil(() => browser.mock.calls.length > 0 || pages() > before)
  // An iPhone shows no window beside that of the chat.
  expect([browser.mock.calls.length, pages() - before]).toEqual(Platform.OS === 'ios' ? [1, 0] : [0, 1])
  expect(takeFaults()).toEqual([])
})

test('a link to another site takes the place of the church’s page', async () => {
  const { BrowserHelper } = require('@/app-shell/browser_helper')
  const { proposeVisit } = require('@/core-services/app-state/visit_port')
  const pages = () => screen.container.queryAll(({ type }) => type === 'WebView')
  openLink('home')
  await reach('ChurchHome')
  const before = pages().length
  proposeVisit('/serve')
  await settleUntil(() => pages().length > before)
  const browser = jest.spyOn(require('expo-web-browser'), 'openBrowserAsync').mockImplementation(async () => {
    testPhone.openSystemWindow('The browser')()
    return { type: 'cancel' }
  })
  browser.mockClear()
  await BrowserHelper.setDefaultBrowser(BrowserHelper.internalBrowser)
  await BrowserHelper.openURL('https://elsewhere.example/')
  await settleUntil(() => browser.mock.calls.length > 0)
  expect(browser).toHaveBeenCalledTimes(1)
  expect(takeFaults()).toEqual([])
})

test('an iPhone’s pull closes a form of the chat only while nothing is typed', async () => {
  const canBePulled = () =>
    screen.container.queryAll(({ props }) => 'gestureEnabled' in props).at(-1)?.props['gestureEnabled']
  openLink('home')
  await reach('ChurchHome')
  openLink('conversations')
  await reach('Conversations')
  await press('Get help')
  await press('Submit a bug report')
  await reach('BugReport')
  for (const [text, isFree] of [
    ['Send a photo', false],
    ['', true],
  ] as const) {
    await type('What were you trying to do when you encountered the bug?', text)
    expect(canBePulled()).toBe(isFree && Platform.OS === 'ios')
  }
})

test('a swipe over a form doesn’t leave it', async () => {
  openLink('services/blockouts/new')
  await reach('ServicesBlockoutScreen')
  const page = screen.container.queryAll(({ props }) => 'gestureEnabled' in props).at(-1)
  // Without a word, iPhones take a swipe anywhere for the one from the edge.
  expect(page?.props['fullScreenSwipeEnabled']).toBe('false')
})

test('a swipe past the newest message doesn’t close the chat', async () => {
  openLink('conversations/12')
  await reach('Conversation')
  const [chat] = screen.container.queryAll(({ props }) => props['stackPresentation'] === 'modal')
  // The list stands upside down: for an iPhone that is a pull at its top.
  expect(chat?.props['gestureEnabled']).toBe(false)
})

test('a web page is opened anew when the system has taken its memory, or the answer to its form is lost', async () => {
  const pages = () => screen.container.queryAll(({ type }) => type === 'WebView')
  openLink('registrations/profile')
  await reach('RegistrationsProfile')
  const blank = await found(pages)
  const count = pages().length
  const expectAnother = async (former: typeof blank) => {
    await settleUntil(() => pages().length === count && !pages().includes(former))
    expect(pages()).toHaveLength(count)
    expect(pages()).not.toContain(former)
  }
  blank.props['onContentProcessDidTerminate']()
  await expectAnother(blank)

  const form = await found(pages)
  form.props['onMessage']({ nativeEvent: { data: JSON.stringify({ type: 'formSent' }) } })
  // Android's first word on a page that could not be loaded.
  form.props['onLoad']({ nativeEvent: { url: 'https://grace.example/' } })
  await settle()
  const failure = form.props['renderError']()
  expect(failure.props.message).toMatch(/couldn't confirm that your form was sent/)
  failure.props.onRetry()
  await expectAnother(form)
})

test('links open after Android has drawn the app anew for larger letters, and only then taken the former one away', async () => {
  const { unmount } = screen
  await render(createElement(require('./app').App))
  await unmount()
  openLink('giving/profile/recurring-donations')
  await reach('FullRecurringList')
})

async function openTwoSheets() {
  openLink('profile/edit')
  fireEvent.press(await found(() => screen.queryAllByLabelText('Gender select')))
  await found(() => screen.queryAllByText('Female'))
}

test('who changes church leaves no sheet above its home', async () => {
  const { PersonStore } = require('@/core-services/session/person_store')
  const { makeSessionKey } = require('@/core-services/session/saved_sessions')
  const { appEvents, SWITCH_SESSION_EVENT } = require('@/core-services/app-state/app_events')
  await openTwoSheets()
  shownRoutes.clear()
  appEvents.emit(SWITCH_SESSION_EVENT, makeSessionKey(PersonStore.organization, PersonStore.person))
  await reach('ChurchHome')
})

test('a login that is refused leaves no sheet over the sign-in: neither of two, nor one below a window of the phone', async () => {
  const expectSignIn = async () => {
    await found(() => screen.queryAllByText('Log in'))
    expect(takeFaults()).toEqual([])
  }
  const refuse = () =>
    require('@/core-services/app-state/session_control').sessionControl().errorLogoutCurrentPerson(new Error('Refused'))
  await openTwoSheets()
  await refuse()
  await expectSignIn()

  await logIn()
  openLink('profile/edit')
  fireEvent.press(await found(() => screen.queryAllByLabelText('Update photo')))
  await settle()
  const refusal = refuse()
  await settle()
  await choose('Cancel')
  await refusal
  await expectSignIn()
})
