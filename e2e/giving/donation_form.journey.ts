import type { Page } from '@playwright/test'
import { phoneContext } from '../../scripts/phone_context.ts'
import { firstScreen, signIn } from '../../scripts/sign_in.ts'
import type { StandIn } from '../../stand-in/src/main.ts'
import { cast } from '../../stand-in/src/samples/cast.ts'
import { fundIds, methodIds } from '../../stand-in/src/samples/sample_giving.ts'
import { expect, expectScreen, test } from '../journey.ts'
import {
  alert,
  answerAlert,
  bodiesTo,
  button,
  dismissAlert,
  leaveAndReturn,
  logOut,
  openedLinks,
  openLink,
  pressBack,
  radio,
  sending,
  setAppState,
  shownWith,
  tapTwice,
} from '../steps.ts'
import { callsOf, openForm, pick, setSwitches, visa } from './giving_steps.ts'

const creation = '/giving/v2/create_donation'
const startDates = '/giving/v2/recurring_donation_start_dates'
const amount = (page: Page) => page.getByLabel('Amount').filter({ visible: true })
const coverTheFee = (page: Page) => page.getByRole('checkbox', { name: 'Cover the fee' })

async function type(page: Page, keys: string) {
  for (const key of keys) await button(page, key === '<' ? 'Delete' : key).tap()
}

test('a gift is typed, covers its fee, arrives once and leaves an empty pad', async ({ app, service }) => {
  await app.getByRole('tab', { name: 'Give' }).tap()
  await type(app, '.49')
  await button(app, 'Next').tap()
  await answerAlert(app, 'Minimum donation is $0.50')
  await type(app, '<<<<100')
  await button(app, 'Next').tap()
  await pick(app, 'Payment method', visa)
  await expect(coverTheFee(app)).toContainText('Cover the $3.30 processing fee')
  await coverTheFee(app).tap()

  service.control.disturb({ path: creation, hold: true })
  await button(app, 'Give $103.30 now').evaluate((give: HTMLElement) => {
    give.click()
    give.click()
  })
  await expect.poll(() => bodiesTo(service, creation)).toHaveLength(1)
  await expect(sending(app)).toBeVisible()
  await button(app, 'Give, back').tap()
  await pressBack(app)
  await app.getByRole('tab', { name: 'Home' }).tap()
  await app.getByRole('tab', { name: 'Give' }).tap()
  service.control.settle()

  await expect(shownWith(app, 'You just gave $103.30 to General.')).toBeVisible()
  expect(bodiesTo(service, creation)).toMatchObject([
    {
      data: { attributes: { fee_covered: true }, relationships: { payment_method: { data: { id: methodIds.visa } } } },
      kwa_debug_input_amount: '100.00',
      included: [{ attributes: { amount: 103.3 }, relationships: { fund: { data: { id: fundIds.general } } } }],
    },
  ])
  await button(app, 'Done').tap()
  await expect(amount(app)).toHaveText('$0')

  // Whoever has read the thanks may give the same once more, unasked.
  for (const _ of ['for Ann', 'for Ben']) {
    await type(app, '33.33')
    await button(app, 'Next').tap()
    await button(app, 'Give $34.63 now').tap()
    await button(app, 'Done').tap()
  }

  setSwitches(service, { allow_fee_coverage: false })
  await openForm(app, '20', 'First Community Bank ∙∙ 1234')
  await button(app, 'Give $20.00 now').tap()
  await expect(shownWith(app, 'Donation Processing')).toBeVisible()
  expect(bodiesTo(service, creation).slice(1)).toMatchObject([
    { included: [{ attributes: { amount: 34.63 } }] },
    { included: [{ attributes: { amount: 34.63 } }] },
    { data: { attributes: { fee_covered: false } } },
  ])

  const payload = { key: 'services.1', link: 'https://grace.kirkway.localhost/groups' }
  await app.evaluate((payload) => globalThis.kirkwayTest?.tapPush({ payload }), payload)
  await expect(shownWith(app, 'Donation Processing')).toHaveCount(0)
  await expectScreen(app, 'Groups')
  await pressBack(app)
  await expectScreen(app, 'Giving')
})

