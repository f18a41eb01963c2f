// From a church's link to a session: contact, code, profile.
import type { Page } from '@playwright/test'
import { firstScreen } from '../../scripts/sign_in.ts'
import type { StandIn } from '../../stand-in/src/main.ts'
import { grace } from '../../stand-in/src/samples/sample_churches.ts'
import { ann, contacts } from '../../stand-in/src/samples/sample_people.ts'
import { expect, expectScreen, test } from '../journey.ts'
import {
  alert,
  answerAlert,
  button,
  dismissAlert,
  lastButton,
  leaveAndReturn,
  logOut,
  openLink,
  pressBack,
  sending,
  storedJson,
  worldOf,
} from '../steps.ts'
import {
  askForCode,
  beginLogin,
  codeField,
  emailField,
  enterCode,
  logInAsAnn,
  logInByPhone,
  lookRound,
  openChurch,
  phoneField,
  verify,
} from './sign_in_steps.ts'

test.use({ scenario: 'rich' })

test('a church’s link shows its campuses by name, then the chosen one on the map', async ({ page, service }) => {
  for (const [id, name] of Object.entries({ 421: 'West', 422: 'Hall 10', 423: 'Hall 9' })) {
    service.control.change({ type: 'Campus', id, attributes: { name } })
  }
  await openChurch(page)
  await expect(page.getByText('Select your campus:')).toBeVisible()
  await expect(page.getByRole('button', { name: /^(West|Hall \d+)$/ })).toHaveText(['Hall 9', 'Hall 10', 'West'])
  await page.getByText('Hall 9').tap()
  await expect(page.getByRole('heading', { name: 'Hall 9' })).toBeVisible()
  await expect(page.getByText('200 Main St, Chicago, IL 60614')).toBeVisible()
  await expect(page.getByText('Is this the correct church? Log in to get started!')).toBeVisible()
  await expect(page.getByLabel('Map of Hall 9')).toBeVisible()
  await lastButton(page, '← Cancel').tap()
  await expect(page.getByText('Select your campus:')).toBeVisible()
})

test('whoever comes back from another church’s link signs in to the church that shows', async ({ page, service }) => {
  await beginLogin(page)
  await openLink(page, 'https://riverside.kirkway.localhost/setup')
  await expect(page.getByText('8 Bankside, London SE1 9JE')).toBeVisible()
  await pressBack(page)
  await expectScreen(page, 'PromptForPhone')
  await pressBack(page)
  await expect(page.getByRole('heading', { name: 'Lincoln Park' })).toBeVisible()
  await lastButton(page, 'Log in').tap()
  await logInAsAnn(page, service)
  expect(service.control.requests({ path: `/people/v2/people/${ann.atGrace}` }).length).toBeGreaterThan(0)
  expect(service.control.requests({ path: '/people/v2/campuses/421' }).length).toBeGreaterThan(0)
})

test('another church’s link leaves the sign-in below it as it was', async ({ page, service }) => {
  await openChurch(page, 'Lincoln Park')
  await openLink(page, 'https://grace.kirkway.localhost/calendar')
  await lastButton(page, 'Log in').tap()
  await verify(page, service, contacts.threeMatches)
  await expectScreen(page, 'PeopleList')
  await openLink(page, 'https://riverside.kirkway.localhost/groups')
  await lastButton(page, 'Log in').tap()
  await expectScreen(page, 'PromptForPhone')
  await pressBack(page)
  await pressBack(page)
  await lastButton(page, 'Contact Ben Smith').tap()
  await firstScreen(page)
  await expectScreen(page, 'Calendar')
})

test('a code that is accepted late doesn’t lead away from the church of a link', async ({ page, service }) => {
  await beginLogin(page)
  service.control.disturb({ path: '/global/v2/verified_contacts/*', hold: true })
  await verify(page, service, ann.phone)
  await sending(page).waitFor()
  await openLink(page, 'https://riverside.kirkway.localhost/setup')
  await expectScreen(page, 'AutoSelectedOrg')
  service.control.settle()
  await expect(sending(page)).toHaveCount(0)
  await expectScreen(page, 'AutoSelectedOrg')
  await pressBack(page)
  await lastButton(page, 'Next').tap()
  await expect(page.getByText('Hello, Ann!')).toBeVisible()
})

