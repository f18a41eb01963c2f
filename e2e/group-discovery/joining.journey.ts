// Joining a group: from its page, or by a link.
import { cast, groupIds } from '../../stand-in/src/samples/cast.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { alert, bodiesTo, dismissAlert, lastButton, leaveAndReturn, openLink, pressBack, shown } from '../steps.ts'
import { expectNoSheet, recover } from './group_steps.ts'

test.describe('a guest', () => {
  test.use({ scenario: 'guest' })

  test('signs in to ask, and is back on the same page', async ({ app, service }) => {
    await openLink(app, 'groups/small-groups/young-parents')
    await lastButton(app, 'Request to join').tap()
    await expectScreen(app, 'PromptForPhone')
    service.control.reset({ scenario: 'signed-in' })
    await app.evaluate(() => globalThis.kirkwayTest?.signIn())
    await expectScreen(app, 'GroupDetailNonMember')
    await lastButton(app, 'Request to join').tap()
    await app.getByRole('textbox').fill('x'.repeat(499))
    await expect(shown(app, '1 character remaining')).toBeVisible()
    await lastButton(app, 'Send').tap()
    await expect(shown(app, 'Your membership request is being reviewed')).toBeVisible()
    expect(bodiesTo(service, '/groups/v2/groups/12/enroll')).toEqual([
      { data: { attributes: { message: 'x'.repeat(499) } } },
    ])

    await openLink(app, 'groups/small-groups/alpha')
    await expect(lastButton(app, 'View group')).toBeVisible()
  })
})

test('an open group is joined at once; a closed one can only be asked; one that isn’t public is refused', async ({
  app,
  service,
}) => {
  const enrollment = '/groups/v2/groups/11/enroll'
  service.control.disturb({ path: enrollment, hold: true })
  // Nobody needs to see the leaders first.
  service.control.disturb({ path: '/groups/v2/groups/11/memberships', hold: true })
  await openLink(app, 'groups/small-groups/food-faith')
  await lastButton(app, 'Join').tap()
  await expect.poll(() => bodiesTo(service, enrollment)).toHaveLength(1)
  // Whoever leaves meanwhile and comes back doesn't join a second time.
  await pressBack(app)
  await expectScreen(app, 'ChurchHome')
  await openLink(app, 'groups/small-groups/food-faith')
  await lastButton(app, 'Join').evaluate((join: HTMLElement) => join.click())
  service.control.settle()
  await expect(app.getByText('You are a member of this group')).toBeVisible()
  expect(bodiesTo(service, enrollment)).toHaveLength(1)
  await openLink(app, 'groups/small-groups/choir')
  await expect(shown(app, 'This group is not currently accepting new members')).toBeVisible()
  await expect(app.getByRole('button', { name: /^(Contact|Join|Request to join)$/ })).toHaveText(['Contact'])
  await openLink(app, 'groups/small-groups/elders')
  await dismissAlert(app, "You don't have access to this group")
  await expectScreen(app, 'ChurchHome')
})

test('a dead network keeps nobody on the page, and another press joins no second time', async ({ app, service }) => {
  const enrollment = '/groups/v2/groups/11/enroll'
  service.control.disturb({ path: enrollment, hold: true })
  await openLink(app, 'groups/small-groups/food-faith')
  await lastButton(app, 'Join').tap()
  await expect.poll(() => bodiesTo(service, enrollment)).toHaveLength(1)
  await app.clock.fastForward(10_500)
  await lastButton(app, 'Cancel').tap()
  await dismissAlert(app, 'We couldn’t find out whether this has worked.')
  service.control.settle()
  await lastButton(app, 'Join').tap()
  await expect(app.getByText('You are a member of this group')).toBeVisible()
  expect(bodiesTo(service, enrollment)).toHaveLength(1)
})

