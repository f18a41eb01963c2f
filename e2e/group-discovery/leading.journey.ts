// Requests to join, the members list, and what leaders do there.
import type { Page } from '@playwright/test'
import { firstScreen } from '../../scripts/sign_in.ts'
import { birthdateAt } from '../../stand-in/src/areas/people/index.ts'
import { cast, groupIds } from '../../stand-in/src/samples/cast.ts'
import { expect, expectScreen, test } from '../journey.ts'
import {
  bodiesTo,
  dismissAlert,
  expectListening,
  lastButton,
  openLink,
  pressBack,
  setAppState,
  shown,
  worldOf,
} from '../steps.ts'
import { expectNoSheet, queriesTo, recover } from './group_steps.ts'

const alpha = '/groups/v2/me/groups/7'
const row = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) })
const memberRows = (page: Page) => page.getByRole('button', { name: /View details|Edit visible information/ })

test('a group that isn’t one’s own leads home; an outage stays and can be tried again', async ({ app, service }) => {
  await openLink(app, 'my/groups/999/applications')
  await dismissAlert(app, "You don't have access to this group")
  await expectScreen(app, 'Groups')

  service.control.disturb({ path: alpha, status: 500, times: 100 })
  await openLink(app, 'my/groups/7/applications')
  await expect.poll(() => bodiesTo(service, alpha, 'GET').length).toBeGreaterThanOrEqual(4)
  await recover(app, service, 'Refresh', shown(app, 'Pending requests'))

  const ledByAnn = { type: 'Membership', id: service.control.membershipId({ group: '9', person: cast.ann }) }
  service.control.change({ ...ledByAnn, attributes: { role: 'leader' } })
  service.control.disturb({ path: '/groups/v2/me/groups/9/applications', status: 500, times: 100 })
  await openLink(app, 'my/groups/9/applications')
  await recover(app, service, 'Refresh', shown(app, 'No pending requests'))

  await openLink(app, 'my/groups/8/applications')
  await dismissAlert(app, 'We could not load membership requests.')
  await expectScreen(app, 'ChurchHome')
})

test('who is removed finds the group gone from theirs', async ({ app, service }) => {
  await openLink(app, 'my/groups/8/members')
  await expectListening(service, 'kirkway.groups.group.8.memberships')
  await expect(row(app, 'Ann Smith')).toBeVisible()
  const id = service.control.membershipId({ group: groupIds.hikers, person: cast.ann })
  service.control.announce({ type: 'Membership', id, change: 'destroyed' })
  service.control.remove({ type: 'Membership', id })
  await dismissAlert(app, "You don't have access to this group")
  await expect(app.getByTestId('Group card')).toHaveText(['Alpha', 'Recovery'])
})

test('a request that comes right after the return to the app shows as soon as the phone listens again', async ({
  app,
  service: { control },
}) => {
  // By a link the list is read once. What came just before the return isn't read again by it.
  await openLink(app, 'my/groups/7/applications')
  await expect(row(app, 'Eva Roth')).toBeVisible()
  await setAppState(app, 'background')
  await expect.poll(() => control.listeners().vexo).toEqual([])
  await app.clock.fastForward(60_000)
  const reads = () => control.requests({ path: `${alpha}/applications` }).filter(({ status }) => status).length
  const readsBefore = reads()
  control.disturb({ path: '/global/v2/vexo_connect', hold: true })
  await setAppState(app, 'active')
  await expect.poll(reads).toBeGreaterThan(readsBefore)
  control.askToJoinGroup({ group: groupIds.alpha, person: cast.june })
  control.settle()
  await expect(row(app, 'June Walker')).toBeVisible()
})

