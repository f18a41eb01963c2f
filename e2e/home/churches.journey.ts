// Switching church, logging out, and what guests see.
import type { Page } from '@playwright/test'
import { firstScreen } from '../../scripts/sign_in.ts'
import { ann } from '../../stand-in/src/samples/sample_people.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { emailField, phoneField, verify } from '../sign-in/sign_in_steps.ts'
import {
  alert,
  answerAlert,
  button,
  dismissAlert,
  lastButton,
  openLink,
  sending,
  shown,
  standsStill,
} from '../steps.ts'
import { chooseGrace } from '../week/week_steps.ts'
import { cards, choose, openMe, rows } from './home_steps.ts'

/**
 * The name goes into the pattern as it stands, so a shorter one matches more rows: "Church" finds
 * Grace Church and Riverside Church alike, as long as the row belongs to Ann Smith.
 */
const church = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`${name} Ann Smith`) })
/**
 * Joins the names of the keys, not their values, so that a test can look for a part of a key, such
 * as "session_42_" for the Grace login or "session_" for whichever login is left.
 */
const stored = (page: Page) => page.evaluate(() => Object.keys(localStorage).join(' '))

/**
 * Goes from the open "Me" screen through the question to the church search. It returns when that
 * screen is up, which says nothing about the stored login being gone: callers poll stored() for
 * that.
 */
async function logOut(page: Page, name: string, remark = '') {
  await standsStill(church(page, name))
  await church(page, name).tap()
  await choose(page, 'Log out')
  // The question and the first button are matched as one run of text, so nothing unexpected can
  // stand between them. Without a remark it ends in "log out?Never mind"; with one, a space and
  // the remark come in between.
  await expect(alert(page)).toContainText(`Are you sure you want to log out?${remark && ` ${remark}`}Never mind`)
  await answerAlert(page, '', 'Yes, log out')
  await expectScreen(page, 'FindChurch')
}

