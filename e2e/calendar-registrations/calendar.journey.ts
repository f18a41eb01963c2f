// What is on at the church: the calendar's two views, its filters, and the page of an event.
import {
  addCalendarEvent,
  addCampusTag,
  configureCalendar,
} from '../../stand-in/src/areas/calendar-registrations/calendar/events.ts'
import { calendarEventIds as ids } from '../../stand-in/src/areas/calendar-registrations/calendar/samples.ts'
import { grace } from '../../stand-in/src/samples/sample_churches.ts'
import { expect, expectScreen } from '../journey.ts'
import { alert, button, heading, lastButton, openLink, pressBack, shown, tapTwice, worldOf } from '../steps.ts'
import { choose, emptyCalendar, preferOwnCampus, queriesTo, scrollBy, test, tuesday, webPage } from './steps.ts'

// The dates in these tests hang on this fixed day: day 0 is Tuesday, March 9, 2027, so day 3 of an
// added event is Friday, March 12.
test.use({ now: tuesday })

const feedPath = '/calendar/v2/events'
const notFound = 'We seem to have strayed off course'

test('the title follows the months, also after an event, and the chosen view outlives a restart', async ({ app }) => {
  await openLink(app, 'calendar')
  const list = app.getByTestId('calendar-list-view')
  // Rows come in while the list is scrolled, so a far day may not exist yet. Each try scrolls 300
  // further and gives the heading half a second; a miss throws, and toPass tries again at once,
  // for up to 40 seconds.
  async function scrollTo(day: string) {
    await expect(async () => {
      await scrollBy(list, 300)
      await heading(app, day).evaluate((element) => element.scrollIntoView(), null, { timeout: 500 })
    }).toPass({ intervals: [0], timeout: 40_000 })
  }
  await expect(shown(app, 'Featured')).toHaveCount(2)
  await expect(heading(app, 'Calendar')).toBeVisible()
  await scrollTo('Sunday, April 4')
  await expect(heading(app, 'April 2027')).toBeVisible()

  const position = () => list.evaluate(({ scrollTop }) => scrollTop)
  // This very one: further rows may come in below it meanwhile.
  const row = await button(app, /^Sunday service/)
    .last()
    .elementHandle()
  // A tap scrolls its target into view by itself. Doing that first keeps the tap from moving the
  // list after its position was noted, which would make the comparison after going back fail.
  await row?.scrollIntoViewIfNeeded()
  const before = await position()
  await row?.tap()
  await expect(shown(app, 'Repeats Every Sunday')).toBeVisible()
  await pressBack(app)
  await expect.poll(position).toBe(before)
  await scrollTo('Sunday, May 9')
  await expect(heading(app, 'May 2027')).toBeVisible()

  const [toggle, gallery] = [button(app, 'Toggle calendar view'), app.getByTestId('calendar-gallery-view')]
  // It stays in its place, so that the second tap is meant.
  await tapTwice(toggle, gallery)
  // Two switches lead from list to gallery and back to the list; the single tap that follows ends
  // on the gallery, which is the view the reload must bring back.
  await expect(list).toBeVisible()
  await toggle.tap()
  await expect(gallery).toBeVisible()
  // The gallery opens at the current month, although the list had been scrolled as far as May.
  await expect(heading(app, 'March 2027')).toBeVisible()
  await app.reload()
  await expectScreen(app, 'ChurchHome')
  await openLink(app, 'calendar')
  await expect(app.getByTestId('calendar-gallery-view')).toBeVisible()
})

test.describe('on a phone in Berlin', () => {
  test.use({ timezoneId: 'Europe/Berlin' })

  test("events stand under the church's days, a long one under each of its own", async ({ app, service }) => {
    const world = worldOf(service)
    emptyCalendar(service)
    configureCalendar(world, grace, { available_views: ['month'] })
    addCalendarEvent(world, { name: 'Retreat', from: [3, '18:00'], until: [5, '12:00'] })
    // 8:30pm in the church's zone is 3:30am on Saturday in Berlin. Sorting by the phone's days
    // would put the concert under March 13 instead of March 12.
    addCalendarEvent(world, { name: 'Concert', from: [3, '20:30'], until: [3, '22:00'] })
    await openLink(app, 'calendar')
    await expect(shown(app, '8:30–10pm CST')).toBeVisible()
    // The retreat runs from day 3 to day 5 and so stands under three days, with its start, "All
    // day" and its end. The zone changes from CST to CDT because summer time begins on Sunday,
    // March 14.
    await expect(app.getByTestId('calendar-list-view')).toHaveText(
      'Friday, March 12RetreatStarts 6pm CSTConcert8:30–10pm CST' +
        'Saturday, March 13RetreatAll daySunday, March 14RetreatEnds 12pm CDT',
    )
    // With the month as the only available view there is nothing to toggle to, and the emptied
    // calendar shows no filters either.
    await expect(button(app, /^(Select|Toggle)/)).toHaveCount(0)
  })
})