test('"Next" and Enter wait for a whole number, and for the number that shows', async ({ page, service }) => {
  await beginLogin(page)
  for (const [typed, shows] of [
    ['+1 (555) 123-456', '(555)123-456'],
    ['01571 2345678', '015712345678'],
  ] as const) {
    await phoneField(page).fill(typed)
    await expect(phoneField(page)).toHaveValue(shows)
    await expect(lastButton(page, 'Next')).toBeDisabled()
    await phoneField(page).press('Enter')
  }
  expect(service.control.requests({ path: '/global/v2/verified_contacts' })).toEqual([])
  await phoneField(page).fill('+1 (555) 123-4567')
  await expect(phoneField(page)).toHaveValue('(555)123-4567')
  await expect(lastButton(page, 'Next')).toBeEnabled()
  await lastButton(page, 'Use email').tap()
  await expect(page.getByText('To continue, please enter your email')).toBeVisible()
  await lastButton(page, 'Use phone').tap()
  await expect(phoneField(page)).toHaveValue('')
  await expect(lastButton(page, 'Next')).toBeDisabled()
})

test('whoever waits for the code’s dispatch can go back to the number', async ({ page, service }) => {
  await beginLogin(page)
  service.control.disturb({ path: '/global/v2/verified_contacts', hold: true })
  await askForCode(page, ann.phone)
  await expect(page.getByRole('progressbar').last()).toBeVisible()
  await pressBack(page)
  service.control.settle()
  await expect(page.getByRole('progressbar')).toHaveCount(0)
  await phoneField(page).fill(ann.phone)
  await expectScreen(page, 'PromptForPhone')
  await lastButton(page, 'Next').tap()
  await expectScreen(page, 'VerifyContact')
})

test('whoever waits for another code can type the first one, which has come meanwhile', async ({ page, service }) => {
  await page.clock.install()
  await beginLogin(page)
  await askForCode(page, ann.phone)
  await expect(page.getByText('You can request another code in')).toBeVisible()
  await page.clock.fastForward(30_000)
  service.control.disturb({ path: '/global/v2/verified_contacts/*', hold: true })
  await lastButton(page, 'Resend code').tap()
  await sending(page).waitFor()
  await pressBack(page)
  await expect(sending(page)).toHaveCount(0)
  await enterCode(page, service, ann.phone)
  await expect(page.getByText('Hello, Ann!')).toBeVisible()
})

test('the code’s screen is there again when the phone has closed the app meanwhile, and leads a newcomer on to the page of their link', async ({
  page,
  service,
}) => {
  const address = 'new@example.com'
  await openChurch(page, 'Lincoln Park')
  await openLink(page, 'https://grace.kirkway.localhost/groups')
  await lastButton(page, 'Log in').tap()
  await lastButton(page, 'Use email').tap()
  await askForCode(page, address)
  await expect.poll(() => storedJson(page, '@SignIn:awaitedCode')).toBeTruthy()
  await page.reload()
  await enterCode(page, service, address)

  await page.getByLabel('First name').fill('New')
  await page.getByLabel('Last name').fill('Comer')
  // The profile is made, and only the answer is lost.
  const contacts = '/global/v2/verified_contacts/*'
  service.control.disturb({ path: contacts, method: 'POST', afterWork: true, cut: true })
  await lastButton(page, 'Let’s go!').tap()
  await firstScreen(page)
  await expectScreen(page, 'Groups')
  const comers = worldOf(service)
    .store.all('Person', grace)
    .filter(({ attributes }) => attributes['last_name'] === 'Comer')
  expect(comers).toHaveLength(1)
  await page.reload()
  await firstScreen(page)
})