test('a leader sees a request arrive, approves it and finds the person among the members', async ({ app, service }) => {
  await openLink(app, 'groups/7/memberships')
  await expect(shown(app, 'You have 3 pending requests to join Alpha')).toBeVisible()
  await expectListening(service, 'kirkway.groups.group.7.applications')
  await lastButton(app, 'Review requests').tap()
  await expect(row(app, 'Eva Roth')).toBeVisible()
  const id = service.control.askToJoinGroup({ group: groupIds.alpha, person: cast.june })
  await row(app, 'June Walker').tap()

  const approval = `${alpha}/applications/${id}/approve`
  service.control.disturb({ path: approval, method: 'POST', status: 500 })
  await lastButton(app, 'Add to group').tap()
  await app.getByRole('checkbox').tap()
  await app.getByRole('textbox').fill('See you Tuesday')
  await lastButton(app, 'Confirm').tap()
  await dismissAlert(app, 'Something went wrong. Please try again.')
  await lastButton(app, 'Add to group').tap()
  await expect(app.getByRole('textbox')).toHaveValue('See you Tuesday')
  await app.getByRole('checkbox').tap()
  service.control.disturb({ path: '/global/v2/vexo_connect', hold: true, times: 100 })
  service.control.dropListeners()
  // She is let in, and only the answer is lost.
  service.control.disturb({ path: approval, method: 'POST', afterWork: true, cut: true })
  await lastButton(app, 'Confirm').tap()
  await expectScreen(app, 'GroupApplicationsList')
  await expect(app.getByRole('button', { name: /Received/ })).toHaveCount(3)
  expect(bodiesTo(service, approval)).toEqual(
    ['See you Tuesday', null].map((custom_welcome_message) => ({ data: { attributes: { custom_welcome_message } } })),
  )

  await row(app, 'Prince').tap()
  await lastButton(app, 'Decline...').tap()
  await dismissAlert(app, 'Are you sure you want to decline this request from Prince?', 'Yes')
  await expect(app.getByRole('button', { name: /Received/ })).toHaveCount(2)

  await row(app, 'Eva Roth').tap()
  await expect(lastButton(app, 'Decline...')).toBeVisible()
  const [decided] = worldOf(service).store.owned('GroupApplication', 'person', { type: 'Person', id: cast.eva })
  service.control.decideGroupRequest({ id: decided?.id ?? '', status: 'approved' })
  await lastButton(app, 'Decline...').tap()
  await dismissAlert(app, 'Are you sure you want to decline this request from Eva Roth?', 'Yes')
  await dismissAlert(app, 'This request has already been approved.')
  await expect(shown(app, 'Eva Roth has already been approved')).toBeVisible()
  await pressBack(app)
  await expect(app.getByRole('button', { name: /Received/ })).toHaveCount(1)
  await pressBack(app)
  await expect(shown(app, 'You have 1 pending request to join Alpha')).toBeVisible()
  await expect(shown(app, '31 Members')).toBeVisible()
})

test('the join link stays on the screen while somebody joins', async ({ app, service }) => {
  await openLink(app, 'groups/7/memberships')
  service.control.disturb({ path: `${alpha}/application_url`, method: 'GET', status: 500, times: 100 })
  await lastButton(app, 'Add').tap()
  await expect(lastButton(app, 'Retry')).toBeVisible()
  await expect(lastButton(app, 'Share')).toHaveCount(0)
  const code = app.getByRole('img', { name: 'QR code' })
  await recover(app, service, 'Retry', code)
  await expect(code).toHaveAttribute(
    'data-testid',
    new RegExp(`/groups/join/${service.control.groupJoinToken({ group: '7' })}$`),
  )
  await expectListening(service, 'kirkway.groups.group.7.memberships')
  service.control.joinGroup({ group: groupIds.alpha, person: cast.owen })
  service.control.askToJoinGroup({ group: groupIds.alpha, person: cast.june })
  await expect(shown(app, '31 Members')).toBeVisible()
  await expect(shown(app, 'You have 4 pending requests to join Alpha')).toBeVisible()
  await expect(code).toBeVisible()
})

test('a leader invites a member to the digest, and removes him once', async ({ app, service }) => {
  const ben = `${alpha}/memberships/${service.control.membershipId({ group: '7', person: cast.ben })}`
  await openLink(app, 'groups/7/memberships')
  // An outage is not told as 28 cancelled events.
  service.control.disturb({ path: `${alpha}/attendances`, status: 500, times: 100 })
  await row(app, 'Ben Smith').tap()
  const marks = app.getByRole('img', { name: /^\d\d\/\d\d / })
  await recover(app, service, 'Refresh', marks.first())
  await expect(marks).toHaveCount(28)
  await expect(app.getByRole('img', { name: /not recorded$/ })).toHaveCount(3)
  await expect(app.getByRole('img', { name: /cancelled$/ })).toHaveCount(1)
  await lastButton(app, 'Send invite').evaluate((invite: HTMLElement) => [invite.click(), invite.click()])
  await dismissAlert(app, 'Email invite sent')
  expect(bodiesTo(service, `${ben}/digest_invite`)).toHaveLength(1)
  await expect(lastButton(app, 'Re-send invite')).toBeVisible()
  // The service lets him, and only the answer is lost.
  service.control.disturb({ path: `${ben}/set_permission`, afterWork: true, cut: true })
  await app.getByRole('switch').tap()
  await expect.poll(() => bodiesTo(service, `${ben}/set_permission`)).toHaveLength(2)
  await expect(app.getByRole('switch')).toBeChecked()

  await lastButton(app, 'Remove member…').scrollIntoViewIfNeeded()
  await lastButton(app, 'Remove member…').tap()
  await app.getByRole('checkbox').tap()
  service.control.disturb({ path: ben, method: 'DELETE', status: 422 })
  await lastButton(app, 'Remove member').tap()
  await dismissAlert(app, 'Something went wrong. Please try again.')
  await lastButton(app, 'Remove member').evaluate((pressed: HTMLElement) => [pressed.click(), pressed.click()])
  await expect(shown(app, '29 Members')).toBeVisible()
  await expect(row(app, 'Ben Smith')).toHaveCount(0)
  expect(bodiesTo(service, ben, 'DELETE')).toEqual([{ notify_member: true }, { notify_member: true }])
})

