// Events that people sign up for, and the way through the church's registration pages.
import { calendarEventIds } from '../../stand-in/src/areas/calendar-registrations/calendar/samples.ts'
import { signupIds as ids } from '../../stand-in/src/areas/calendar-registrations/registrations/samples.ts'
import { grace } from '../../stand-in/src/samples/sample_churches.ts'
import { expect, expectScreen } from '../journey.ts'
import { button, leaveAndReturn, openLink, pressBack, setAppState, shown, tapPageLink } from '../steps.ts'
import { choose, preferOwnCampus, queriesTo, scrollBy, test, tuesday, webPage } from './steps.ts'

// Closing times, "next Monday" and the listed dates are all reckoned from this fixed day.
test.use({ now: tuesday })

const listPath = '/registrations/v2/events'

test("the list begins with the person's campus, and says which filters found nothing", async ({ app, service }) => {
  preferOwnCampus(service)
  await app.reload()
  await expectScreen(app, 'ChurchHome')
  await openLink(app, 'registrations')
  await expect(shown(app, 'Newcomers’ dinner')).toBeVisible()
  await expect(button(app, 'Select campus')).toHaveText('Lincoln Park')
  expect(queriesTo(service, listPath).at(-1)?.['where[campuses]']).toBe('61,0')

  const hairline = app.getByTestId('signups-hairline')
  // The line under the header is there from the start but transparent, so its opacity is checked,
  // not its presence; it shows only once the list has been scrolled.
  await expect(hairline).toHaveCSS('opacity', '0')
  await scrollBy(app.getByTestId('signups-list'), 900)
  await expect(hairline).toHaveCSS('opacity', '1')

  await choose(app, 'Select campus', 'Evanston')
  await expect(app.getByRole('link', { name: 'A weekend at the lake' })).toContainText('APR3→APR5')
  // Evanston stays chosen, so the two filters work together, and only the pair of them finds
  // nothing.
  await choose(app, 'Select category', 'Courses')
  await expect(shown(app, 'No events found')).toBeVisible()
  await expect(shown(app, 'Try a different location or category')).toBeVisible()
})

test('nothing covers the list while it is asked for again in an outage', async ({ app, service }) => {
  const asked = () => service.control.requests({ path: listPath, method: 'GET' }).length
  await openLink(app, 'registrations')
  const card = app.getByRole('link', { name: 'Newcomers’ dinner' })
  await expect(card).toBeVisible()
  service.control.disturb({ path: listPath, method: 'GET', status: 500, times: Infinity })
  // Counted before the app is left, so that a higher number proves a new request on return and not
  // a leftover of the first load.
  const atReturn = asked()
  await leaveAndReturn(app)
  await expect.poll(asked).toBeGreaterThan(atReturn)
  await expect(app.getByLabel('Loading spinner')).toHaveCount(0)
  service.control.settle()
  // Must come after settle, which would otherwise lift this hold along with the failures. From
  // here on requests neither fail nor end.
  service.control.disturb({ path: listPath, method: 'GET', hold: true, times: Infinity })
  const inOutage = asked()
  // Moves the page's clock on by one minute, which makes the app ask again without a real wait.
  await app.clock.fastForward('01:00')
  await expect.poll(asked).toBeGreaterThan(inOutage)
  // Playwright taps only what isn't covered, so a spinner or an error laid over the list would
  // make this time out.
  await card.tap()
  await expectScreen(app, 'RegistrationsEventIndex')
})

test('signups that the church keeps back are not asked for', async ({ app, service }) => {
  service.control.change({ type: 'AppSettings', id: grace, attributes: { built_in_pages: { registrations: 'draft' } } })
  // The app has to start again to learn of the changed settings.
  await app.reload()
  await expectScreen(app, 'ChurchHome')
  await openLink(app, 'registrations/events')
  await expect(shown(app, 'We seem to have strayed off course')).toBeVisible()
  // The screen must decide from the settings alone: nothing may be asked for first and hidden
  // afterwards.
  expect(service.control.requests({ path: '/registrations/*' })).toEqual([])
})

test('an event shows its prices, its closing time and which of its times are left', async ({ app }) => {
  await openLink(app, `registrations/events/${ids.priced}`)
  await expect(shown(app, 'Registration closes Mar 15 at 5pm')).toBeVisible()
  // Both prices are read as one text, while the old one is also an element of its own, which the
  // next check finds struck through.
  await expect(shown(app, '$15 $10 until next Monday')).toBeVisible()
  await expect(shown(app, '$15')).toHaveCSS('text-decoration-line', 'line-through')
  await expect(shown(app, 'Free')).toBeVisible()

  await openLink(app, `registrations/events/${ids.soldOut}`)
  await expect(button(app, 'Sold Out')).toBeDisabled()

  await openLink(app, `registrations/signups/${ids.separateTimes}`)
  await button(app, 'View availability').tap()
  // A name given as a string matches any part of it, so 'Mar 2' finds both March 24 and March 25.
  // The search stays within the dialog, as the page has a button for March 25 too.
  const times = app.getByRole('dialog').getByRole('button', { name: 'Mar 2' })
  await expect(times).toHaveText(['Mar 24, 2027, 6–8pmFull', 'Mar 25, 2027, 6–8pm'])
  await expect(times.first()).toBeDisabled()
  await times.last().tap()
  await expect(shown(app, '12 available')).toBeVisible()
  // The chosen time lies on top of the list of times, each with its own Done. The last one closes
  // only the upper layer; the next Done closes the dialog.
  await button(app, 'Done').last().tap()
  await expect(shown(app, '12 available')).toHaveCount(0)
  await button(app, 'Done').tap()
  await expect(times).toHaveCount(0)
  await button(app, /^Mar 25/).tap()
  await expect(shown(app, '12 available')).toBeVisible()
})

