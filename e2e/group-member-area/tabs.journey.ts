// The four tabs of a group, and its dashboard.
import { calendarEventIds } from '../../stand-in/src/areas/calendar-registrations/calendar/samples.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { dismissAlert, lastButton, openLink, pressBack, shown, standsStill, tab, tapTwice } from '../steps.ts'
import { alpha, chooseFrom, expectNoAlert, recover, sunday } from './inside_steps.ts'

test.use({ now: sunday })

test('tabs replace each other, and links choose among them', async ({ app }) => {
  await openLink(app, 'groups')
  await shown(app, 'Alpha').first().tap()
  await expect(shown(app, 'Chat')).toBeVisible()
  await tab(app, 'Events').tap()
  await expect(shown(app, 'Film night')).toBeVisible()
  await tab(app, 'Resources').tap()
  await expect(shown(app, 'Study guide')).toBeVisible()
  await expect(tab(app, 'Groups')).toHaveAttribute('aria-selected', 'true')
  await pressBack(app)
  await expectScreen(app, 'Groups')

  await openLink(app, 'my/groups/8/events')
  await expect(lastButton(app, 'Actions')).toBeVisible()
  await openLink(app, 'my/groups/7/resources')
  await expect(shown(app, 'Study guide')).toBeVisible()
  await tab(app, 'Groups dashboard').tap()
  await expectScreen(app, 'GroupDetailMemberDashboard')
  // An event comes to lie there.
  await tapTwice(lastButton(app, 'View all events'), lastButton(app, 'Actions'))
  await expectScreen(app, 'GroupDetailMemberEvents')
  await openLink(app, 'my/groups/7/resources')
  await expectScreen(app, 'GroupDetailMemberResources')
  await openLink(app, 'my/groups/9/dashboard')
  await expect(tab(app, 'Leaders')).toBeVisible()
  await expect(shown(app, 'Members are confidential')).toBeVisible()
  await expect(shown(app, 'No events scheduled')).toBeVisible()
  await expect(lastButton(app, 'View all events')).toHaveCount(0)
})

test('the card shows the next two events, shared ones among them', async ({ app, service }) => {
  const add = (name: string, day: number) =>
    service.control.addGroupEvent({ group: '9', name, starts_at: `2027-01-${day}T15:00:00Z` })
  add('Lake walk', 16)
  add('Dune walk', 23)
  service.control.shareEvent({ group: '9', instance: calendarEventIds.services })
  service.control.disturb({ path: '/groups/v2/groups/9/events', status: 500, times: 1000 })
  await openLink(app, 'my/groups/9')
  await recover(app, service, 'Reload', shown(app, 'Sunday service'))
  await expect(shown(app, 'Lake walk')).toBeVisible()
  await expect(shown(app, 'Dune walk')).toHaveCount(0)
  await lastButton(app, 'View all events').tap()
  await expect(shown(app, 'Dune walk')).toBeVisible()
  await pressBack(app)
  await expectScreen(app, 'GroupDetailMemberDashboard')
  await shown(app, 'Shared event').tap()
  await expectScreen(app, 'CalendarEventDetail')
})

test('the conversations are read while the events are on their way, and not once more', async ({ app, service }) => {
  const conversations = { path: '/chat/v2/me/conversations' }
  service.control.disturb({ path: '/groups/v2/groups/7/events', hold: true })
  const answered = app.waitForResponse(/me\/conversations/)
  await openLink(app, 'my/groups/7')
  await (await answered).finished()
  // Elsewhere they would be old by then.
  await app.clock.fastForward(3000)
  service.control.settle()
  await expect(shown(app, 'Tuesday evenings')).toBeVisible()
  expect(service.control.requests(conversations)).toHaveLength(1)

  // The name by which the whole list is narrowed comes late, and pushes none of them away.
  service.control.disturb({ path: '/chat/v2/me/groups/Groups-Group-7', hold: true })
  await lastButton(app, 'View all conversations').tap()
  const row = shown(app, 'Prayer requests')
  await standsStill(row)
  const place = await row.boundingBox()
  service.control.settle()
  await expect(lastButton(app, 'Alpha')).toBeVisible()
  expect(await row.boundingBox()).toEqual(place)
})

test('the digest is switched, and the group is left', async ({ app, service }) => {
  await openLink(app, 'my/groups/7')
  await chooseFrom(app, 'Subscribe to daily email digest', 'Subscribe')
  await dismissAlert(app, 'Subscribed!')
  await chooseFrom(app, 'Unsubscribe from daily email digest', 'Unsubscribe')
  await dismissAlert(app, 'Unsubscribed!')
  await expect(lastButton(app, 'Subscribe to daily email digest')).toBeVisible()

  service.control.disturb({ path: `${alpha}/my_membership`, method: 'DELETE', status: 422 })
  await chooseFrom(app, 'Leave group', 'Leave')
  await dismissAlert(app, 'We could not remove your membership')
  // The tabs stay within reach on a slow network.
  service.control.disturb({ path: `${alpha}/my_membership`, method: 'DELETE', hold: true })
  await chooseFrom(app, 'Leave group', 'Leave')
  await tab(app, 'Resources').tap()
  await expect(shown(app, 'Study guide')).toBeVisible()
  service.control.settle()
  await expectScreen(app, 'Groups')
  await expect(shown(app, 'Hikers')).toBeVisible()
  await expect(shown(app, 'Alpha')).toHaveCount(0)
  await expectNoAlert(app)
  await openLink(app, 'my/groups/7')
  await dismissAlert(app, 'have access to this group')
})