test('a picker whose choices can’t be read takes no list along', async ({ app, service }) => {
  const paths = ['/calendar/v2/campus_tags', '/registrations/v2/categories', '/groups/v2/campuses']
  // A hundred failures outlast the app's own retries, so the pickers can't recover while the test
  // looks at them.
  for (const path of paths) service.control.disturb({ path, status: 500, times: 100 })
  await openLink(app, 'calendar')
  await expect(button(app, 'Select categories')).toBeVisible()
  // Only the picker whose tags failed goes missing; the categories beside it stay. The same holds
  // for the signups below, whose campus picker stays when their categories fail.
  await expect(button(app, 'Select campuses')).toHaveCount(0)
  await openLink(app, 'registrations')
  await expect(shown(app, 'Newcomers’ dinner')).toBeVisible()
  await expect(button(app, 'Select campus')).toBeVisible()
})

test("links and the person's own campus choose the filters, which can be cleared", async ({ app, service }) => {
  preferOwnCampus(service)
  for (const name of ['Église', '100% Youth']) addCampusTag(worldOf(service), { name })
  await app.reload()
  await expectScreen(app, 'ChurchHome')
  // Reads the campus filter of the latest list request, or undefined when that request carried
  // none.
  const campusAsked = () => queriesTo(service, feedPath).at(-1)?.['where[campus]']

  // The names must be decoded exactly once: '100%25%20Youth' becomes '100% Youth', and decoding
  // that again would fail at the bare percent sign. A campus that doesn't exist falls back to the
  // person's own, Lincoln Park.
  for (const [query, campus] of [
    ['%C3%89glise', 'Église'],
    ['100%25%20Youth', '100% Youth'],
    ['nowhere&view=week', 'Lincoln Park'],
  ] as const) {
    await openLink(app, `calendar?campus=${query}`)
    await expect(button(app, 'Select campuses')).toHaveText(campus)
  }
  await expect.poll(campusAsked).toBe('12,0')
  await choose(app, 'Select campuses', 'All Campuses')
  await expect(shown(app, 'Book sale').first()).toBeVisible()
  // All Campuses must drop the parameter altogether, not send it empty. Waiting for the book sale
  // first makes sure that the list has been asked for again.
  expect(campusAsked()).toBeUndefined()

  await choose(app, 'Select campuses', 'Oak Park')
  await choose(app, 'Select categories', 'Music')
  await expect(shown(app, 'No events found.')).toBeVisible()
  // Neither filter is undone by hand: one tap must bring back events that the pair of them had
  // hidden.
  await button(app, 'Clear filters').tap()
  await expect(shown(app, 'Book sale').first()).toBeVisible()
  await expect(button(app, 'Select categories')).toHaveText('All Categories')
})

test('the poster of an event that was listed shows before the rest has come', async ({ app, service }) => {
  await openLink(app, 'calendar')
  // The pattern covers single events but not the list itself, so what shows on the page until
  // settle can only come from the row that was tapped.
  service.control.disturb({ path: `${feedPath}/*`, hold: true })
  await button(app, /^Neighbourhood breakfast/)
    .first()
    .tap()
  await expect(app.getByRole('button', { name: 'Share' }).last()).toBeVisible()
  // A count of zero would also pass on a page that has not been drawn yet, so it is checked only
  // after the Share button has shown.
  await expect(shown(app, 'Details')).toHaveCount(0)
  service.control.settle()
  await expect(shown(app, 'Details')).toBeVisible()
})

test('an event that the calendar leads to waits for its own answer alone', async ({ app, service }) => {
  await openLink(app, 'calendar')
  const event = button(app, /^Neighbourhood breakfast/).first()
  await event.waitFor()
  // Without a wildcard this holds only the root of the calendar's area, not the events beneath it.
  // The page must not wait for that answer, which is never released here.
  service.control.disturb({ path: '/calendar/v2/', hold: true, times: 9 })
  await event.tap()
  await expect(shown(app, 'Details')).toBeVisible()
})