test('links choose a hidden fund, change an open pad, and bring no rubbish in', async ({ app, service }) => {
  await openLink(app, 'giving/donate?amount=abc')
  await expect(amount(app)).toHaveText('$0')
  await openLink(app, 'giving/to/missions?default_amount=5')
  await expect(amount(app)).toHaveText('$5')
  await button(app, 'Next').tap()
  await expect(button(app, 'Fund')).toContainText('Missions')
  await pressBack(app)

  await openLink(app, 'giving/to/building?default_amount=12')
  await expect(amount(app)).toHaveText('$12')
  service.control.disturb({ path: '/giving/v2/funds', status: 500, times: 100 })
  await button(app, 'Next').tap()
  await answerAlert(app, 'There was a problem loading funds.')
  service.control.settle()
  await button(app, 'Try Again').tap()
  await expect(button(app, 'Fund')).toContainText('Building')
  await button(app, 'Give $12.00 now').tap()
  await button(app, 'Pay').tap()
  await button(app, 'Done').tap()
  await type(app, '1')
  await button(app, 'Next').tap()
  await expect(button(app, 'Fund')).toContainText('General')
})

test('a link leads to the fund that it names or to none, and its form to a pad', async ({ app, service }) => {
  await openLink(app, 'https://grace.kirkway.localhost/giving/to/roof-2025?default_amount=50')
  await button(app, 'Next').tap()
  await expect(button(app, 'Fund')).toContainText('Select a fund')
  await pick(app, 'Payment method', visa)
  await button(app, 'Give $50.00 now').tap()
  await answerAlert(app, 'Please select a fund and try again.')
  expect(bodiesTo(service, creation)).toEqual([])

  await app.getByRole('tab', { name: 'Home' }).tap()
  await openLink(app, 'giving/donate?amount=25&fundId=missions')
  await pick(app, 'Fund', 'Winter shelter')
  await amount(app).tap()
  await expectScreen(app, 'GivingTo')
  await expect(amount(app)).toHaveText('$25')
  await button(app, 'Next').tap()
  await expect(button(app, 'Fund')).toContainText('Winter shelter')
  await openLink(app, 'giving/donate?amount=30&fundId=missions')
  await expect(button(app, 'Fund')).toContainText('Missions')
})

test('a gift without a clear answer is not called refused, and only who wants to gives once more', async ({
  app,
  service,
}) => {
  await openForm(app, '25', visa)
  await pick(app, 'Fund', 'Missions')
  const give = button(app, 'Give $25.00 now')
  const giveAgain = () => answerAlert(app, 'has arrived. Do you want to give $25.00 to Missions now?', 'Give again')
  const unclear = [{ cut: true }, { status: 500 }, { status: 201, body: {} }]
  for (const [index, answer] of unclear.entries()) {
    service.control.disturb({ path: creation, afterWork: true, ...answer })
    await (index === 0 ? give.tap() : giveAgain())
    await dismissAlert(app, "We couldn't confirm your donation.")
    await give.tap()
    await dismissAlert(app, 'Your donation of $25.00 to Missions has arrived.', 'Cancel')
    await give.tap()
    await expect(alert(app, 'Give again?')).toBeVisible()
    expect(bodiesTo(service, creation)).toHaveLength(index + 1)
  }
  await dismissAlert(app, 'Give again?', 'Cancel')

  await pick(app, 'Fund', 'Winter shelter')
  service.control.disturb({ path: creation, hold: true, cut: true })
  await give.tap()
  await answerAlert(app, 'Do you want to give $25.00 to Winter shelter now?', 'Give again')
  await expect.poll(() => bodiesTo(service, creation)).toHaveLength(4)
  // Whoever waits too long closes the app.
  await app.reload()
  await firstScreen(app)
  service.control.settle()
  await openForm(app, '25')
  service.control.disturb({ path: creation, status: 422 })
  await give.tap()
  await answerAlert(app, "We still couldn't confirm your donation of $25.00 to Winter shelter.", 'Give again')
  await dismissAlert(app, 'There was an error processing your donation.')
  await pick(app, 'Fund', 'Missions')

  setSwitches(service, { next_gift: 'failed at 1' })
  await give.tap()
  await giveAgain()
  await dismissAlert(app, 'There was an error processing your donation.')
  await expect(button(app, 'Fund')).toContainText('Missions')

  setSwitches(service, { next_gift: 'processing' })
  await give.tap()
  await expect(shownWith(app, 'We are processing your donation now')).toBeVisible()
})

