// Whatever is still on its way at the logout reaches nobody.
import type { Page } from '@playwright/test'
import type { StandIn } from '../../stand-in/src/main.ts'
import { cast, householdIds } from '../../stand-in/src/samples/cast.ts'
import { benWrites, field, longPress, openConversation, pathOf, send, sheet, signInBen } from '../chat/message_steps.ts'
import { eventGroups, openSundayKids, tick } from '../check-ins/check_in_steps.ts'
import { openForm, setSwitches, visa } from '../giving/giving_steps.ts'
import { alpha, chooseFrom, events } from '../group-member-area/inside_steps.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { addItem, chooseOption, openEditor, pickFile } from '../profile/profile_steps.ts'
import {
  alert,
  answerAlert,
  button,
  input,
  lastButton,
  logOut,
  openLink,
  sending,
  shown,
  shownButton,
} from '../steps.ts'
import { inChicago, tuesday } from './week_steps.ts'

test.use({ now: tuesday })
test.beforeEach(({ page }) => inChicago(page))

/** By the path to which it writes: what Ann does. */
const writes: Record<string, (app: Page) => Promise<unknown>> = {
  // The keys serve twice: `leaveUnanswered` holds the answers for each path, and `sentTo` finds
  // the requests by it. An action may end as soon as its request is on the way, because its answer
  // won't come before the logout.
  [eventGroups]: async (app) => {
    await openSundayKids(app)
    await tick(app, 'Cleo', 'Elementary')
    await button(app, 'Next').tap()
    await sending(app).waitFor()
  },
  '/groups/v2/groups/11/enroll': async (app) => {
    await openLink(app, 'groups/small-groups/food-faith')
    await lastButton(app, 'Join').tap()
  },
  '/groups/v2/me/groups/7/events': async (app) => {
    await openLink(app, 'my/groups/7/events')
    await lastButton(app, 'Actions').tap()
    await lastButton(app, 'New event').tap()
    await app.getByLabel('Event Name').fill('Soup night')
    await lastButton(app, 'Save').tap()
    await sending(app).waitFor()
  },
  '/v2/files': async (app) => {
    await openLink(app, `households/${householdIds.smith}`)
    await button(app, 'Edit Allergies').tap()
    await button(app, 'Care plan').tap()
    // There is no button to save: choosing the file is what sends it.
    await pickFile(app, 'Choose Document', 'plan.txt')
  },
  // The editor saves in steps, the person first and the phone number after it. With the first
  // answer held, the number is still unsent at the logout, which the last test relies on.
  [`/people/v2/people/${cast.ann}`]: async (app) => {
    await openEditor(app)
    await input(app, 'Medical notes input').fill('Pollen')
    await addItem(app, 'Phone', '555-0199')
    await button(app, 'Update').tap()
  },
}

/**
 * Leaves out reads, because some of these paths are also fetched: the list of a group's events
 * comes from the same path to which a new event is written.
 */
const sentTo = ({ control }: StandIn, path: string) =>
  control.requests({ path }).filter(({ method }) => /POST|PATCH/.test(method))

async function leaveUnanswered(app: Page, service: StandIn, outcome: object) {
  // Nothing that was sent can be discarded any more.
  const question = alert(app, 'Your changes are still being saved')
  // Registered once for all the walks: whenever this question stands in the way of an action,
  // Playwright runs the handler and then goes on with the action.
  await app.addLocatorHandler(question, () => button(question, 'Leave').tap())
  for (const [path, write] of Object.entries(writes)) {
    // The hold must be in place before the write. The table names only paths, so both methods are
    // held; `outcome` is what the service answers once it settles, for example a status of 500.
    for (const method of ['POST', 'PATCH']) service.control.disturb({ path, method, hold: true, ...outcome })
    await write(app)
    // The request must have reached the service before the next walk leaves the page, or there
    // would be no late answer to test.
    await expect.poll(() => sentTo(service, path), path).toHaveLength(1)
  }
}