test("an event's page shows its place and schedule, and leads to its signup or its group", async ({ app }) => {
  const map = app.getByRole('button', { name: 'Map of' })
  await openLink(app, `calendar/event/${ids.breakfast}`)
  await expect(button(app, 'Directions')).toBeVisible()
  await expect(map).toBeVisible()
  await expect(shown(app, 'Schedule')).toHaveCount(0)
  await lastButton(app, 'Share').tap()
  // The map lies under it, and would open a large one.
  await tapTwice(button(alert(app), 'OK'))
  // A trial tap runs all of Playwright's checks, including that nothing covers the button, but
  // doesn't tap. It shows that the alert has gone without leaving the page.
  await button(app, 'Directions').tap({ trial: true })
  // An open dialog here would mean that the second tap on OK had reached the map.
  await expect(app.getByRole('dialog')).toHaveCount(0)

  await openLink(app, `calendar/event/${ids.online}`)
  await expect(button(app, 'Attend online')).toBeVisible()
  await expect(map).toHaveCount(0)

  await openLink(app, `calendar/event/${ids.withSchedule}`)
  await expect(shown(app, '12:30pm')).toBeVisible()

  await openLink(app, `calendar/event/${ids.withSignup}`)
  await expect(shown(app, 'Signups are available for this event')).toBeVisible()
  await expect(button(app, 'Add bookmark')).toHaveCount(0)
  await button(app, 'Sign up').tap()
  await expectScreen(app, 'RegistrationsEventIndex')

  // The member's pattern is left open at its end and accepts longer screen names; the one for
  // non-members must match in full.
  for (const [id, name, screen] of [
    [ids.ofAnnsGroup, 'Walk by the lake', /^GroupDetailMember/],
    [ids.ofAnotherGroup, 'Open rehearsal', /^GroupDetailNonMember$/],
  ] as const) {
    await openLink(app, `calendar/event/${id}`)
    await expect(heading(app, name).first()).toBeVisible()
    await button(app, 'View group').tap()
    await expect.poll(() => app.evaluate(() => globalThis.kirkwayTest?.currentScreen?.())).toMatch(screen)
  }
})

test('a bookmark is sent once, for one date or all, and shows what the service holds', async ({ app, service }) => {
  const { control } = service
  const sent = () => control.requests({ path: `${feedPath}/*`, method: 'POST' }).map(({ body }) => body)
  // Builds the body that a bookmark request should carry; target tells one date ('current') from
  // the whole series ('all').
  const change = (type: string, target: string) => ({ data: { type, attributes: { target } } })

  await openLink(app, `calendar/event/${ids.concert}`)
  // Holding the answer keeps the button at "Adding...", so that it can be tapped again while the
  // first request is still under way.
  control.disturb({ path: `${feedPath}/${ids.concert}/bookmark`, hold: true })
  await button(app, 'Add bookmark').tap()
  await button(app, 'Adding...').tap()
  await expect.poll(sent).toHaveLength(1)
  control.settle()
  await expect(button(app, /Bookmarked/)).toBeVisible()

  await openLink(app, `calendar/event/${ids.choir}`)
  await button(app, 'Add bookmark').tap()
  await expect(shown(app, 'This is a recurring event')).toBeVisible()
  await button(app, 'Bookmark all dates').tap()
  await expect(button(app, /Bookmarked/)).toBeVisible()

  // The service refuses the removal, so after the alert the page must show the event as bookmarked
  // still, not the state that was hoped for.
  control.disturb({ path: `${feedPath}/${ids.choir}/unbookmark`, status: 422 })
  await button(app, /Bookmarked/).tap()
  await button(app, 'Remove this date').tap()
  await expect(app.getByRole('alertdialog')).toContainText('Oops!There was an error updating your bookmark.')
  await button(app, 'OK').tap()
  await expect(button(app, /Bookmarked/)).toBeVisible()
  // The complete list also catches a second request that came late from the tap on "Adding...",
  // which the earlier check for length 1 could have missed. The refused removal counts too, since
  // it was sent.
  expect(sent()).toEqual([
    change('EventBookmark', 'current'),
    change('EventBookmark', 'all'),
    change('EventUnbookmark', 'current'),
  ])
})