test('no earlier gift is taken for the one that was lost', async ({ app, service }) => {
  const recurring = '/giving/v2/me/recurring_donations'
  // There is one of $75 that is still pending, and one of $50 each week.
  await openForm(app, '75', 'First Community Bank ∙∙ 1234')
  service.control.disturb({ path: creation, cut: true })
  await button(app, 'Give $75.00 now').tap()
  await dismissAlert(app, "We couldn't confirm your donation.")

  await openForm(app, '50')
  await pick(app, 'Frequency', 'Weekly')
  await expect(button(app, /^Starting/)).toBeVisible()
  const start = button(app, 'Start giving $50.00')
  await start.tap()
  const unknown = "We still couldn't confirm your donation of $75.00 to General. It may have arrived."
  service.control.disturb({ path: recurring, method: 'POST', cut: true })
  await answerAlert(app, `${unknown} Do you want to start giving $50.00 to General now?`, 'Give again')
  await dismissAlert(app, "We couldn't confirm your donation.")
  await start.tap()
  service.control.disturb({ path: recurring, method: 'POST', cut: true, afterWork: true })
  await answerAlert(app, "We still couldn't confirm your recurring donation of $50.00 to General.", 'Give again')
  await dismissAlert(app, "We couldn't confirm your donation.")
  await start.tap()
  await dismissAlert(app, 'Your recurring donation of $50.00 to General has arrived.', 'Cancel')

  // Giving another one has not made the first less doubtful.
  await openForm(app, '75')
  await button(app, 'Give $75.00 now').tap()
  await expect(alert(app, unknown)).toBeVisible()
  // What the form is doing keeps links away.
  await expect(app.getByLabel('Loading spinner')).toHaveCount(0)
  await openLink(app, 'giving/profile/donations')
  await expectScreen(app, 'FullDonationHistory')
  await answerAlert(app, unknown, 'Give again')
  await answerAlert(app, 'Your donation has been received!')
})

async function giveUnanswered(app: Page, service: StandIn) {
  await openForm(app, '25', visa)
  service.control.disturb({ path: creation, hold: true })
  await button(app, 'Give $25.00 now').tap()
  await expect.poll(() => bodiesTo(service, creation)).toHaveLength(1)
}

test('who logs out while a gift is on its way, and in again, is asked before they give it once more', async ({
  app,
  service,
}) => {
  await giveUnanswered(app, service)
  await logOut(app)
  service.control.settle()
  await signIn(app)
  await openForm(app, '25', visa)
  await button(app, 'Give $25.00 now').tap()
  await dismissAlert(app, 'Give again?', 'Cancel')
  expect(bodiesTo(service, creation)).toHaveLength(1)
})

const waysBack: [string, (app: Page) => Promise<unknown>][] = [
  [
    'finds the app ended',
    async (app) => {
      await app.reload()
      await firstScreen(app)
    },
  ],
  [
    'comes back by a push',
    async (app) => {
      await setAppState(app, 'active')
      await expect(shownWith(app, 'Thank You!')).toBeVisible()
      await app.evaluate(() =>
        globalThis.kirkwayTest?.tapPush({ payload: { key: 'groups.event_reminder.77', link: 'calendar' } }),
      )
      await expectScreen(app, 'Calendar')
    },
  ],
]
for (const [name, comeBack] of waysBack) {
  test(`who locks the phone before the thanks, and ${name}, is asked before they give once more`, async ({
    app,
    service,
  }) => {
    await giveUnanswered(app, service)
    await setAppState(app, 'background')
    service.control.settle()
    await expect(sending(app)).toHaveCount(0)
    await comeBack(app)
    await openForm(app, '25', visa)
    await button(app, 'Give $25.00 now').tap()
    await dismissAlert(app, 'Your donation of $25.00 to General has arrived.', 'Cancel')
    expect(bodiesTo(service, creation)).toHaveLength(1)
  })
}