test('a wrong code, no answer, and a new code', async ({ page, service }) => {
  await page.clock.install()
  await beginLogin(page)
  await askForCode(page, ann.phone)
  await expect(page.getByText('Please enter the six-digit code sent to 555-\u2060010-\u20600001:')).toBeVisible()
  await codeField(page).fill('12 34 5a')
  await expect(lastButton(page, 'Next')).toBeDisabled()
  await codeField(page).fill('000 000')
  await lastButton(page, 'Next').tap()
  await dismissAlert(page, 'The code you entered was incorrect or has expired. Please try again.')
  await expect(codeField(page)).toBeFocused()

  service.control.disturb({ path: '/global/v2/verified_contacts/*', hold: true })
  await lastButton(page, 'Next').tap()
  await page.clock.fastForward(7000)
  await dismissAlert(page, 'Your request has timed out. Please try again.')
  service.control.settle()

  await page.clock.fastForward(30_000)
  service.control.disturb({ path: '/global/v2/verified_contacts/*', status: 429, times: 10 })
  await lastButton(page, 'Resend code').tap()
  await page.clock.fastForward(2000)
  await dismissAlert(page, 'Your request could not be handled at this time. Please try again later.')
  await expect(page.getByText('You can request another code in')).toBeVisible()
  await expect(page.getByText('code sent to')).toBeVisible()

  service.control.settle()
  await page.clock.fastForward(30_000)
  await lastButton(page, 'Resend code').tap()
  await expect(page.getByText('Please enter the six-digit code resent to 555-\u2060010-\u20600001:')).toBeVisible()
})

test('of three profiles the child’s leads nowhere, the others into the church', async ({ page, service }) => {
  await beginLogin(page)
  await verify(page, service, contacts.threeMatches)
  await expect(page.getByText('We found 3 profiles that match that mobile number.')).toBeVisible()
  await expect(page.getByRole('button', { name: /^Contact/ })).toHaveCount(3)
  await lastButton(page, 'Contact Cleo Smith').tap()
  await expect(page.getByText('Uh-oh!')).toBeVisible()
  await expect(alert(page)).toHaveCount(0)
  await lastButton(page, '← Back').tap()
  await lastButton(page, 'Contact Ben Smith').tap()
  await firstScreen(page)
  await expectScreen(page, 'ChurchHome')
})

test('whoever comes back to their profiles needn’t wait until they are read again', async ({ page, service }) => {
  await beginLogin(page)
  await verify(page, service, contacts.threeMatches)
  await expect(page.getByText('We found 3 profiles')).toBeVisible()
  service.control.disturb({ path: '/global/v2/verified_contacts/*', method: 'GET', hold: true })
  await leaveAndReturn(page)
  await sending(page).waitFor()
  await pressBack(page)
  await lastButton(page, 'Contact Cleo Smith').tap()
  await expect(page.getByText('Uh-oh!')).toBeVisible()
})

test('a profile can be chosen while they are asked for again in an outage', async ({ page, service }) => {
  const path = '/global/v2/verified_contacts/*'
  const asked = () => service.control.requests({ path, method: 'GET' }).length
  await beginLogin(page)
  await verify(page, service, contacts.threeMatches)
  await expect(page.getByText('We found 3 profiles')).toBeVisible()
  service.control.disturb({ path, method: 'GET', status: 500, times: Infinity })
  const atReturn = asked()
  await leaveAndReturn(page)
  await expect.poll(asked).toBeGreaterThan(atReturn)
  await expect(page.getByLabel('Loading spinner')).toHaveCount(0)
  service.control.settle()
  service.control.disturb({ path, method: 'GET', hold: true, times: Infinity })
  const inOutage = asked()
  await page.clock.fastForward('01:00')
  await expect.poll(asked).toBeGreaterThan(inOutage)
  await lastButton(page, 'Contact Cleo Smith').tap()
  await expect(page.getByText('Uh-oh!')).toBeVisible()
})

