// Answering the requests of a plan.
import type { Page } from '@playwright/test'
import { phoneContext } from '../../scripts/phone_context.ts'
import { expect, expectScreen, test } from '../journey.ts'
import {
  answerAlert,
  button,
  heading,
  openedLinks,
  openLink,
  openScreen,
  pressBack,
  pullToRefresh,
  setAppState,
  shown,
  shownWith,
  tapTwice,
  worldOf,
} from '../steps.ts'
import { posts, tuesday } from './steps.ts'

test.use({ now: tuesday })

const schedules = '/services/v2/me/schedules'
const choice = (page: Page, row: string, name: string) =>
  page.getByRole('group', { name: row }).getByRole('radio', { name })
const reason = (page: Page) => page.getByPlaceholder('Reason (optional)')
const sendDecline = (page: Page) => button(page.getByRole('dialog'), 'Decline').tap()

test('one request is accepted behind a late pull, opened in the companion app, and declined after all', async ({
  app,
  service,
}) => {
  await app.evaluate(() => globalThis.kirkwayTest?.installApp('ruradaruviz'))
  await openLink(app, 'services/plans/5')
  await expect(shown(app, 'You have not responded.')).toBeVisible()
  service.control.disturb({ path: schedules, afterWork: true, hold: true })
  await pullToRefresh(shown(app, 'Mar 21'))
  await expect.poll(() => service.control.requests({ path: schedules })).toHaveLength(2)
  await button(app, 'Accept').tap()
  await expect(shown(app, 'This position is confirmed.')).toBeVisible()
  // The button that was pressed has gone.
  await expect(heading(app, 'My Positions')).toBeFocused()

  const lateLoad = app.waitForResponse(/me\/schedules\?/)
  service.control.settle()
  await lateLoad
  await button(app, 'View in Didivizo').tap()
  await expect.poll(() => openedLinks(app)).toEqual(['ruradaruviz:///plans/5'])
  await expect(shown(app, 'This position is confirmed.')).toBeVisible()

  await button(app, 'Options').tap()
  await shown(app, 'Decline...').tap()
  await sendDecline(app)
  await expectScreen(app, 'ChurchHome')
  expect(posts(service).map(({ path }) => path)).toEqual(['41/accept', '41/decline'])
})

test('a second tap on "Accept" doesn’t open the companion app', async ({ app }) => {
  const view = button(app, 'View in Didivizo')
  await app.evaluate(() => globalThis.kirkwayTest?.installApp('ruradaruviz'))
  await openLink(app, 'services/plans/5')
  await tapTwice(button(app, 'Accept'), view)
  await view.tap()
  await expect.poll(() => openedLinks(app)).toEqual(['ruradaruviz:///plans/5'])
})

test('who leaves while the answer is on its way, and comes back, sees what came of it', async ({ app, service }) => {
  service.control.disturb({ path: '/services/v2/people/*', hold: true })
  await openLink(app, 'services/plans/5')
  await button(app, 'Accept').tap()
  await expect.poll(() => posts(service)).toHaveLength(1)
  await pressBack(app)
  await expectScreen(app, 'ChurchHome')
  await openLink(app, 'services/plans/5')
  await expect(shown(app, 'You have not responded.')).toBeAttached()
  service.control.settle()
  await expect(shown(app, 'This position is confirmed.')).toBeVisible()
  expect(posts(service)).toHaveLength(1)
})

test('what is answered last arrives last, also by a link that comes while an answer is on its way', async ({
  app,
  service,
}) => {
  const answers = () => posts(service).map(({ path }) => path)
  service.control.disturb({ path: '/services/v2/people/*', hold: true })
  await openLink(app, 'messages/91')
  await shown(app, 'Accept request').tap()
  await answerAlert(app, 'Are you sure you want to accept this position?', 'Yes')
  await expect.poll(answers).toEqual(['41/accept'])
  await pressBack(app)
  await shown(app, 'Decline').tap()
  await expect(shown(app, 'You have not responded.')).toBeAttached()
  await expect(reason(app)).toHaveCount(0)
  service.control.settle()
  await sendDecline(app)
  await expectScreen(app, 'ServicesMessage')
  expect(answers()).toEqual(['41/accept', '41/decline'])
})

