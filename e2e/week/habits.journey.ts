// What people do whom nobody has shown the app. Whatever it is, a main road leads to its end, and is walked once.
import type { Locator, Page } from '@playwright/test'
import { phoneContext } from '../../scripts/phone_context.ts'
import type { StandIn } from '../../stand-in/src/main.ts'
import { field, pathOf } from '../chat/message_steps.ts'
import { eventGroups, openSundayKids, person, qrCode, tick } from '../check-ins/check_in_steps.ts'
import { alpha, events, expectNoSheet } from '../group-member-area/inside_steps.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { addItem, expectClosed, openEditor } from '../profile/profile_steps.ts'
import {
  alert,
  button,
  dismissAlert,
  input,
  lastButton,
  openLink,
  pressBack,
  setAppState,
  shown,
  shownButton,
  shownWith,
  stopClock,
} from '../steps.ts'
import { moveFingers, type Point } from '../swipe.ts'
import { tuesday } from './week_steps.ts'

/** `typed` would be lost if its page went now. */
type Press = (target: Locator, typed?: Locator) => Promise<void>

/** Touches the place again, whatever lies there by then. */
async function tapAgain(target: Locator, after: number, isNeeded = async () => true) {
  // The place is measured before the first tap, because that tap may remove the target or cover
  // it. With the clock stopped, exactly `after` milliseconds of the page's time lie between the
  // two taps. `isNeeded` is asked only then, when the first tap has had its effect.
  const page = target.page()
  await target.scrollIntoViewIfNeeded()
  const { x, y, width, height } = (await target.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  await stopClock(page)
  await target.tap()
  await page.clock.runFor(after)
  if (await isNeeded()) await page.touchscreen.tap(x + width / 2, y + height / 2)
  await page.clock.resume()
}

/** Pulls the page to see its top, brushes over it from whatever lies in its middle, and slips onto the way back. */
async function slip(page: Page, typed?: Locator) {
  // The snapshot holds what was typed, and the same field must match it after the attempt to
  // leave. Without `typed` the function ends after the three brushes, since going back with
  // nothing to lose would simply leave the page.
  const before = await typed?.ariaSnapshot()
  const middle: Point = [195, 400]
  await moveFingers(page, [middle, [195, 700]])
  await moveFingers(page, [middle, [340, 400]])
  await moveFingers(page, [middle, [195, 200]])
  if (!typed || !before) return
  // A swipe from an iPhone's edge and a pull at its sheets ask the same.
  await pressBack(page)
  // Staying is the answer that keeps the walk going: the target is tapped next and must still be
  // there.
  await dismissAlert(page, '', "Don't leave")
  await expect(typed).toMatchAriaSnapshot(before)
}

const habits: Record<string, (service: StandIn) => Press> = {
  'who taps everything twice': () => (target) => tapAgain(target, 250),
  'who taps once more while an answer takes four seconds':
    ({ control }) =>
    async (target) => {
      // Waits for the target before anything is slowed down, so the requests that bring up its
      // page aren't delayed as well. The second tap follows 2000 ms later, within the delay of
      // 4000, and is left out if a dialog is open by then, because it would hit the dialog.
      await target.waitFor()
      control.disturb({ path: '*', delay: 4000, times: 999 })
      await tapAgain(target, 2000, async () => (await target.page().getByRole('dialog').count()) === 0)
    },
  // Two habits on one walk.
  'who brushes and slips before each tap, and puts the phone away after it': () => async (target, typed) => {
    const page = target.page()
    await target.waitFor()
    await slip(page, typed)
    await target.tap()
    // The app goes to the background right after the tap, when its request may still be under way,
    // and comes back five seconds later by the page's clock. The write must be neither lost nor
    // sent again.
    await setAppState(page, 'background')
    await page.clock.fastForward(5000)
    await setAppState(page, 'active')
  },
}

/**
 * A road is one task from its link to the sign that it is done. `write` is the method and path of
 * the request that counts, parted by one space, because the test splits it there.
 */
interface Road {
  /** Which is sent once. */
  write: string
  /**
   * What goes through `press` is done in the manner of the habit; a plain `tap` inside a walk only
   * leads there. Each walk must end by waiting for its result, or the requests would be counted
   * too early.
   */
  walk: (app: Page, press: Press) => Promise<void>
}

const roads: Record<string, Road> = {
  gives: {
    write: 'POST /giving/v2/create_donation',
    // Both buttons get the habit, so a second tap on "Next" may land on whatever the next step
    // shows in the same place.
    async walk(app, press) {
      await openLink(app, 'giving?default_amount=25')
      await press(button(app, 'Next'))
      await press(button(app, 'Give $25.00 now'))
      await expect(shownWith(app, 'You just gave $25.00 to General.')).toBeVisible()
    },
  },
  'checks in': {
    write: `POST ${eventGroups}`,
    async walk(app, press) {
      await openSundayKids(app)
      await tick(app, 'Cleo', 'Elementary')
      // Nothing is typed here, but the ticked person would be lost, so that is what the slip
      // compares.
      await press(button(app, 'Next'), person(app, 'Cleo'))
      await expect(qrCode(app)).toBeVisible()
    },
  },
  'agrees to serve': {
    write: 'POST /services/v2/people/1001/unscoped_schedules/41/accept',
    async walk(app, press) {
      await openLink(app, 'services/plans/5')
      await press(button(app, 'Accept'))
      await expect(shown(app, 'This position is confirmed.')).toBeVisible()
    },
  },
  'is away': {
    write: 'POST /services/v2/me/blockouts',
    async walk(app, press) {
      await openLink(app, 'services/blockouts/new?editMode=true')
      const reason = app.getByPlaceholder('Reason (optional)')
      await reason.fill('Exam')
      await press(button(app, 'Save blockout'), reason)
      await expectScreen(app, 'ChurchHome')
    },
  },
  'answers an event': {
    write: `POST ${alpha}/events/${events.supper}/rsvp`,
    // The first press opens the choice and the second makes it. A repeated tap on "Respond" must
    // neither choose an answer nor prevent one.
    async walk(app, press) {
      await openLink(app, `my/groups/7/events/${events.supper}`)
      await press(lastButton(app, 'Respond'))
      await press(lastButton(app, 'I am going'))
      await expect(shown(app, 'You are going')).toBeVisible()
    },
  },
  'writes in the chat': {
    write: `POST ${pathOf('13', '/messages')}`,
    async walk(app, press) {
      await openLink(app, 'conversations/13')
      await field(app).fill('I can bring buns.')
      // No `typed` is handed over, so the slip brushes over the page but doesn't press back.
      await press(shownButton(app, 'Send message'))
      await expect(shown(app, 'Sent')).toBeVisible()
    },
  },
  'joins a group': {
    write: 'POST /groups/v2/groups/12/enroll',
    async walk(app, press) {
      await openLink(app, 'groups/small-groups/young-parents')
      await press(lastButton(app, 'Request to join'))
      const about = app.getByRole('textbox')
      await about.fill('We have a daughter.')
      await press(lastButton(app, 'Send'), about)
      await expect(shown(app, 'Your membership request is being reviewed')).toBeVisible()
    },
  },
  'writes to the group': {
    write: `POST ${alpha}/email`,
    async walk(app, press) {
      await openLink(app, 'my/groups/7')
      // A plain tap, as only the sending is under test on this road.
      await lastButton(app, 'Email group').tap()
      await app.getByLabel('Subject').fill('Tuesday')
      const message = input(app, 'Message')
      await message.fill('Bring a cup.')
      await press(lastButton(app, 'Send email to members'), message)
      await expectNoSheet(app)
    },
  },
  'has a new number': {
    write: 'PATCH /people/v2/people/1001',
    async walk(app, press) {
      await openEditor(app)
      await addItem(app, 'Phone', '555-0199')
      // The number is the item that was added last, so the last of the phone fields is the one
      // that must survive the slip.
      await press(button(app, 'Update'), input(app, 'Phone number').last())
      await expectClosed(app)
    },
  },
}

test.use({ ...phoneContext({ android: true }), now: tuesday })

// Three habits on nine roads make 27 tests, with titles such as "who taps everything twice gives
// once". A new habit or road joins all the others by itself.
for (const [whose, pressFor] of Object.entries(habits))
  for (const [does, { write, walk }] of Object.entries(roads))
    test(`${whose} ${does} once`, async ({ app, service }) => {
      await walk(app, pressFor(service))
      await expect(alert(app)).toHaveCount(0)
      // "POST /giving/v2/create_donation" becomes a method and a path. The empty defaults are
      // there for the type checker, as both parts are present in every road.
      const [method = '', path = ''] = write.split(' ')
      // Exactly one: none would mean that the habit swallowed the write, two that it was doubled.
      expect(service.control.requests({ method, path })).toHaveLength(1)
    })