async function comeAsNora(page: Page, service: StandIn) {
  await lastButton(page, 'Use email').tap()
  await verify(page, service, contacts.noMatch)
  await page.getByPlaceholder('First').fill('Nora')
  await page.getByPlaceholder('Last').fill('Newman')
}

const profilesMade = (service: StandIn) =>
  service.control
    .requests({ path: '/global/v2/verified_contacts/*', method: 'POST' })
    .filter(({ path }) => path.endsWith('/people'))

test('an unknown phone number, then an unknown address, make one new profile', async ({ page, service }) => {
  await beginLogin(page)
  await askForCode(page, '5550199999')
  await expect(page.getByText('Almost there! Enter your email address to complete your profile.')).toBeVisible()
  await emailField(page).fill(contacts.noMatch)
  await lastButton(page, "Let's go!").tap()
  await enterCode(page, service, contacts.noMatch)
  await page.getByPlaceholder('First').fill('Nora')
  await page.getByPlaceholder('Last').fill('Newman')
  // An address that nobody carries yet may have no list of profiles.
  service.control.disturb({ path: '/global/v2/verified_contacts/*', method: 'GET', status: 404 })
  await lastButton(page, 'Let’s go!').dblclick()
  await firstScreen(page)
  expect(profilesMade(service)).toHaveLength(1)
})

test('when the network fails at the last step, the next try needs no typing and makes no second profile', async ({
  page,
  service,
}) => {
  await beginLogin(page)
  await expectScreen(page, 'PromptForPhone')
  // The church lies below, and these pages let through what lies behind them.
  await expect(button(page, 'Continue as guest')).toHaveCount(0)
  await comeAsNora(page, service)
  service.control.disturb({ path: '/global/v2/verified_contacts/*', method: 'POST', afterWork: true })
  service.control.disturb({ path: '/global/v2/verified_contacts/*', method: 'POST', cut: true })
  await lastButton(page, 'Let’s go!').tap()
  await dismissAlert(page, "Looks like we couldn't log you in! Please try again.")
  // This time the login has begun already.
  service.control.disturb({ path: '/people/v2/*', status: 500, times: 100 })
  await lastButton(page, 'Let’s go!').tap()
  await dismissAlert(page, "Looks like we couldn't log you in! Please try again.")
  await expectScreen(page, 'NewPerson')
  service.control.settle()
  await lastButton(page, 'Let’s go!').tap()
  await firstScreen(page)
  expect(profilesMade(service)).toHaveLength(1)
})

test('a name that is corrected after a failure is the profile’s, of which there is one', async ({ page, service }) => {
  const names = () =>
    worldOf(service)
      .store.all('Person', grace)
      .flatMap(({ attributes }) => (attributes['last_name'] === 'Newman' ? [attributes['first_name']] : []))
  await page.clock.install()
  await beginLogin(page)
  await comeAsNora(page, service)
  // The profile is made, but neither the answer nor the look at the profiles arrives.
  const path = '/global/v2/verified_contacts/*'
  service.control.disturb({ path, method: 'POST', afterWork: true, hold: true })
  await lastButton(page, 'Let’s go!').tap()
  await expect.poll(names).toEqual(['Nora'])
  service.control.disturb({ path, method: 'GET', cut: true, times: 10 })
  await page.clock.fastForward(60_000)
  await dismissAlert(page, 'We couldn’t find out whether this has worked.')
  service.control.settle()
  await page.getByPlaceholder('First').fill('Norah')
  service.control.disturb({ path: '/people/v2/*', status: 500, times: 100 })
  await lastButton(page, 'Let’s go!').tap()
  await dismissAlert(page, "Looks like we couldn't log you in! Please try again.")
  service.control.settle()
  await page.getByPlaceholder('First').fill('Noraleen')
  await lastButton(page, 'Let’s go!').tap()
  await firstScreen(page)
  await expect.poll(names).toEqual(['Noraleen'])
})