test('an acceptance of all whose answer is lost is not repeated over what was declined since', async ({
  app,
  service,
}) => {
  const [lost, declined] = ['/services/v2/people/1001/unscoped_schedules/43/accept', '41']
  service.control.disturb({ path: lost, afterWork: true, hold: true, cut: true })
  await openScreen(app, 'MyServices')
  await button(app, 'Accept all').tap()
  await answerAlert(app, 'Accept all requests?')
  await expect.poll(() => posts(service, '/accept')).toHaveLength(5)
  // By a mail that was opened in the browser.
  service.control.change({ type: 'Schedule', id: declined, attributes: { status: 'D' } })
  service.control.settle()
  await answerAlert(app, 'Some of your answers have arrived, but not all.')
  expect(posts(service)).toHaveLength(5)
})

test('a plan that stays open is read again on return, and what is about to be declined stays so', async ({
  app,
  service,
}) => {
  await openLink(app, 'services/plans/5')
  await expect(shown(app, '9–10:15am Service')).toBeVisible()
  await button(app, 'Decline...').tap()
  await reason(app).fill('Away')
  await setAppState(app, 'background')
  const { store } = worldOf(service)
  const [{ id = '' } = {}] = store.related(store.get('Schedule', '41'), 'times')
  service.control.change({ type: 'PlanTime', id, attributes: { starts_at: '2027-03-21T13:00:00Z' } })
  service.control.change({ type: 'Schedule', id: '41', attributes: { status: 'C' } })
  // The first try finds no network yet.
  service.control.disturb({ path: schedules, cut: true, times: 2 })
  await setAppState(app, 'active')
  await expect(shown(app, '8–10:15am Service')).toBeAttached()
  await expect(reason(app)).toHaveValue('Away')
  await sendDecline(app)
  await expectScreen(app, 'ChurchHome')
  expect(posts(service).map(({ path }) => path)).toEqual(['41/decline'])
})

test('"My services" is read again on return, however late the network comes, and keeps its lists until then', async ({
  app,
  service,
}) => {
  await openScreen(app, 'MyServices')
  // A list that is still on its way isn't asked for once more.
  for (const words of ['Accept all', 'Signups available', 'Dentist']) await expect(shown(app, words)).toBeVisible()
  await setAppState(app, 'background')
  service.control.addBlockout({
    reason: 'Exam',
    starts_at: '2027-03-12T06:00:00.000Z',
    ends_at: '2027-03-13T05:59:59.000Z',
  })
  const reads = () => service.control.requests({ path: '/services/v2/me/*', method: 'GET' }).length
  const before = reads()
  service.control.disturb({ path: '/services/v2/me/*', cut: true, times: 1000 })
  await setAppState(app, 'active')
  await expect.poll(reads).toBeGreaterThan(before + 6)
  await expect(button(app, 'Accept all')).toBeVisible()
  service.control.settle()
  await expect(shown(app, 'Exam')).toBeVisible()
  await expect(app.getByRole('alertdialog')).toHaveCount(0)
})