test('a gift that is still being read at the logout isn’t changed in the next person’s name', async ({
  app,
  service,
}) => {
  const gifts = { path: '/giving/v2/me/recurring_donations/*' }
  await openLink(app, 'giving/profile/recurring-donations')
  await app.getByRole('button').filter({ hasText: '$50.00' }).tap()
  await app.getByLabel('Donation amount').fill('60')
  // The form has already read the gift, so the requests are counted from here. "Update" reads it
  // once more before it writes, and that read is the one held.
  const before = service.control.requests(gifts).length
  service.control.disturb({ ...gifts, hold: true })
  await lastButton(app, 'Update').tap()
  await expect.poll(() => service.control.requests(gifts)).toHaveLength(before + 1)
  await logOut(app)
  await signInBen(app, service)
  service.control.settle()
  // The status appears once the held read has been answered, so a change that wrongly followed
  // could be sent from then on.
  await expect.poll(() => service.control.requests(gifts).at(-1)?.status).toBe(200)
  await openLink(app, 'groups')
  await expect(shown(app, 'Hikers').first()).toBeVisible()
  await expect(alert(app)).toHaveCount(0)
  // The count covers every method. One more than before is the read alone; a PATCH in Ben's name
  // would make it two.
  expect(service.control.requests(gifts)).toHaveLength(before + 1)
})

test('her phone number isn’t added in the next person’s name after her campus was read', async ({ app, service }) => {
  const campus = { path: '/global/v2/campuses/422' }
  await openEditor(app)
  await chooseOption(app, 'Campus', 'Evanston')
  await addItem(app, 'Phone', '555-0199')
  // Saving reads the chosen campus before it adds the phone number, so holding that read stops the
  // save halfway.
  service.control.disturb({ ...campus, hold: true })
  await button(app, 'Update').tap()
  await expect.poll(() => service.control.requests(campus)).toHaveLength(1)
  await logOut(app)
  await signInBen(app, service)
  // Listens before the service settles, as the answer could otherwise arrive unnoticed. `finished`
  // then waits for its body as well.
  const answered = app.waitForResponse(/campuses\/422/)
  service.control.settle()
  await (await answered).finished()
  await openLink(app, 'groups')
  // Loading a whole screen for Ben gives a wrongly continued save the time to send its request
  // before the count is taken.
  await expect(shown(app, 'Hikers').first()).toBeVisible()
  expect(service.control.requests({ path: `/people/v2/people/${cast.ann}/phone_numbers` })).toEqual([])
})

test('of two positions that she takes, the second isn’t taken in the next person’s name', async ({ app, service }) => {
  const sheets = '/services/v2/me/available_signups/81/signup_sheets'
  await openLink(app, 'services/available_signups/81')
  for (const name of [/^Greeter/, /^Usher/]) await app.getByRole('checkbox', { name }).first().tap()
  service.control.disturb({ path: `${sheets}/*`, method: 'POST', hold: true })
  await button(app, /^Sign up/).tap()
  await answerAlert(app, 'Sign up?')
  const taken = () => service.control.requests({ path: `${sheets}/*`, method: 'POST' })
  // Two boxes are ticked but only one request is out, because the second waits for the answer to
  // the first. After the logout that answer must not set it off, so the number is still one at the
  // end.
  await expect.poll(taken).toHaveLength(1)
  await logOut(app)
  await signInBen(app, service)
  const answered = app.waitForResponse(/accept/)
  service.control.settle()
  await (await answered).finished()
  await openLink(app, 'groups')
  await expect(shown(app, 'Hikers').first()).toBeVisible()
  expect(taken()).toHaveLength(1)
})

test('whoever comes next waits for no answer of hers, and isn’t thanked for her gift', async ({ app, service }) => {
  // Two of Ann's requests stay open at once: her answer to an event, and the question of what
  // became of her gift. The gift is left undecided so that the app has to ask for its outcome.
  const rsvp = `${alpha}/events/${events.supper}/rsvp`
  const outcome = '/giving/v2/donation_statuses/*'
  await openLink(app, `my/groups/7/events/${events.supper}`)
  service.control.disturb({ path: rsvp, hold: true })
  await chooseFrom(app, 'Respond', 'I am going')
  await expect.poll(() => sentTo(service, rsvp)).toHaveLength(1)
  setSwitches(service, { next_gift: 'undecided' })
  service.control.disturb({ path: outcome, hold: true })
  await openForm(app, '25', visa)
  await button(app, 'Give $25.00 now').tap()
  await expect.poll(() => service.control.requests({ path: outcome })).toHaveLength(1)
  await logOut(app)
  await signInBen(app, service)
  // Ben answers the same event for which Ann's answer is still held. His screen must open before
  // anything settles, which shows that he doesn't queue behind her.
  const token = service.control.rsvpToken({ event: events.supper, person: cast.ben, response: 'no' })
  await openLink(app, `groups/encrypted_rsvps/${token}`)
  await expectScreen(app, 'MyGroupEventDetail')
  const answered = app.waitForResponse(/donation_statuses/)
  service.control.settle()
  await (await answered).finished()
  await openLink(app, 'groups')
  await expect(shown(app, 'Hikers').first()).toBeVisible()
  // The outcome of the gift has arrived by now, and any word of thanks would be an alert.
  await expect(alert(app)).toHaveCount(0)
})