test.describe('in the last week of 2026', () => {
  test.use({ now: '2026-12-28T10:00:00-06:00', timezoneId: 'Europe/Berlin' })

  test('a recurring gift starts on a date of the schedule that is shown', async ({ app, service }) => {
    await openForm(app, '25', visa)
    service.control.disturb({ path: startDates, hold: true })
    await pick(app, 'Frequency', 'Monthly')
    await expect(button(app, 'Loading start dates…')).toBeDisabled()
    await button(app, 'Start giving $25.00').tap()
    await answerAlert(app, 'Please select a start date and try again.')
    await pick(app, 'Frequency', 'Every other week')
    await expect(button(app, 'Starting Jan 3, 2027')).toBeVisible()
    service.control.settle()
    await button(app, 'Starting Jan 3, 2027').tap()
    await expect(radio(app, 'Starting Jan 3, 2027')).toBeChecked()
    await radio(app, 'Jan 10, 2027').tap()

    await button(app, 'Sunday').tap()
    await radio(app, 'Friday').tap()
    await expect(button(app, 'Starting Jan 1, 2027')).toBeVisible()
    await button(app, 'Start giving $25.00').tap()
    await expect(shownWith(app, 'Your recurring donation has been setup!')).toBeVisible()
    await expect(shownWith(app, 'Thank You!')).toBeVisible()
    const schedule = { biweekly: { weekday: 5, start_after: '2026-12-31' } }
    expect(bodiesTo(service, '/giving/v2/me/recurring_donations')).toMatchObject([
      { data: { attributes: { next_occurrence: '2027-01-01', schedule } } },
    ])
  })

  test('who changes the amount keeps all other choices, but not for the next gift', async ({ app, service }) => {
    await openForm(app, '25', visa)
    await pick(app, 'Fund', 'Missions')
    await pick(app, 'Frequency', 'Monthly')
    await button(app, 'Starting Jan 1, 2027').tap()
    await radio(app, 'Feb 1, 2027').tap()
    await pick(app, 'Frequency', 'Monthly')
    await expect(button(app, 'Starting Feb 1, 2027')).toBeVisible()
    await amount(app).tap()
    await expectScreen(app, 'Giving')
    await type(app, '<<30')
    await button(app, 'Next').tap()
    await expect(button(app, 'Starting Feb 1, 2027')).toBeVisible()
    await button(app, 'Start giving $30.00').tap()
    await button(app, 'Done').tap()
    expect(bodiesTo(service, '/giving/v2/me/recurring_donations')).toMatchObject([
      {
        data: { attributes: { next_occurrence: '2027-02-01', schedule: { day_in_month: { day: 1 } } } },
        included: [{ attributes: { amount: 30 }, relationships: { fund: { data: { id: fundIds.missions } } } }],
      },
    ])
    await type(app, '5')
    await button(app, 'Next').tap()
    await expect(button(app, 'Fund')).toContainText('General')
    await expect(button(app, 'Give $5.00 now')).toBeVisible()
  })
})

test.describe('shortly before midnight', () => {
  test.use({ now: '2027-01-02T23:50:00-06:00' })

  test('a recurring gift that is pressed after it starts on a later day, and names those that go on', async ({
    app,
    service,
  }) => {
    await openForm(app, '60', visa)
    const others = shownWith(app, 'This comes on top of $50.00 Weekly on Sunday')
    await expect(others).toHaveCount(0)
    await pick(app, 'Frequency', 'Weekly')
    await expect(button(app, 'Starting Jan 3, 2027')).toBeVisible()
    await expect(others).toBeVisible()
    const later = '2027-01-03T00:10:00-06:00'
    service.control.moveClock({ to: later })
    await app.clock.setSystemTime(new Date(later))
    await button(app, 'Start giving $60.00').tap()
    await dismissAlert(app, 'Please select a start date and try again.')
    await expect(button(app, 'Starting Jan 10, 2027')).toBeVisible()
    await pick(app, 'Fund', 'Winter shelter')
    await expect(others).toHaveCount(0)
    expect(bodiesTo(service, '/giving/v2/me/recurring_donations')).toEqual([])
  })
})