test.describe('with two churches', () => {
  test.use({ scenario: 'two-churches' })

  test('Ann switches to the other, removes the first, and logs out for good', async ({ app, service }) => {
    await openMe(app)
    await expect(cards(app).first()).toBeVisible()
    await expect(church(app, 'Grace Church').getByLabel('In use')).toBeVisible()
    await church(app, 'Riverside Church').tap()
    await choose(app, 'Switch to this account')
    await answerAlert(app, 'Do you want to log out and switch to Riverside Church?', 'Yes, switch')
    await expect(shown(app, 'Welcome to Riverside Church')).toBeVisible()
    await firstScreen(app)
    await openMe(app)
    await expect(shown(app, 'Groups you join will appear here for easy access')).toBeVisible()
    await expect(button(app, 'Explore upcoming events')).toBeVisible()
    // These three absences would also hold on a screen that has drawn nothing yet. The two texts
    // expected above show that the empty schedule is really there before this counts.
    await expect(cards(app).or(rows(app)).or(shown(app, 'You are scheduled'))).toHaveCount(0)

    await church(app, 'Grace Church').tap()
    await choose(app, 'Remove saved account')
    await answerAlert(app, 'saved accounts? Ann Smith will need a code to log in again.', 'Yes, remove it')
    await expect(church(app, 'Grace Church')).toHaveCount(0)
    await app.reload()
    await firstScreen(app)
    await openMe(app)
    // "Church" would match the rows of both churches, so a count of one says that a single saved
    // account is left after the restart, whichever it is.
    await expect(church(app, 'Church')).toHaveCount(1)
    expect(await stored(app)).not.toContain('session_42_')

    // Whoever closes the app while the logout still waits for the service is logged out all the same.
    service.control.disturb({ path: '/push-gateway/*', method: 'DELETE', hold: true })
    // The held DELETE gets no answer, yet logOut() must still reach the church search. The hold
    // has to be set first, or the request could be answered before the reload below.
    await logOut(app, 'Riverside Church')
    // Without a church number this covers every login on the phone: Grace was removed above and
    // Riverside is logged out here. The reload must wait for it, since it cuts off what the page
    // is still doing.
    await expect.poll(() => stored(app)).not.toContain('session_')
    await app.reload()
    // Either screen will do, as both are for somebody who is not logged in. The screen is polled
    // because the page has just begun to start again.
    await expect.poll(() => app.evaluate(() => globalThis.kirkwayTest?.currentScreen?.())).toMatch(/Welcome|LoggedOut/)
  })

  test('a switch during an outage costs neither login', async ({ app, service }) => {
    await openMe(app)
    await church(app, 'Riverside Church').tap()
    await choose(app, 'Switch to this account')
    // The outage begins once the choice is made but before it is confirmed, so it strikes the
    // switch itself and not the way to it. It lasts until settle(), however often the app tries
    // again.
    service.control.disturb({ path: '/people/v2/*', status: 500, times: Infinity })
    await answerAlert(app, 'Do you want to log out and switch to Riverside Church?', 'Yes, switch')
    await answerAlert(app, 'There was an error switching to the selected church. Please try again.', 'OK')
    service.control.settle()
    await firstScreen(app)
    await openMe(app)
    // The failed switch must leave the old church in use with its schedule, and the last check of
    // this test sees that the other one is still saved, too.
    await expect(church(app, 'Grace Church').getByLabel('In use')).toBeVisible()
    await expect(cards(app).first()).toBeVisible()
    await expect(church(app, 'Riverside Church')).toBeVisible()
  })

  test('a switch that takes too long can be given up', async ({ app, service }) => {
    await openMe(app)
    await church(app, 'Riverside Church').tap()
    await choose(app, 'Switch to this account')
    // The request is held and not refused: a refusal would lead to the error alert of the test
    // above, while this one needs a switch that doesn't end.
    service.control.disturb({ path: '/people/v2/active_apps', hold: true, times: Infinity })
    await answerAlert(app, 'Do you want to log out and switch to Riverside Church?', 'Yes, switch')
    // The clock may jump only after the switch has begun. A timer that is set after the jump would
    // not be moved forward by it, and the test would wait for a button that doesn't come.
    await sending(app).waitFor()
    await app.clock.fastForward(10_000)
    await button(app, 'Cancel').tap()
    await firstScreen(app)
    await openMe(app)
    await expect(church(app, 'Grace Church').getByLabel('In use')).toBeVisible()
    // Giving up is the user's own choice, so no error may be reported for it. This is checked
    // last, when the app has long been back in the old church.
    await expect(alert(app)).toHaveCount(0)
  })

  test('who logs out of one reads that they stay logged in to the other', async ({ app }) => {
    await openMe(app)
    await logOut(app, 'Grace Church', 'Ann Smith at Riverside Church stays logged in on this phone.')
    // The number matters here: the login at Riverside Church stays, so a check for "session_"
    // alone would fail.
    await expect.poll(() => stored(app)).not.toContain('session_42_')
    await app.reload()
    await lastButton(app, 'Log in').tap()
    // Logging in asks for a phone number or an email address, which shows that the Grace login was
    // not quietly taken up again. Either field may come first.
    await expect(phoneField(app).or(emailField(app))).toBeVisible()
  })

  test('Ann deletes her login data for one, and the other stays', async ({ app }) => {
    await openMe(app)
    await church(app, 'Grace Church').tap()
    await choose(app, 'Delete your login data')
    await answerAlert(app, 'please contact them at hello@grace.example if you', 'Yes, delete it')
    await answerAlert(app, 'Your account has been deleted.')
    await expectScreen(app, 'FindChurch')
    await expect.poll(() => stored(app)).not.toContain('session_42_')
    // This has to follow the poll above. Before the Grace key is gone, "session_" would be found
    // in "session_42_" itself and would prove nothing about the other church.
    expect(await stored(app)).toContain('session_')
  })
})

test('on a shared phone the questions say whose login stays', async ({ app, service }) => {
  // The counterpart of church(): here both logins belong to the same church, so the church is
  // fixed in the pattern and the person tells the rows apart.
  const person = (name: string) => app.getByRole('button', { name: new RegExp(`Grace Church ${name}`) })
  await openMe(app)
  // The position is part of the page's state and would be lost with a reload, so it is set in the
  // running app, before the search is opened.
  await app.evaluate(() =>
    Object.assign(globalThis.kirkwayTest ?? {}, { location: { answer: 'granted', latitude: 41.9, longitude: -87.6 } }),
  )
  await button(app, 'Church search').tap()
  await answerAlert(app, 'Find another church?', 'Search')
  await chooseGrace(app, service, 'ben@example.com', 'Ben')
  await openMe(app)
  await person('Ann Smith').tap()
  await choose(app, 'Switch to this account')
  // Ben is the one logged in now, so the question names him as the one who stays. It is turned
  // down, and he is still there to log out below, where the remark names Ann instead.
  await dismissAlert(
    app,
    'switch to Grace Church? Ben Smith at Grace Church stays logged in on this phone.',
    'Never mind',
  )
  await person('Ben Smith').tap()
  await choose(app, 'Log out')
  await answerAlert(app, 'log out? Ann Smith at Grace Church stays logged in on this phone.', 'Yes, log out')
  await expectScreen(app, 'FindChurch')
})