test('in a conversation that both are in, her late answers change nothing for him', async ({ app, service }) => {
  // The pattern asks for something after `/messages/`, so it covers edits and reactions but not
  // the sending of a new message.
  const messages = { path: pathOf('13', '/messages/*'), hold: true }
  benWrites(service, '13', 'Hello')
  await openConversation(app, service, '13')
  await send(app, 'Tpyo')
  // The message must have been accepted first, since only then is there a stored one to edit.
  await expect(shown(app, /^(Sent|Read)$/)).toBeVisible()
  // With `afterWork` the edit is carried out and only its answer is held. That is why Ben can
  // already read "Typo" while Ann's app still waits.
  service.control.disturb({ ...messages, method: 'PATCH', afterWork: true })
  await longPress(shown(app, 'Tpyo'))
  await shownButton(app, 'Edit message').click()
  await field(app).fill('Typo')
  await shownButton(app, 'Save changes').click()
  // The reaction is to fail with 422, so one late success and one late failure meet Ben in the
  // same conversation.
  service.control.disturb({ ...messages, method: 'POST', status: 422 })
  await longPress(shown(app, 'Hello'))
  await shownButton(app, '❤️').click()
  await expect.poll(() => service.control.requests({ path: messages.path, method: 'POST' })).toHaveLength(1)
  await logOut(app)
  await signInBen(app, service)
  await openConversation(app, service, '13')
  await expect(shown(app, 'Typo')).toBeVisible()
  // Both waits start here, before the service settles, and are only awaited in turn below. The
  // method tells the two answers apart, and the dot after the slash leaves out the sending of a
  // new message.
  const answers = ['PATCH', 'POST'].map((method) =>
    app.waitForResponse((response) => response.request().method() === method && /messages\/./.test(response.url())),
  )
  service.control.settle()
  for (const answer of answers) await (await answer).finished()
  await longPress(shown(app, 'Typo'))
  // Waits for an action that Ben does have, so that the menu is open when "Edit message" is found
  // missing. It would be offered if the app still took Ann's message for his own.
  await expect(shownButton(sheet(app, 'Message actions'), 'Copy text')).toBeVisible()
  await expect(shownButton(app, 'Edit message')).toHaveCount(0)
  await expect(alert(app)).toHaveCount(0)
})

// The same walk runs with answers that succeed and with answers of 500, because an app could tell
// the next person of either.
for (const [kind, outcome] of Object.entries({ successes: {}, failures: { status: 500 } })) {
  test(`late ${kind} are not told to the next person, and leave nothing with them`, async ({ app, service }) => {
    await leaveUnanswered(app, service, outcome)
    await logOut(app)
    await expectScreen(app, 'LoggedOut')
    await signInBen(app, service)
    service.control.settle()
    // A held request has no status yet, so this turns true once every write has been answered. A
    // path without requests would count as answered too, but `leaveUnanswered` has already seen
    // one for each.
    const answered = () => Object.keys(writes).every((path) => sentTo(service, path).every(({ status }) => status))
    await expect.poll(answered).toBe(true)
    await openLink(app, 'groups')
    await expect(shown(app, 'Hikers').first()).toBeVisible()
    await expect(alert(app)).toHaveCount(0)
    // The editor would have sent it next, with Ben's token.
    expect(service.control.requests({ path: `/people/v2/people/${cast.ann}/phone_numbers` })).toEqual([])
  })
}