test('one service time is declined, and the choice outlives Back and a lost connection', async ({ app, service }) => {
  await openLink(app, 'services/plans/301')
  await expect(choice(app, 'Drums (Worship 11am)', 'Accept')).toBeChecked()
  await choice(app, 'Drums (Worship 9am)', 'Decline').tap()
  await button(app, /back$/).tap()
  await answerAlert(app, 'Discard changes?', "Don't leave")

  service.control.disturb({ path: '/services/v2/people/*', cut: true, times: 20 })
  service.control.disturb({ path: schedules, status: 403, times: 2 })
  await button(app, 'Submit response').tap()
  await reason(app).fill('Away')
  const failedReload = app.waitForResponse((response) => response.status() === 403)
  await sendDecline(app)
  await failedReload
  await answerAlert(app, 'We couldn’t find out whether this has worked.')
  service.control.settle()

  await expect(choice(app, 'Drums (Worship 9am)', 'Decline')).toBeChecked()
  await button(app, 'Submit response').tap()
  await expect(reason(app)).toHaveValue('Away')
  await sendDecline(app)
  await expect(shown(app, 'This position is confirmed.')).toBeVisible()
  await expect(shown(app, 'Drums (Worship 11am)')).toBeVisible()
  await expect(app.getByRole('status')).toContainText('Some accepted, some declined')
  expect(posts(service).at(-1)).toMatchObject({
    path: '42/accept',
    body: {
      data: { attributes: { reason: 'Away' }, relationships: { declined_plan_times: { data: [{ id: '3012' }] } } },
    },
  })
})

test('after a failed answer the plan stays, for another try or to say that the request has gone', async ({
  app,
  service,
}) => {
  const failure = 'There was an error accepting this request.'
  await openLink(app, 'services/plans/5')
  await expect(shown(app, 'You have not responded.')).toBeVisible()
  service.control.disturb({ path: '/services/v2/people/*', status: 422 })
  service.control.disturb({ path: schedules, status: 403 })
  const failedReload = app.waitForResponse((response) => response.status() === 403)
  await button(app, 'Accept').tap()
  await failedReload
  await answerAlert(app, failure)

  service.control.remove({ type: 'Schedule', id: '41' })
  await button(app, 'Accept').tap()
  await answerAlert(app, failure)
  await expect(shownWith(app, 'This request is no longer open.')).toBeVisible()
})

test('a plan that is held does not keep the next one from showing, and one that fails closes', async ({
  app,
  service,
}) => {
  service.control.disturb({ path: schedules, hold: true })
  await openLink(app, 'services/plans/5')
  await expect.poll(() => service.control.requests({ path: schedules })).toHaveLength(1)
  await button(app, /back$/).tap()
  await openLink(app, 'services/plans/302')
  await expect(shown(app, 'Park behind the hall, please.')).toBeVisible()

  service.control.disturb({ path: schedules, status: 403 })
  await openLink(app, 'services/plans/6')
  await answerAlert(app, 'There was an error loading the details for this plan.')
  await expectScreen(app, 'ChurchHome')
})

test("a mail's links ask once, and load nothing without a plan", async ({ app, service }) => {
  await openLink(app, 'services/scheduling_request/accept/abc?schedule_id=41')
  await expect(shown(app, 'No plan details to show.')).toBeVisible()
  expect(service.control.requests({ path: schedules })).toEqual([])

  await openLink(app, 'services/scheduling_request/accept/abc?plan_id=5&schedule_id=41')
  await answerAlert(app, 'Are you sure you want to accept this position? Mar 21: Drums (Worship)', 'No')
  service.control.disturb({ path: schedules, hold: true })
  await pullToRefresh(shown(app, 'Mar 21'))
  service.control.settle()
  await expect(app.getByLabel('Refreshing')).toBeHidden()
  await expect(app.getByRole('alertdialog')).toHaveCount(0)

  await openLink(app, 'services/scheduling_request/decline/abc?plan_id=5&schedule_id=41')
  await sendDecline(app)
  await expect.poll(() => posts(service)).toMatchObject([{ path: '41/decline' }])
  await expectScreen(app, 'ChurchHome')
  await openLink(app, 'services/scheduling_request/accept/abc?plan_id=5&schedule_id=41')
  await expect(shownWith(app, /isn.t for Ann Smith, or is no longer open/)).toBeVisible()

  // Her husband is asked for the same Sunday, on the same phone.
  await openLink(app, 'services/scheduling_request/accept/abc?plan_id=6&schedule_id=999')
  await expect(shownWith(app, /isn.t for Ann Smith/)).toBeVisible()
  await expect(button(app, 'Submit response')).toHaveCount(0)
})