test('the church search asks first, and whoever turns back from it is still logged in', async ({ app }) => {
  const search = button(app, 'Church search')
  const question = 'Ann Smith at Grace Church stays logged in on this phone.'
  await openMe(app)
  await standsStill(search)
  await search.tap()
  await dismissAlert(app, question, 'Never mind')
  // Turning back must leave the user on the same screen, from which the search is tapped a second
  // time.
  await expectScreen(app, 'MyKirkwaySubscreen')
  await search.tap()
  await answerAlert(app, question, 'Search')
  await expectScreen(app, 'FindChurch')
  await app.reload()
  await lastButton(app, 'Log in').tap()
  // No code is entered between the button and this line. If the search had ended the login, the
  // app would ask for a phone number here and this would not be reached.
  await firstScreen(app)
  await openMe(app)
  await expect(church(app, 'Grace Church').getByLabel('In use')).toBeVisible()
})

test('a guest who has left a login behind reads of it before the search, too', async ({ app }) => {
  await openLink(app, 'https://riverside.kirkway.localhost/calendar')
  // From here on the user is a guest at Riverside Church, while Ann's login at Grace Church stays
  // saved. The question further down must name that login although it isn't in use.
  await answerAlert(app, 'Different church', 'Continue as guest')
  await openLink(app, 'home')
  await openMe(app)
  await button(app, 'Church search').tap()
  await answerAlert(app, 'Ann Smith at Grace Church stays logged in on this phone.', 'Search')
  await expectScreen(app, 'FindChurch')
  await app.reload()
  await expectScreen(app, 'LoggedOut')
})

test('a look at another church during an outage costs nobody their login', async ({ app, service }) => {
  await openLink(app, 'https://riverside.kirkway.localhost/calendar')
  // The question has to be on the screen before the outage starts, so that the failure hits the
  // answer to it and not the link that leads there.
  await expect(alert(app, 'Different church')).toBeVisible()
  for (const path of ['/global/v2/campuses/*', '/people/v2/*']) {
    service.control.disturb({ path, status: 500, times: Infinity })
  }
  await answerAlert(app, 'Different church', 'Continue as guest')
  await dismissAlert(app, 'Unable to continue as guest.')
  await expectScreen(app, 'LoggedOut')
  await lastButton(app, 'Log in').tap()
  // The outage still lasts, so this first attempt to log in again must fail with an alert. The
  // same button works after settle() without a code, so neither failure has cost the login.
  await dismissAlert(app, 'There was an error switching')
  service.control.settle()
  await lastButton(app, 'Log in').tap()
  await firstScreen(app)
  await openMe(app)
  await expect(church(app, 'Grace Church').getByLabel('In use')).toBeVisible()
})

test.describe('a guest', () => {
  test.use({ scenario: 'starts-on-me' })

  test('sees the church’s picture first, logs in from "Me", and the next guest sees the picture again', async ({
    app,
    service,
  }) => {
    // A locator is looked up anew at each use, so the same one serves for the first guest and,
    // after the logout, for the next.
    const picture = app.getByRole('img', { name: 'Grace Church' })
    await expect(picture).toBeVisible()
    await expect(app.getByRole('heading', { name: 'Home' })).toBeVisible()
    await app.getByRole('tab', { name: 'Calendar' }).tap()
    await expectScreen(app, 'Calendar')
    await app.getByRole('tab', { name: 'Me' }).tap()
    await expect(shown(app, 'Viewing as guest')).toBeVisible()
    await expect(app.getByRole('heading', { name: 'Me', exact: true })).toBeVisible()
    await expect(shown(app, 'No saved churches')).toBeVisible()

    await button(app, 'Log in').tap()
    await verify(app, service, ann.phone)
    await button(app, 'Log in as Ann').tap()
    await expect(shown(app, 'My profile and settings')).toBeVisible()
    await logOut(app, 'Grace Church')
    await app.evaluate(() => globalThis.kirkwayTest?.enterAsGuest('421'))
    await expect(picture).toBeVisible()
  })
})

test('a guest has no saved church in use, and comes back to "Me" from the profile button', async ({ app, service }) => {
  await app.evaluate(() => globalThis.kirkwayTest?.logOut())
  // The logout is awaited in a call of its own before the guest enters, so the two don't overlap.
  await app.evaluate(() => globalThis.kirkwayTest?.enterAsGuest('421'))
  await firstScreen(app)
  await openLink(app, 'home')
  await openMe(app)
  await expect(church(app, 'Grace Church')).toBeVisible()
  // The row itself is expected first, because a missing row would have no "In use" mark either.
  await expect(church(app, 'Grace Church').getByLabel('In use')).toHaveCount(0)
  await button(app, 'Log in').tap()
  await verify(app, service, ann.phone)
  await button(app, 'Log in as Ann').tap()
  // Nothing opens "Me" again after the login: the app has to come back to it by itself.
  await expect(shown(app, 'My profile and settings')).toBeVisible()
})