test('a failed load offers another try; what is not there is not found', async ({ app, service }) => {
  // Each row holds the link to open, the request to break, the name of the retry button, and a
  // text that shows only once loading has succeeded.
  for (const [path, request, retry, sign] of [
    ['calendar', feedPath, 'Refresh', 'Prayer at noon'],
    [`calendar/event/${ids.online}`, `${feedPath}/*`, 'Try Again', 'Attend online'],
    ['registrations', '/registrations/v2/events', 'Refresh', 'Pottery evening'],
    ['registrations/events/6003', '/registrations/v2/events/*', 'Try Again', 'Sold Out'],
  ] as const) {
    service.control.disturb({ path: request, status: 500, times: 100 })
    await openLink(app, path)
    await expect(button(app, retry)).toBeVisible()
    service.control.settle()
    await button(app, retry).tap()
    await expect(shown(app, sign)).toBeVisible()
  }

  // The next link finds the same screen, and not its failure.
  service.control.disturb({ path: '/registrations/v2/events/6002', status: 500, times: 100 })
  await openLink(app, 'registrations/events/6002')
  await expect(button(app, 'Try Again')).toBeVisible()
  await openLink(app, 'registrations/events/6001')
  await expect(shown(app, 'Newcomers’ dinner').first()).toBeVisible()

  await openLink(app, 'registrations/events/404')
  await expect(heading(app, 'Oops!')).toBeVisible()
  await expect(shown(app, notFound)).toBeVisible()
  // The id decodes to '../../x'. Put into the address as it is, '/calendar/v2/events/../../x'
  // would shrink to '/calendar/x', another resource; encoded again, it stays a single segment
  // below the events.
  await openLink(app, 'calendar/event/..%2F..%2Fx')
  await expectScreen(app, 'CalendarEventDetail')
  await expect(shown(app, notFound)).toBeVisible()
  // The pattern accepts an x after a slash as well as after '%2F', so a request to a shortened
  // path would turn up here and break the comparison.
  const asked = () => service.control.requests().filter(({ path }) => /[/F]x$/.test(path))
  await expect.poll(() => asked().map(({ path }) => path)).toEqual([`${feedPath}/..%2F..%2Fx`])
})

test("back walks through a request form's steps", async ({ app }) => {
  await openLink(app, 'calendar/forms/3')
  await webPage(app).getByLabel('What is it for?').fill('A birthday')
  await webPage(app).getByRole('button', { name: 'Next' }).tap()
  await expect(webPage(app).getByLabel('How many will come?')).toBeVisible()
  // This is the app's own back button, which must step back inside the web form before it leaves
  // the screen.
  await app.getByRole('button', { name: /back/i }).tap()
  await expect(webPage(app).getByLabel('What is it for?')).toBeVisible()
})

test.describe('a busy calendar', () => {
  test.use({ scenario: 'busy-calendar' })

  test('recycles its rows, asks for each page once, and says when one has failed', async ({ app, service }) => {
    await openLink(app, 'calendar')
    const list = app.getByTestId('calendar-list-view')
    await expect(shown(app, 'Prayer at noon')).toBeVisible()
    // Lists the offsets of the pages that were answered. A failed request gives false and the
    // first page, having no offset, gives null; both turn into an empty array, which flatMap
    // drops.
    const pages = () =>
      service.control
        .requests({ path: feedPath })
        .flatMap(({ url, status }) => (status === 200 && new URL(url).searchParams.get('offset')) || [])
    // At the end of the list a scroll further down moves nothing. Going back by 40 first makes
    // sure that the list really moves, and so notices that it is near its end.
    const scrollUntil = (isReached: () => unknown) =>
      expect(async () => {
        await scrollBy(list, -40)
        await scrollBy(list, 3000)
        await isReached()
      }).toPass({ intervals: [100], timeout: 45_000 })
    service.control.disturb({ path: feedPath, status: 500, times: 100 })
    // The short wait lets a miss end quickly, so that the next try goes on scrolling.
    await scrollUntil(() => expect(shown(app, 'Try again')).toBeVisible({ timeout: 250 }))
    service.control.settle()
    await shown(app, 'Try again').tap()
    await scrollUntil(() => expect(pages().length).toBeGreaterThan(3))
    // A page asked for twice would repeat its offset here, and a skipped one would leave a gap, as
    // in '50', '100', '100'.
    expect(pages().slice(0, 4)).toEqual(['50', '100', '150', '200'])
    // By now the first page and at least four more of 50 have come, so far fewer buttons than
    // events proves that rows out of sight are taken away.
    expect(await list.getByRole('button').count()).toBeLessThan(60)
  })
})