test('whoever closes the app after a failed login finds the profile that they have made', async ({ page, service }) => {
  await beginLogin(page)
  await comeAsNora(page, service)
  service.control.disturb({ path: '/people/v2/*', status: 500, times: 100 })
  await lastButton(page, 'Let’s go!').tap()
  await dismissAlert(page, "Looks like we couldn't log you in! Please try again.")
  service.control.settle()
  await page.reload()
  await enterCode(page, service, contacts.noMatch)
  await lastButton(page, 'Log in as Nora').tap()
  await firstScreen(page)
  expect(profilesMade(service)).toHaveLength(1)
})

const emailsAdded = (service: StandIn) =>
  service.control
    .requests({ path: '/people/v2/people/*', method: 'POST' })
    .filter(({ path }) => path.endsWith('/emails'))

async function chooseDan(page: Page, service: StandIn) {
  await beginLogin(page)
  await verify(page, service, contacts.threeMatches)
  await lastButton(page, 'Contact Dan Smith').tap()
}

test('a profile without an address gets the one that its person types, though the network fails and the phone ends the app', async ({
  page,
  service,
}) => {
  await chooseDan(page, service)
  await emailField(page).fill('a@b')
  await lastButton(page, "Let's go!").tap()
  await dismissAlert(page, 'Please enter a valid email address.', 'Try again')
  await emailField(page).fill('dan@example.com')
  service.control.disturb({ path: '/people/v2/people/1004/emails', method: 'POST', cut: true })
  await lastButton(page, "Let's go!").tap()
  await firstScreen(page)
  await expect.poll(() => emailsAdded(service)).toHaveLength(1)
  await page.reload()
  await firstScreen(page)
  const emails = () => worldOf(service).store.all('Email', grace)
  await expect
    .poll(() => emails().filter(({ attributes }) => attributes['address'] === 'dan@example.com'))
    .toHaveLength(1)
})

test('nobody gets the address that was typed for another profile', async ({ page, service }) => {
  await chooseDan(page, service)
  service.control.disturb({ path: '/global/v2/verified_contacts/*', method: 'POST', status: 451 })
  await emailField(page).fill('dan@example.com')
  await lastButton(page, "Let's go!").tap()
  await lastButton(page, 'Start over').tap()
  await lastButton(page, 'Log in').tap()
  await lastButton(page, 'Use email').tap()
  await verify(page, service, 'ben@example.com')
  await lastButton(page, 'Log in as Ben').tap()
  await firstScreen(page)
  await expectScreen(page, 'ChurchHome')
  expect(emailsAdded(service)).toEqual([])
})

test('after a failed login the next try is for the same campus', async ({ page, service }) => {
  await beginLogin(page)
  await askForCode(page, ann.phone)
  await enterCode(page, service, ann.phone)
  await page.getByText('Hello, Ann!').waitFor()
  service.control.disturb({ path: '/global/v2/verified_contacts/*', method: 'POST', status: 422 })
  await lastButton(page, 'Log in as Ann').tap()
  await dismissAlert(page, "Looks like we couldn't log you in! Please try again.")
  await expect(page.getByRole('heading', { name: 'Lincoln Park' })).toBeVisible()

  await lastButton(page, 'Log in').tap()
  await logInAsAnn(page, service)
  await expect(alert(page)).toHaveCount(0)
  expect(service.control.requests({ path: '/people/v2/campuses/421' }).length).toBeGreaterThan(0)
})

test('a session that can’t begin leaves the person signed out, with a way to try again', async ({ page, service }) => {
  await beginLogin(page)
  await verify(page, service, ann.phone)
  service.control.disturb({ path: '/publishing/v2/app_boot', status: 403, times: 10 })
  await lastButton(page, 'Log in as Ann').tap()
  await dismissAlert(page, "Looks like we couldn't log you in! Please try again.")
  service.control.settle()
  await logInByPhone(page)
  await logInAsAnn(page, service)
})

