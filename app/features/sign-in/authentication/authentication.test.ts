import { createElement, useContext } from 'react'
import { ann } from 'stand-in/src/samples/sample_people.ts'
import type { StandIn } from 'stand-in/src/stand_in.ts'
import { createRoot } from 'test-renderer'
import { appEvents, SET_POSTLOGIN_URL } from '@/core-services/app-state/app_events'
import { UnderAgeUserError } from '@/core-services/requests/request_errors'
import { GlobalsContext, GlobalsContextProvider } from '@/core-services/session/globals_context'
import { PersonStore } from '@/core-services/session/person_store'
import { mountTokens, startServiceForTests } from '@/core-services/testing/service_for_tests'
import { until } from '@/core-services/testing/until'
import { useGuestAuthentication } from './use_guest_authentication'
import { useImpersonateAuthentication } from './use_impersonate_authentication'
import { useLoginAuthentication } from './use_login_authentication'

const useScreen = (church: string) => ({
  ...useContext(GlobalsContext),
  logIn: useLoginAuthentication(),
  enterAsGuest: useGuestAuthentication({ campus_id: church }),
  impersonate: useImpersonateAuthentication({ environment: 'development', subdomain: church, uuid: 'spent' }),
})

let service: StandIn
let screen: ReturnType<typeof useScreen>
let close: () => void

/** Stands for the sign-in screen that runs one of the operations. */
async function showScreen(church = '421') {
  const root = createRoot()
  let drawn = false
  function Screen() {
    screen = useScreen(church)
    drawn = true
    return null
  }
  root.render(createElement(GlobalsContextProvider, null, createElement(Screen)))
  await until(() => drawn)
  close = () => root.unmount()
}

async function choose(person: string) {
  const { organization, campus, person: record, contact } = service.control.signIn({ person })
  screen.setGlobal('auth', 'selectedOrg', organization as never)
  screen.setGlobal('auth', 'selectedCampus', campus as never)
  screen.setGlobal('auth', 'selectedPerson', record as never)
  screen.setGlobal('auth', 'verifiedContact', { data: contact } as never)
  screen.setGlobal('auth', 'forceLogin', true)
  await until(() => screen.globals.auth.forceLogin)
}

beforeAll(async () => {
  service = await startServiceForTests()
  await mountTokens()
})
beforeEach(() => {
  service.control.reset()
  PersonStore.resetUserData()
})
afterEach(() => close())
afterAll(() => service.close())

test('the chosen person is signed in, and what was chosen is forgotten', async () => {
  await showScreen()
  await expect(screen.logIn()).rejects.toThrow('Missing verified contact information')
  await choose(ann.atGrace)
  await screen.logIn()
  expect(PersonStore).toMatchObject({ isLoggedIn: true, personId: ann.atGrace })
  await until(() => !screen.globals.auth.forceLogin)
  expect(screen.globals.auth).toMatchObject({ selectedOrg: null, isInGuestMode: false })
})

test('whoever has just made their profile is signed in though it can’t be read at once', async () => {
  await showScreen()
  await choose(ann.atGrace)
  service.control.disturb({ path: `/people/v2/people/${ann.atGrace}`, status: 404 })
  await screen.logIn()
  expect(PersonStore.isLoggedIn).toBe(true)
})

test('a child is refused, and nobody is signed in', async () => {
  await showScreen()
  await choose(ann.atGrace)
  service.control.disturb({ path: '/global/v2/verified_contacts/*', status: 451 })
  await expect(screen.logIn()).rejects.toBeInstanceOf(UnderAgeUserError)
  expect(PersonStore.isLoggedIn).toBe(false)
})

test('a guest keeps the address that guests may open, and loses any other', async () => {
  const postLoginUrl = jest.fn()
  const stopListening = appEvents.on(SET_POSTLOGIN_URL, postLoginUrl)
  for (const [path, isKept] of [
    ['calendar', true],
    ['directory', false],
  ] as const) {
    postLoginUrl.mockClear()
    await showScreen()
    screen.setGlobal('postLogin', 'postLoginUrl', `http://grace.kirkway.localhost/${path}`)
    await until(() => screen.globals.postLogin.postLoginUrl)
    await screen.enterAsGuest()
    await until(() => screen.globals.auth.isInGuestMode)
    expect(postLoginUrl.mock.calls).toEqual(isKept ? [] : [['']])
  }
  stopListening()
})

test('a campus without a church, and a church that nobody knows, begin no session', async () => {
  service.control.change({ type: 'Campus', id: '421', relationships: { organization: null } as never })
  await showScreen()
  await expect(screen.enterAsGuest()).rejects.toThrow('The campus belongs to no church')
  expect(screen.globals.auth.isInGuestMode).toBe(false)
  close()
  await showScreen('nowhere')
  await expect(screen.impersonate()).rejects.toThrow()
  expect(PersonStore.organization).toBeNull()
})