test('what is typed outlives a lost connection, and so does what has arrived', async ({ app, service }) => {
  const page = '/groups/v2/groups/young-parents'
  service.control.disturb({ path: page, status: 500, times: 100 })
  await openLink(app, 'groups/small-groups/young-parents')
  await recover(app, service, 'Try Again', lastButton(app, 'Contact'))
  await lastButton(app, 'Contact').tap()
  await app.getByRole('textbox').fill('Is there parking?')

  const reads = () => service.control.requests({ path: page }).length
  const before = reads()
  service.control.disturb({ path: '/groups/*', cut: true, times: 1000 })
  await expect(async () => {
    await leaveAndReturn(app)
    expect(reads()).toBeGreaterThan(before + 1)
  }).toPass()
  await lastButton(app, 'Send').tap()
  await dismissAlert(app, 'your message may have been sent already.')
  service.control.settle()
  await lastButton(app, 'Contact').tap()
  await expect(app.getByRole('textbox')).toHaveValue('Is there parking?')
  await lastButton(app, 'Send').tap()
  await expect.poll(() => service.control.messages().at(-1)?.text).toContain('Is there parking?')
  await expectNoSheet(app)

  await lastButton(app, 'Request to join').tap()
  const id = service.control.askToJoinGroup({ group: groupIds.youngParents, person: cast.ann })
  await lastButton(app, 'Send').tap()
  await dismissAlert(app, 'You have already applied to this group.')
  await expect(shown(app, 'Your membership request is being reviewed')).toBeVisible()
  service.control.decideGroupRequest({ id, status: 'approved' })
  await pressBack(app)
  // What was read less than a second ago isn't read again.
  await app.clock.fastForward(1000)
  await openLink(app, 'groups/small-groups/young-parents')
  await expect(shown(app, 'You are a member of this group')).toBeVisible()

  const enrollment = `/groups/v2/groups/${groupIds.foodAndFaith}/enroll`
  await openLink(app, 'groups/small-groups/food-faith')
  // The last place was taken meanwhile.
  service.control.disturb({ path: enrollment, status: 422 })
  await lastButton(app, 'Join').tap()
  await dismissAlert(app, "You couldn't be added to the group")

  service.control.disturb({ path: enrollment, afterWork: true, cut: true })
  await lastButton(app, 'Join').press('Enter')
  // Whoever hears the page doesn't begin at its top again.
  await expect(app.locator(':focus')).toContainText('You are a member of this group')
  await expect(alert(app)).toHaveCount(0)
})

test('a join link works once, and its token can’t lead elsewhere', async ({ app, service }) => {
  const token = service.control.groupJoinToken({ group: groupIds.choir })
  await openLink(app, `groups/join/${token}`)
  await dismissAlert(app, "You've joined the group!")
  await expect.poll(() => app.evaluate(() => globalThis.kirkwayTest?.currentScreen?.())).toMatch(/^GroupDetailMember/)
  await openLink(app, `groups/join/${token}`)
  await dismissAlert(app, 'You have already applied or are already a part of this group.')
  await expect(app.getByTestId('Group card')).toHaveText(['Alpha', 'Hikers', 'Recovery', 'Choir'])
  expect(await app.evaluate(() => JSON.stringify(globalThis.kirkwayTest?.serviceCalls))).not.toContain(token)

  await openLink(app, 'groups/join/..%2F..%2Fx')
  await dismissAlert(app, "You couldn't be added to the group")
  expect(service.control.requests({ path: '/groups/v2/expirable_tokens/*', method: 'POST' })).toHaveLength(3)

  // The token lets her in, and only the answer is lost.
  service.control.disturb({ path: '/groups/v2/expirable_tokens/*', afterWork: true, cut: true })
  await openLink(app, `groups/join/${service.control.groupJoinToken({ group: groupIds.foodAndFaith })}`)
  await dismissAlert(app, "You've joined the group!")
  await expect(shown(app, 'Pasta night').first()).toBeVisible()

  await openLink(
    app,
    `groups/join/${service.control.groupJoinToken({ group: groupIds.youngParents, asksFirst: true })}`,
  )
  await expect(shown(app, 'Your membership request is being reviewed')).toBeVisible()
})

test('a digest link says what it has done, and leaves no loader behind', async ({ app, service }) => {
  await openLink(app, `groups/digest_subscriptions/${service.control.digestToken({ membership: 'gone' })}`)
  await dismissAlert(app, 'You are no longer an active member of this group.')
  await expectScreen(app, 'Groups')
  await pressBack(app)
  await expectScreen(app, 'ChurchHome')

  const membership = service.control.membershipId({ group: groupIds.alpha, person: cast.ann })
  await openLink(app, `groups/digest_subscriptions/${service.control.digestToken({ membership })}`)
  await dismissAlert(app, 'You will receive daily digest emails at ann@example.com for Alpha', 'Ok, got it')
})