test('who is signed in waits for the church’s settings, and needs no other code', async ({ page, service }) => {
  const settings = '/publishing/v2/app_boot'
  await beginLogin(page)
  await verify(page, service, ann.phone)
  service.control.disturb({ path: settings, status: 500, times: 4 })
  await lastButton(page, 'Log in as Ann').tap()
  await firstScreen(page)
  await expectScreen(page, 'ChurchHome')
  expect(service.control.requests({ path: settings }).length).toBeGreaterThan(4)
  await expect(alert(page)).toHaveCount(0)
})

test('a guest goes back to looking round, or signs in and is where they wanted to be', async ({ page, service }) => {
  await lookRound(page)
  await openLink(page, 'directory')
  await expectScreen(page, 'PromptForPhone')
  await lastButton(page, 'Back').tap()
  await firstScreen(page)
  await expectScreen(page, 'ChurchHome')
  await page.waitForTimeout(500)
  await expectScreen(page, 'ChurchHome')

  await openLink(page, 'directory')
  await expectScreen(page, 'PromptForPhone')
  await verify(page, service, ann.phone)
  await lastButton(page, 'Log in as Ann').tap()
  await expectScreen(page, 'Directory')
})

test('whoever thinks again while they wait to look round signs in undisturbed', async ({ page, service }) => {
  const settings = '/publishing/v2/app_boot'
  await openChurch(page, 'Lincoln Park')
  service.control.disturb({ path: settings, hold: true })
  await lastButton(page, 'Continue as guest').tap()
  await expect.poll(() => service.control.requests({ path: settings })).toHaveLength(1)
  await pressBack(page)
  await lastButton(page, 'Log in').tap()
  await phoneField(page).fill('555')
  service.control.settle()
  // By then the church would have opened.
  await page.waitForTimeout(3000)
  await expect(phoneField(page)).toHaveValue('(555)')
  await logInAsAnn(page, service)
  await expectScreen(page, 'ChurchHome')
  await openLink(page, 'directory')
  await expectScreen(page, 'Directory')
})

test('whoever comes back finds their church, and only the profiles of the number they verified last', async ({
  page,
  service,
}) => {
  await lookRound(page)
  await logOut(page)
  await expectScreen(page, 'LoggedOut')
  for (const name of ['Log in', 'Continue as guest', 'Select a different church']) {
    await expect(lastButton(page, name)).toBeVisible()
  }
  await logInByPhone(page)
  await verify(page, service, contacts.threeMatches)
  await expect(page.getByText('We found 3 profiles')).toBeVisible()
  await pressBack(page)
  await expectScreen(page, 'VerifyContact')
  await pressBack(page)
  await expectScreen(page, 'PromptForPhone')
  await verify(page, service, contacts.onlyChildren)
  await expect(page.getByText('We found 2 profiles')).toBeVisible()
  await expect(page.getByText('Ben Smith')).toHaveCount(0)
})

test('an administrator’s link signs in as somebody else, once', async ({ page, service }) => {
  await beginLogin(page)
  await logInAsAnn(page, service)
  const link = service.control.loginLink({ person: '1002' }).replace('/login/', '/impersonate/')
  await openLink(page, link)
  await answerAlert(page, 'It logs you out first.', 'Log in')
  await expect(page.getByText(/impersonating/i)).toBeVisible()
  await firstScreen(page)
  const stored = await page.evaluate(() => Object.keys(localStorage).filter((key) => key.includes('session_')))
  expect(stored.some((key) => key.endsWith('session_42_1002'))).toBe(true)
  expect(stored.filter((key) => /undefined|null/.test(key))).toEqual([])

  await openLink(page, link)
  await answerAlert(page, 'It logs you out first.', 'Log in')
  await dismissAlert(page, 'We were unable to log you in at this time. Please try again.')
  await dismissAlert(page, 'Unable to impersonate. Please try again. (')
  await expectScreen(page, 'LoggedOut')
})