test.describe('two days after the form was opened', () => {
  test.use({ now: '2026-12-26T10:00:00-06:00' })

  test('it offers neither a passed date nor what is gone, and puts nothing in its place unasked', async ({
    app,
    service,
  }) => {
    await openForm(app, '25', visa)
    await pick(app, 'Frequency', 'Weekly')
    await expect(button(app, 'Starting Dec 27, 2026')).toBeVisible()
    const readsOfMethods = () =>
      service.control.requests({ path: '/giving/v2/me/payment_methods' }).filter(({ status }) => status).length
    const before = readsOfMethods()
    await setAppState(app, 'background')
    const later = '2026-12-28T10:00:00-06:00'
    service.control.moveClock({ to: later })
    service.control.change({ type: 'Fund', id: fundIds.general, attributes: { visibility: 'hidden' } })
    await app.clock.setSystemTime(new Date(later))
    await setAppState(app, 'active')
    await expect(button(app, 'Starting Jan 3, 2027')).toBeVisible()
    await expect.poll(readsOfMethods).toBeGreaterThan(before)
    await button(app, 'Start giving $25.00').tap()
    await answerAlert(app, 'Please select a fund and try again.')
    await pick(app, 'Fund', 'Winter shelter')

    service.control.remove({ type: 'PaymentMethod', id: methodIds.visa })
    service.control.remove({ type: 'Fund', id: fundIds.winterShelter })
    await button(app, 'Start giving $25.00').tap()
    await answerAlert(app, 'There was an error processing your donation.')
    await expect(button(app, 'Payment method')).toContainText('Select a payment method')
    await expect(button(app, 'Start giving $25.00')).toBeDisabled()
    await amount(app).tap()
    await button(app, 'Next').tap()
    await expect(button(app, 'Payment method')).toContainText('Select a payment method')
    await button(app, 'Fund').tap()
    await expect(radio(app, 'Missions')).toBeVisible()
    await expect(radio(app, 'General')).toHaveCount(0)
    await expect(radio(app, 'Winter shelter')).toHaveCount(0)
    await pressBack(app)
    await expect(button(app, 'Fund')).toContainText('Select a fund')
  })
})

test('failed reads take neither the form nor the card that was used last', async ({ app, service }) => {
  const masterCard = 'MasterCard ∙∙ 4444'
  await openForm(app, '25', masterCard)
  await pick(app, 'Fund', 'Missions')
  const readsOfFunds = () => service.control.requests({ path: '/giving/v2/funds' }).length
  const before = readsOfFunds()
  service.control.disturb({ path: '/giving/*', status: 500, times: 100 })
  await leaveAndReturn(app)
  await expect.poll(readsOfFunds).toBeGreaterThan(before + 3)
  await pick(app, 'Frequency', 'One Time (now)')
  await expect(button(app, 'Fund')).toContainText('Missions')
  await expect(button(app, 'Payment method')).toContainText(masterCard)
  await expect(app.getByRole('alertdialog')).toHaveCount(0)

  await app.reload()
  await firstScreen(app)
  // Told unless the pad has joined the start's own read, which is silent.
  const notice = 'There was a problem loading your organization.'
  await app.addLocatorHandler(alert(app, notice), () => answerAlert(app, notice))
  await app.getByRole('tab', { name: 'Give' }).tap()
  await expect(button(app, 'Try Again')).toBeVisible()
  service.control.settle()
  service.control.disturb({ path: '/giving/v2/me/payment_methods', status: 500, times: 100 })
  await button(app, 'Try Again').tap()
  await type(app, '5')
  await button(app, 'Next').tap()
  await answerAlert(app, 'There was a problem loading payment methods.')
  await expect(button(app, 'Payment method')).toContainText('Select a payment method')
  await expect(button(app, 'Give $5.00 now')).toBeDisabled()
  service.control.settle()
  await button(app, 'Payment method').tap()
  await expect(radio(app, masterCard)).toBeChecked()
  await pressBack(app)
  await expect(button(app, 'Payment method')).toContainText(masterCard)

  setSwitches(service, { accepting_donations: false })
  await leaveAndReturn(app)
  await expect(shownWith(app, /not quite ready for online donations yet/)).toBeVisible()
})

test('an iPhone offers Apple Pay first, and finishes in the browser where the church wants that', async ({
  app,
  service,
}) => {
  await openForm(app, '25')
  await expect(button(app, 'Payment method')).toContainText('Apple Pay')
  await coverTheFee(app).tap()
  await button(app, 'Give $26.06 now').tap()
  await expect(app.getByRole('dialog')).toContainText('General: 26.06 USD Grace Church (via Kirkway): 26.06 USD')
  await button(app, 'Fail').tap()
  await answerAlert(app, 'Payment failed')

  setSwitches(service, { disable_ios_in_app_donations: true })
  await leaveAndReturn(app)
  await expect(button(app, 'Next')).toBeDisabled()
  await pick(app, 'Payment method', visa)
  await button(app, 'Next').tap()
  const opened = () => app.evaluate(() => globalThis.kirkwayTest?.openedLinks ?? [])
  await expect.poll(opened).toHaveLength(1)
  await expectScreen(app, 'DonationSetup')
  expect(bodiesTo(service, creation)).toEqual([])
  await app.goto((await opened())[0] ?? '')
  await expect(app.locator('body')).toContainText('Signed in as Ann Fund: General Amount: 26.06')
})