test('the position that a mail declines stands on "Decline", and all that is sent is named', async ({
  app,
  service,
}) => {
  await openLink(app, 'services/scheduling_request/decline/abc?plan_id=6&schedule_id=43')
  await expect(choice(app, 'Drums (Worship)', 'Decline')).toBeChecked()
  await expect(shown(app, 'You have not responded.')).toBeVisible()
  // There is a mail for each position.
  await openLink(app, 'services/scheduling_request/decline/abc?plan_id=6&schedule_id=44')
  await expect(choice(app, 'Usher (Welcome)', 'Decline')).toBeChecked()
  await expect(choice(app, 'Drums (Worship)', 'Decline')).toBeChecked()
  await openLink(app, 'services/scheduling_request/accept/abc?plan_id=6&schedule_id=44')
  await expect(choice(app, 'Usher (Welcome)', 'Accept')).toBeChecked()
  await button(app, 'Submit response').tap()
  await expect(shown(app, 'Mar 28 Decline: Drums (Worship) Accept: Usher (Welcome)')).toBeVisible()
  await sendDecline(app)
  await expect(shown(app, 'This position is confirmed.')).toBeVisible()
  expect(posts(service).map(({ path }) => path)).toEqual(['43/decline', '44/accept'])

  // She is asked once more. Nothing else is open by now.
  service.control.change({ type: 'Schedule', id: '43', attributes: { status: 'U' } })
  await openLink(app, 'services/scheduling_request/decline/abc?plan_id=6&schedule_id=43')
  await expect(shown(app, 'Mar 28 Decline: Drums (Worship)')).toBeVisible()
  await sendDecline(app)
  await expect.poll(() => posts(service, '/decline')).toHaveLength(2)
  expect(posts(service)).toHaveLength(3)
})

test('"My services" accepts all requests in one go, and its blockout form opens again after Escape', async ({
  app,
  service,
}) => {
  await openScreen(app, 'MyServices')
  await button(app, 'Accept all').tap()
  await answerAlert(app, 'Accept all requests?')
  await expect(button(app, 'Accept all')).toBeHidden()
  await expect.poll(() => posts(service, '/accept')).toHaveLength(5)
  await expect.poll(() => service.control.requests({ path: schedules })).toHaveLength(2)

  await button(app, 'Add blockout').tap()
  await app.getByRole('switch', { name: 'All Day' }).focus()
  await app.keyboard.press('Escape')
  await expect(app.getByRole('dialog')).toHaveCount(0)
  await button(app, 'Add blockout').tap()
  await reason(app).fill('Moving house')
  await button(app, 'Save blockout').tap()
  await expect(shown(app, 'Moving house')).toBeVisible()
  expect(service.control.requests({ path: schedules })).toHaveLength(3)
})

test.describe('on Android', () => {
  test.use(phoneContext({ android: true }))

  test("the companion app's result codes have their texts", async ({ app }) => {
    await app.evaluate(() => globalThis.kirkwayTest?.installApp('com.quillmark.Corvane'))
    await openLink(app, 'services/plans/302')
    const problems = ['', 'You must log into your', 'You may be logged into the wrong', 'An error was encountered']
    for (const [activityResult, problem] of problems.entries()) {
      await app.evaluate((result) => Object.assign(globalThis.kirkwayTest ?? {}, result) && 0, { activityResult })
      await button(app, 'View in Didivizo').tap()
      if (problem) await answerAlert(app, problem)
    }
    const [started] = (await app.evaluate(() => globalThis.kirkwayTest?.startedActivities)) ?? []
    expect(started?.extras).toMatchObject({ plan_id: '302', person_account_center_id: '1001' })
  })
})