test('a member chooses what the others see, and can’t save what hasn’t loaded', async ({ app, service }) => {
  const hikers = '/groups/v2/me/groups/8'
  const saving = `${hikers}/set_shared_person_attributes`
  await openLink(app, 'groups/8/memberships')
  const shared = `${hikers}/my_shared_attributes`
  service.control.disturb({ path: shared, status: 500, times: 100 })
  await row(app, 'Ann Smith').tap()
  await expect(lastButton(app, 'Try Again')).toBeVisible()
  service.control.settle()
  await lastButton(app, 'Cancel').tap()
  await expectNoSheet(app)
  service.control.disturb({ path: shared, hold: true })
  await row(app, 'Ann Smith').tap()
  await expect(lastButton(app, 'Save')).toBeDisabled()
  service.control.settle()
  await expect(app.getByRole('checkbox', { checked: true })).toHaveCount(4)
  await app.getByRole('checkbox', { name: 'Ann Smith' }).tap()
  await expect(app.getByRole('checkbox', { checked: true })).toHaveCount(0)
  await app.getByText('edited in your profile').tap()
  await expect(shown(app, 'Edit profile information')).toBeVisible()
  await lastButton(app, 'Cancel').tap()
  await lastButton(app, 'Save').tap()
  await expectNoSheet(app)
  const attributes = {
    name_visible: false,
    avatar_visible: false,
    email_visible: false,
    phone_visible: false,
    apply_to_current_groups: false,
  }
  expect(bodiesTo(service, saving)).toEqual([{ data: { attributes } }])

  service.control.disturb({ path: saving, method: 'POST', status: 404 })
  await row(app, 'Ann Smith').tap()
  await lastButton(app, 'Save').tap()
  await expectScreen(app, 'Groups')
})

test('members show only after the age check, and in a confidential group only leaders', async ({ app, service }) => {
  service.control.disturb({ path: `/people/v2/people/${cast.ann}`, method: 'GET', status: 500, times: 100 })
  await openLink(app, 'groups/9/memberships')
  await expect(lastButton(app, 'Refresh')).toBeVisible()
  await expect(shown(app, '1 Leader')).toHaveCount(0)
  service.control.settle()
  await lastButton(app, 'Refresh').tap()
  await expect(shown(app, '1 Leader')).toBeVisible()
  await expect(shown(app, 'Members are confidential')).toBeVisible()
  await expect(lastButton(app, 'Sort by')).toHaveCount(0)

  service.control.change({
    type: 'Person',
    id: cast.ann,
    attributes: { birthdate: birthdateAt(worldOf(service), 12) },
  })
  await openLink(app, 'groups/7/memberships')
  await expect(shown(app, 'For your safety, access is limited')).toBeVisible()
  await expect(memberRows(app)).toHaveCount(0)
})

test('the age is asked for once, however long the members take', async ({ app, service }) => {
  const person = { path: `/people/v2/people/${cast.ann}`, method: 'GET' }
  const before = service.control.requests(person).length
  service.control.disturb({ path: `${alpha}/memberships`, delay: 2000 })
  await openLink(app, 'groups/7/memberships')
  await expect(shown(app, '30 Members')).toBeVisible()
  expect(service.control.requests(person)).toHaveLength(before + 1)
})

test.describe('with 501 members', () => {
  test.use({ scenario: 'big-groups' })

  test('they come page by page, and a new order keeps the old rows until it is there', async ({ app, service }) => {
    const pages = () => queriesTo(service, `${alpha}/memberships`).filter((query) => query['per_page'] === '50')
    await openLink(app, 'groups/7/memberships')
    await expect(shown(app, '501 Members')).toBeVisible()
    await expect(memberRows(app).first()).toContainText('Ann Smith')
    expect(pages()).toHaveLength(1)

    // On a busy machine something else may ask at this address just now.
    service.control.disturb({ path: `${alpha}/memberships`, method: 'GET', hold: true, times: 10 })
    await lastButton(app, 'Sort by').tap()
    await app.getByRole('radio', { name: 'Last Name' }).tap()
    await expect.poll(() => pages().at(-1)).toMatchObject({ order: 'last_name', 'sort[0]': 'last_name' })
    await expect(row(app, 'Ruth')).toBeVisible()
    service.control.settle()
    await expect(row(app, 'Ruth')).toHaveCount(0)

    await app.reload()
    await firstScreen(app)
    await openLink(app, 'groups/7/memberships')
    await memberRows(app).nth(2).hover()
    await expect(async () => {
      await app.mouse.wheel(0, 2000)
      expect(pages().at(-1)).toMatchObject({ order: 'last_name', offset: expect.any(String) })
    }).toPass()
    expect(pages().filter(({ order }) => order !== 'last_name')).toHaveLength(1)
    expect(await memberRows(app).count()).toBeLessThan(50)
  })
})