test('who goes back before the browser has opened stays in the app', async ({ app, service }) => {
  setSwitches(service, { disable_ios_in_app_donations: true })
  await openForm(app, '25', visa)
  const tokens = { path: '/oauth/token' }
  const before = service.control.requests(tokens).length
  service.control.disturb({ ...tokens, hold: true })
  const by = (service.control.signIn({ person: cast.ann }).token.expires_in + 1) * 1000
  service.control.moveClock({ by })
  await app.clock.fastForward(by)
  await button(app, 'Next').tap()
  await expect.poll(() => service.control.requests(tokens).length).toBeGreaterThan(before)
  await pressBack(app)
  await expectScreen(app, 'Giving')
  service.control.settle()
  await button(app, 'My giving').tap()
  await expect(shownWith(app, 'Donation history')).toBeVisible()
  expect(await openedLinks(app)).toEqual([])
})

test('Apple Pay is set up from the form, which then gives with it', async ({ app }) => {
  const setSupport = (supportsApplePay: boolean) =>
    app.evaluate((payments) => Object.assign(globalThis.kirkwayTest ?? {}, { payments }) && null, { supportsApplePay })
  await setSupport(false)
  await openForm(app, '25')
  await expect(button(app, 'Give $25.00 now')).toBeDisabled()
  await button(app, 'Payment method').tap()
  await button(app, 'Setup Apple Pay').tap()
  expect(await callsOf(app, 'openApplePaySetup')).toHaveLength(1)
  await setSupport(true)
  await leaveAndReturn(app)
  await expect(radio(app, 'Apple Pay')).toBeChecked()
  await pressBack(app)
  await expect(button(app, 'Give $25.00 now')).toBeEnabled()
})

test.describe('on an Android, with very many funds and methods', () => {
  test.use({ ...phoneContext({ android: true }), scenario: 'big-giver' })

  test('all are listed, and Apple Pay is not', async ({ app }) => {
    await openForm(app, '25')
    await expect(button(app, 'Payment method')).toContainText(visa)
    await pick(app, 'Fund', 'Fund 120')
    await pick(app, 'Payment method', 'Discover ∙∙ 9030')
    await button(app, 'Give $25.00 now').tap()
    await expect(shownWith(app, 'You just gave $25.00 to Fund 120.')).toBeVisible()
    expect(await callsOf(app, 'initialize')).toEqual([{ accountId: 'acct_grace' }])
  })
})

test.describe('on an Android', () => {
  test.use(phoneContext({ android: true }))

  test('a second tap on "Next" doesn\'t give before the form was seen', async ({ app, service }) => {
    await openLink(app, 'giving?default_amount=25')
    // The payment methods come long after the rest of the form, and only then can it give.
    service.control.disturb({ path: '/giving/v2/me/payment_methods', delay: 1000 })
    await tapTwice(button(app, 'Next'), button(app, 'Payment method'))
    await pick(app, 'Fund', 'Missions')
    await button(app, 'Give $25.00 now').tap()
    await expect(shownWith(app, 'You just gave $25.00 to Missions.')).toBeVisible()
    expect(bodiesTo(service, creation)).toHaveLength(1)
  })

  test('whoever taps "Next" again just as a slow form comes gives nothing', async ({ app, service }) => {
    await openForm(app, '25')
    // The form's screen is loaded, but this fund isn't read yet.
    await openLink(app, 'giving/to/missions?default_amount=25')
    const give = button(app, 'Give $25.00 now')
    await tapTwice(button(app, 'Next'), give, service)
    await give.tap()
    await expect(shownWith(app, 'You just gave $25.00 to Missions.')).toBeVisible()
    expect(bodiesTo(service, creation)).toHaveLength(1)
  })

  test('an account that is not verified yet is not chosen by itself', async ({ app, service }) => {
    const { visa, masterCard, bank } = methodIds
    for (const id of [visa, masterCard, bank]) service.control.remove({ type: 'PaymentMethod', id })
    await openForm(app, '25')
    await expect(button(app, 'Payment method')).toContainText('Add bank account')
    await expect(button(app, 'Give $25.00 now')).toBeDisabled()
    await pick(app, 'Payment method', 'Lakeside Bank ∙∙ 1111')
    await expect(shownWith(app, 'You must verify ownership of this bank account')).toBeVisible()
  })
})