test('a code that is accepted late doesn’t bring the former contact back', async ({ page, service }) => {
  await page.clock.install()
  await beginLogin(page)
  await askForCode(page, contacts.threeMatches)
  await expectScreen(page, 'VerifyContact')
  service.control.disturb({ path: '/global/v2/verified_contacts/*', hold: true, afterWork: true })
  await enterCode(page, service, contacts.threeMatches)
  await page.clock.fastForward(7000)
  await dismissAlert(page, 'Your request has timed out. Please try again.')
  await pressBack(page)
  await askForCode(page, ann.phone)
  await expectScreen(page, 'VerifyContact')
  service.control.settle()
  await enterCode(page, service, ann.phone)
  await expect(page.getByText('Hello, Ann!')).toBeVisible()
})

test('a code whose answer is lost on the way leads on at the next try', async ({ page, service }) => {
  await page.clock.install()
  await beginLogin(page)
  await askForCode(page, ann.phone)
  service.control.disturb({ path: '/global/v2/verified_contacts/*', hold: true, afterWork: true })
  await enterCode(page, service, ann.phone)
  await sending(page).waitFor()
  await page.clock.fastForward(7000)
  await dismissAlert(page, 'Your request has timed out. Please try again.')
  await lastButton(page, 'Next').tap()
  await expect(page.getByText('Hello, Ann!')).toBeVisible()
})

test('a link that names an address has the code sent there, once', async ({ page, service }) => {
  await lookRound(page)
  await openLink(page, `directory?value=${ann.email}`)
  await expectScreen(page, 'VerifyContact')
  await pressBack(page)
  await expectScreen(page, 'ChurchHome')
  const contactsMade = () => service.control.requests({ path: '/global/v2/verified_contacts', method: 'POST' })
  expect(contactsMade()).toHaveLength(1)
})

test('who can’t get back to looking round can sign in', async ({ page, service }) => {
  await lookRound(page)
  await openLink(page, 'directory')
  await expectScreen(page, 'PromptForPhone')
  service.control.disturb({ path: '/sessions/tokens', status: 500, times: 5 })
  await lastButton(page, 'Back').tap()
  await dismissAlert(page, 'Unable to continue as guest. Please try again.')
  await expectScreen(page, 'LoggedOut')
  await logInByPhone(page)
})

test('on a new phone a church that can’t be looked at is still there for the next try', async ({ page, service }) => {
  await openChurch(page, 'Lincoln Park')
  service.control.disturb({ path: '/sessions/tokens', status: 500, times: 5 })
  await lastButton(page, 'Continue as guest').tap()
  await dismissAlert(page, 'Unable to continue as guest. Please try again.')
  service.control.settle()
  await lastButton(page, 'Log in').tap()
  await logInAsAnn(page, service)
})

test('profiles that can’t be loaded are no empty list', async ({ page, service }) => {
  await beginLogin(page)
  await askForCode(page, ann.phone)
  await expectScreen(page, 'VerifyContact')
  service.control.disturb({ path: '/global/v2/verified_contacts/*', method: 'GET', status: 500, times: 20 })
  await enterCode(page, service, ann.phone)
  await expect(lastButton(page, 'Try Again')).toBeVisible()
  service.control.settle()
  await lastButton(page, 'Try Again').tap()
  await expect(page.getByText('Hello, Ann!')).toBeVisible()
})

test.describe('signed in', () => {
  test.use({ scenario: 'signed-in' })

  test('a login link leads straight on, within the app’s own addresses', async ({ app }) => {
    await openLink(app, 'login?return=/groups&value=ann@example.com')
    await expectScreen(app, 'Groups')
    await openLink(app, 'login?return=https://elsewhere.example/groups')
    await expectScreen(app, 'ChurchHome')
    await openLink(app, 'login?return=/member-letters/7')
    await expect(app.locator('iframe')).toBeVisible()
    await expectScreen(app, 'ChurchHome')
  })
})