test('who has registered finds that on the event; forms open unsigned', async ({ app, service }) => {
  await openLink(app, `registrations/events/${ids.free}`)
  await button(app, 'Register').tap()
  const note = webPage(app).getByLabel('Anything we should know?')
  await note.fill('Two of us')
  await webPage(app).getByRole('link', { name: 'Tell us what you need' }).tap()
  await expectScreen(app, 'FormWebview')
  await expect(webPage(app).getByText('How can we pray for you?')).toBeVisible()
  // An exact comparison: the form gets its own parameter and nothing that the app adds elsewhere.
  expect(queriesTo(service, '/people/forms/7').at(-1)).toEqual({ x: '1' })
  // No login was asked to lead on to a form, which is what "unsigned" means here.
  expect(queriesTo(service, '/login').filter(({ redirect }) => redirect?.includes('/people/'))).toEqual([])

  await pressBack(app)
  // The text survives only if the registration page was kept beneath the form, and not loaded
  // again on the way back.
  await expect(note).toHaveValue('Two of us')
  await webPage(app).getByRole('button', { name: 'Complete registration' }).tap()
  await expect(webPage(app).getByText('You are registered')).toBeVisible()
  await pressBack(app)
  await expect(button(app, 'View registration')).toBeVisible()
  await expect(shown(app, 'Register again')).toBeVisible()
})

test('who can’t know whether their form has arrived is told to look first', async ({ app, service }) => {
  await openLink(app, `registrations/events/${ids.free}`)
  await button(app, 'Register').tap()
  const path = `/registrations/events/${ids.free}/reservations/new`
  // The service finishes its work before the connection is cut, so the registration exists
  // although the page never hears of it. Sending the form again could register the person twice.
  service.control.disturb({ path, method: 'POST', afterWork: true, cut: true })
  await webPage(app).getByRole('button', { name: 'Complete registration' }).tap()
  await expect(app.getByText(/confirm that your form was sent/)).toBeVisible()
  await pressBack(app)
  await expect(button(app, 'View registration')).toBeVisible()
})

test("the person's registrations open by their path alone", async ({ app, service }) => {
  await openLink(app, 'registrations/profile')
  await tapPageLink(app, webPage(app).getByRole('link', { name: 'print' }))
  await expectScreen(app, 'RegistrationsProfile')
  await webPage(app).getByRole('link', { name: 'First aid course' }).tap()
  await expect(webPage(app).getByText('You are registered')).toBeVisible()
  // Gathers the parameter names of all requests for this registration. The Set drops repeats and
  // keeps the order of first appearance, so that order is part of the expectation.
  const asked = queriesTo(service, '/registrations/registrations/55').flatMap(Object.keys)
  expect([...new Set(asked)]).toEqual(['source', 'start_draft_mode'])
})

test('an event stays through an outage, and opens without the zone of its area', async ({ app, service }) => {
  const { control } = service
  // The root of the area fails throughout, yet the event must open without it.
  control.disturb({ path: '/registrations/v2', status: 500, times: 100 })
  await openLink(app, `registrations/events/${ids.withWaitlist}`)
  await expect(button(app, 'Waitlist available')).toBeEnabled()

  const path = `${listPath}/${ids.withWaitlist}`
  await setAppState(app, 'background')
  control.disturb({ path, status: 500, times: 100 })
  // Time has to pass in the background before the return makes the app ask for the event again.
  await app.clock.fastForward(5000)
  await setAppState(app, 'active')
  // More than one failure means that a retry has failed as well. Only then does it say something
  // that the event still stands and no error has replaced it.
  await expect.poll(() => control.requests({ path }).filter(({ status }) => status === 500).length).toBeGreaterThan(1)
  await expect(button(app, 'Waitlist available')).toBeVisible()
  await expect(button(app, 'Try Again')).toHaveCount(0)
})

test.describe('a guest', () => {
  test.use({ scenario: 'guest' })

  test('has no bookmarks, and signs in to register, which ends on the event again', async ({ app, service }) => {
    await openLink(app, `calendar/event/${calendarEventIds.online}`)
    await expect(button(app, 'Attend online')).toBeVisible()
    await expect(button(app, 'Add bookmark')).toHaveCount(0)

    await openLink(app, `registrations/events/${ids.anns}`)
    await button(app, 'Register').tap()
    await expectScreen(app, 'PromptForPhone')
    // The service must know the person before the app signs in, or the event would be loaded again
    // as for a guest.
    service.control.reset({ scenario: 'signed-in' })
    await app.evaluate(() => globalThis.kirkwayTest?.signIn())
    // The person already has a registration for this event, so the button changes as soon as the
    // event is read with their account.
    await expect(button(app, 'View registration')).toBeVisible()
  })
})
