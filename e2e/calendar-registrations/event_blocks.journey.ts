// Events as blocks of a church's page.
import type { Page } from '@playwright/test'
import { addCalendarEvent } from '../../stand-in/src/areas/calendar-registrations/calendar/events.ts'
import type { StandIn } from '../../stand-in/src/main.ts'
import { expect } from '../journey.ts'
import { button, openLink, shown, worldOf } from '../steps.ts'
import { emptyCalendar, queriesTo, test, tuesday } from './steps.ts'

test.use({ now: tuesday })

/**
 * Publishes a page whose blocks are the entries of the record, in their order, and opens it. The
 * type is the key, so a page can hold only one block of each type.
 */
function showBlocks(page: Page, { control }: StandIn, slug: string, blocks: Record<string, object>) {
  control.publishPage({ slug, blocks: Object.entries(blocks).map(([type, attributes]) => ({ type, attributes })) })
  return openLink(page, `pages/${slug}`)
}

test('the calendar block keeps to its days, and hands its view and campus on', async ({ app, service }) => {
  const asked = () => queriesTo(service, '/calendar/v2/events').at(-1)
  // Seven days from Tuesday, March 9 reach to the end of March 16 at the church. Summer time has
  // begun by then, five hours behind UTC, so the limit sent is 04:59:59.999 on the 17th.
  await showBlocks(app, service, 'week', { CalendarEvents: { layout: 'list', limit_by: 'days', limit_days: 7 } })
  await expect(shown(app, 'Book sale')).toHaveCount(1)
  await expect(shown(app, 'Monday, March 15')).toHaveCount(0)
  expect(asked()).toMatchObject({ per_page: '6', 'where[starts_at][lte]': '2027-03-17T04:59:59.999Z' })

  const featured = { layout: 'image', limit_by: 'count', limit_count: 1, only_featured: true }
  // The image layout must lead to the gallery and the list layout, further down, to the list.
  // Featured marks are left out in the block but shown in the full calendar.
  await showBlocks(app, service, 'featured', { CalendarEvents: featured })
  await expect(shown(app, 'Neighbourhood breakfast')).toBeVisible()
  await expect(shown(app, 'Featured')).toHaveCount(0)
  await expect.poll(asked).toMatchObject({ per_page: '1', 'where[featured]': '1' })
  await button(app, 'View full calendar').tap()
  await expect(app.getByTestId('calendar-gallery-view').getByText('Featured')).toHaveCount(2)

  await showBlocks(app, service, 'evanston', { CalendarEvents: { layout: 'list', campus_tag_id: 13 } })
  await button(app, 'View full calendar').tap()
  // Before this the calendar stood in its gallery, so the block's layout must win over the view
  // that was open last.
  await expect(app.getByTestId('calendar-list-view')).toBeVisible()
  await expect(button(app, 'Select campuses')).toHaveText('Evanston')
})

test('the signups block hands its filters on, and outlives the failure of another', async ({ app, service }) => {
  const path = '/registrations/v2/events'
  // Only the calendar's request fails. The message must appear exactly once, in that block's
  // place, while the signups beside it load as usual.
  service.control.disturb({ path: '/calendar/v2/events', status: 500, times: 100 })
  await showBlocks(app, service, 'both', {
    CalendarEvents: { layout: 'gallery' },
    Registrations: { limit_by: 'count', limit_count: 3, only_featured: true },
  })
  await expect(shown(app, 'This part of the page can’t be shown right now.')).toHaveCount(1)
  await expect(shown(app, 'A weekend at the lake')).toBeVisible()
  await expect(shown(app, 'Featured')).toHaveCount(0)
  // The signups want 'true' for the featured filter, where the calendar's requests carry '1'.
  expect(queriesTo(service, path)[0]).toMatchObject({
    per_page: '3',
    'where[featured]': 'true',
    filter: 'unarchived,published',
  })
  expect(service.control.requests({ path })[0]?.headers).not.toHaveProperty('x-cvn-api-version')

  // The block knows its campus and category only by id; the full list must turn 61 and 72 into the
  // chosen names in its pickers.
  const courses = { limit_by: 'count', limit_count: 1, campus_tag_id: 61, category_tag_id: 72 }
  await showBlocks(app, service, 'courses', { Registrations: { ...courses, event_times_scope: 'upcoming' } })
  await button(app, 'View all signups').tap()
  await expect(button(app, 'Select campus')).toHaveText('Lincoln Park')
  await expect(button(app, 'Select category')).toHaveText('Courses')
})

test.describe('on a phone in Berlin', () => {
  test.use({ timezoneId: 'Europe/Berlin' })

  test("events are read beside their area's zone, and without one keep the church's times", async ({
    app,
    service,
  }) => {
    emptyCalendar(service)
    addCalendarEvent(worldOf(service), { name: 'Concert', from: [3, '20:30'], until: [3, '22:00'] })
    // The zone is held back first and has only a 404 to give in the end.
    service.control.disturb({ path: '/calendar/v2/', hold: true, status: 404 })
    await showBlocks(app, service, 'week', { CalendarEvents: { layout: 'list' } })
    // Makes sure that the events were asked for while the zone was still open, which shows that
    // their request doesn't wait for it.
    await expect.poll(() => queriesTo(service, '/calendar/v2/events').length).toBeGreaterThan(0)
    service.control.settle()
    // Falling back to the phone's zone would give 3:30am on Saturday, March 13.
    await expect(shown(app, 'Friday, March 12, 8:30–10pm CST')).toBeVisible()
  })
})
