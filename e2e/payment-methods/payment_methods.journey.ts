/*
 * Plays adding, verifying and removing payment methods through the screens, with a service whose
 * answers can be refused, held, or lost after the work is done. A test usually opens a list,
 * disturbs a path, acts, and then compares the screen with the bodies the service received, so
 * that both a wrong display and a doubled request are noticed. Disturbances stay in force until
 * they are used up or settle() ends them, so their place between the steps matters. The later
 * tests change where methods are kept, by switches or by a church without Giving.
 */
import type { Page } from '@playwright/test'
import { firstScreen } from '../../scripts/sign_in.ts'
import { methodIds, recurringIds } from '../../stand-in/src/samples/sample_giving.ts'
import { callsOf, openForm, setSwitches, typeCard, visa } from '../giving/giving_steps.ts'
import { expect, expectScreen, test } from '../journey.ts'
import {
  answerAlert,
  bodiesTo,
  button,
  dismissAlert,
  leaveAndReturn,
  lookAtChat,
  openLink,
  pressBack,
  radio,
  sending,
  shownWith,
} from '../steps.ts'

/**
 * The same kind of list lives at two addresses. Giving's own is used by default, the shared one
 * with saved payment methods switched on or in a church without Giving.
 */
const givingMethods = '/giving/v2/me/payment_methods'
const sharedMethods = '/payments/v2/me/payment_methods'
const field = (page: Page, name: string) => page.getByRole('textbox', { name })
const trash = (page: Page) => button(page, 'Delete payment method')

test('cards and a bank account are added from the form, which keeps its amount', async ({ app, service }) => {
  await openForm(app, '25')
  await button(app, 'Payment method').tap()
  await button(app, 'Add debit/credit card').tap()
  await typeCard(app, '4000000000000002')
  await button(app, 'Save').tap()
  await answerAlert(app, 'Your card was declined.')
  await button(app, 'Add debit/credit card').tap()
  await typeCard(app, '4000056655665556')
  await button(app, 'Save').tap()
  // Counting one radio, instead of checking that it is visible, also catches a card that was added
  // twice.
  await expect(radio(app, 'Visa ∙∙ 5556')).toHaveCount(1)

  await button(app, 'Add bank account').tap()
  await shownWith(app, 'Manual verification').tap()
  await field(app, 'Account Number').fill('000123456789')
  // This number has eight digits, so the form refuses it and sends nothing.
  await field(app, 'Routing Number').fill('11000000')
  await button(app, 'Next').tap()
  await answerAlert(app, 'Please enter a 9 digit Routing Number')
  await field(app, 'Routing Number').fill('110000000')
  // Screenshots are off while the account number is on the screen. The last recorded call counts,
  // and after leaving the form it must be true again.
  expect((await callsOf(app, 'allowScreenshots'))?.at(-1)).toBe(false)
  service.control.disturb({ path: givingMethods, method: 'POST', hold: true })
  await field(app, 'Account Number').press('Enter')
  await field(app, 'Account Number').press('Enter')
  // One body is the accepted card, the other the bank account. The declined card and the short
  // routing number sent none, and the second Enter adds none while the first request is held; the
  // same count is checked again after the answer.
  await expect.poll(() => bodiesTo(service, givingMethods)).toHaveLength(2)
  service.control.settle()
  await expect(shownWith(app, 'Success!')).toBeVisible()
  await pressBack(app)

  await expect(button(app, 'Give $25.00 now')).toBeVisible()
  await button(app, 'Payment method').tap()
  await expect(radio(app, 'Test Bank ∙∙ 6789')).toContainText('Unverified')
  expect(bodiesTo(service, givingMethods)).toHaveLength(2)
  expect((await callsOf(app, 'allowScreenshots'))?.at(-1)).toBe(true)
  const calls = JSON.stringify(await app.evaluate(() => globalThis.kirkwayTest?.serviceCalls))
  // Numbers of the card and the account must appear neither in the recorded calls nor in the
  // requests. The optional space also finds a card number that was written in groups.
  expect(calls + JSON.stringify(service.control.requests())).not.toMatch(/pk_stand_in|4000 ?0566|110000000|123456789/)
})

test('a bank account is verified by its deposits or its code, also after a while without network', async ({
  app,
  service,
}) => {
  await openLink(app, 'giving/profile/payment-methods')
  await button(app, 'Lakeside Bank ∙∙ 1111').tap()
  await button(app, 'Verify account').tap()
  await field(app, 'First Transaction').pressSequentially('3')
  // A single digit is taken as the first decimal, so 3 reads as $0.3 and not as three dollars.
  await expect(field(app, 'First Transaction')).toHaveValue('$0.3')
  await field(app, 'First Transaction').fill('0.32')
  await field(app, 'Second Transaction').fill('0.45')

  const method = `/giving/v2/people/1001/payment_methods/${methodIds.byDeposits}`
  // Every path fails from here on, with a number of times high enough to cover all the reads that
  // leaving and returning sets off.
  service.control.disturb({ path: '*', status: 500, times: 10_000 })
  // What has just been read is not read again.
  await expect(async () => {
    await leaveAndReturn(app)
    // More than two failed reads of this account prove that the app really tried to refresh it.
    // The form with both amounts must still be there afterwards, because “Verify” is tapped
    // without filling it in again.
    expect(service.control.requests({ path: method }).filter(({ status }) => status === 500).length).toBeGreaterThan(2)
  }).toPass()
  await button(app, 'Verify').tap()
  // A failed request doesn't tell whether the deposits were accepted, so the app says that it
  // doesn't know. The amounts stay, and the next tap sends them again.
  await dismissAlert(app, 'We couldn’t find out whether this has worked.')
  service.control.settle()
  await button(app, 'Verify').tap()
  await expect(shownWith(app, 'Your verified bank account can now be used for giving.')).toBeVisible()
  await expect(app.getByRole('alertdialog')).toHaveCount(0)
  await button(app, 'Done').last().tap()
  await expect(shownWith(app, /^Verified$/)).toBeVisible()
  await pressBack(app)
  await expect(button(app, 'Lakeside Bank ∙∙ 1111')).not.toContainText('Unverified')

  await button(app, 'Lakeside Bank ∙∙ 3333').tap()
  await button(app, 'Verify account').tap()
  await field(app, '6-character code').fill('sm11a')
  // Five characters are one too few, so the button can't be used yet.
  await expect(button(app, 'Verify')).toBeDisabled()
  await field(app, '6-character code').fill('sm22bb')
  await button(app, 'Verify').tap()
  await expect(shownWith(app, 'The code provided is incorrect.')).toBeVisible()
  await field(app, '6-character code').fill('sm11aa')
  // The code is accepted but the answer never arrives. The success must therefore be found out in
  // another way than from the answer.
  service.control.disturb({ path: `${givingMethods}/*`, method: 'POST', cut: true, afterWork: true })
  await button(app, 'Verify').tap()
  await expect(shownWith(app, 'Your verified bank account can now be used for giving.')).toBeVisible()
  // Dollars are sent as whole cents, 0.32 as 32, and codes in capitals. The amounts appear twice
  // because the first try failed; the right code appears once, so the lost answer did not lead to
  // a second try.
  expect(bodiesTo(service, `${givingMethods}/*`)).toEqual([
    { data: { attributes: { amounts: [32, 45] } } },
    { data: { attributes: { amounts: [32, 45] } } },
    { data: { attributes: { descriptor_code: 'SM22BB' } } },
    { data: { attributes: { descriptor_code: 'SM11AA' } } },
  ])
})

test('nothing is removed without a yes, and a refusal is told in the words of the service', async ({
  app,
  service,
}) => {
  // Single methods at the shared address fail throughout. The profile's list still has to work,
  // since without the switch it belongs to Giving.
  service.control.disturb({ path: `${sharedMethods}/*`, status: 500, times: 100 })
  await openLink(app, 'profile/payment-methods')
  await button(app, 'MasterCard ∙∙ 4444').tap()
  await trash(app).tap()
  await answerAlert(app, 'Are you sure you want to remove MasterCard ...4444?', 'Cancel')
  await expect(shownWith(app, 'associated with a recurring donation')).toHaveCount(0)
  // Opening the question and cancelling it must not send anything; the DELETE waits for the
  // confirmation.
  expect(bodiesTo(service, '*', 'DELETE')).toEqual([])
  await trash(app).tap()
  await answerAlert(app, 'Remove Payment Method', 'Delete')
  await expect(button(app, visa)).toBeVisible()
  await expect(button(app, 'MasterCard ∙∙ 4444')).toHaveCount(0)

  await button(app, visa).tap()
  await trash(app).tap()
  await answerAlert(app, 'Remove Payment Method', 'Delete')
  // Here the refusal follows the confirmed removal. With shared payments the app already knows of
  // the donation and refuses before any DELETE is sent.
  await answerAlert(app, 'This payment method is associated with a recurring donation.', 'View recurring donations')
  await expectScreen(app, 'FullRecurringList')
})

test('who reads a message while a card is removed finds the list without it', async ({ app, service }) => {
  await openLink(app, 'profile/payment-methods')
  await button(app, 'MasterCard ∙∙ 4444').tap()
  // The removal stays unanswered while the reader is in the chat, so its end can't rely on the
  // method's screen still being in front.
  service.control.disturb({ path: `${givingMethods}/*`, method: 'DELETE', hold: true })
  await trash(app).tap()
  await answerAlert(app, 'Remove Payment Method', 'Delete')
  await lookAtChat(app, service, `${givingMethods}/*`)
  await expect(button(app, visa)).toBeVisible()
  await expect(button(app, 'MasterCard ∙∙ 4444')).toHaveCount(0)
})

test('methods that can’t be read at the moment are never shown as none', async ({ app, service }) => {
  await openLink(app, 'giving/profile/payment-methods')
  await expect(button(app, visa)).toBeVisible()
  // The list has been read before, and now everything from Giving fails. Going back from the
  // failed detail must show the list as it was.
  service.control.disturb({ path: '/giving/*', status: 500, times: 100 })
  await button(app, visa).tap()
  await answerAlert(app, 'There was a problem loading the payment method.')
  await button(app, 'Go back').tap()
  await expect(button(app, visa)).toBeVisible()

  // A reload drops what the page held in memory. The failure is still on during the start, so the
  // methods can't be loaded early and hide the failure that follows.
  await app.reload()
  await firstScreen(app)
  service.control.settle()
  // Now the list alone fails while the rest of Giving answers, which separates a list that can't
  // be read from an account that can't be used.
  service.control.disturb({ path: givingMethods, status: 500, times: 100 })
  await openLink(app, 'giving/profile/payment-methods')
  await answerAlert(app, 'There was a problem loading payment methods.')
  // The buttons for adding belong to a list that was read. Showing them here would make the
  // failure look like an empty list.
  await expect(button(app, 'Add debit/credit card')).toHaveCount(0)
  service.control.settle()
  await button(app, 'Try Again').tap()
  await expect(button(app, visa)).toBeVisible()
})

test('the list shows a change whose answer was lost', async ({ app, service }) => {
  const loseAnswer = (method: string) =>
    service.control.disturb({ path: `${givingMethods}*`, method, cut: true, afterWork: true })
  await openLink(app, 'giving/profile/payment-methods')
  await button(app, 'MasterCard ∙∙ 4444').tap()
  loseAnswer('DELETE')
  await trash(app).tap()
  await answerAlert(app, 'Remove Payment Method', 'Delete')
  await expectScreen(app, 'PaymentMethodsList')
  await expect(button(app, visa)).toBeVisible()
  await expect(button(app, 'MasterCard ∙∙ 4444')).toHaveCount(0)

  const sendAccount = async () => {
    await button(app, 'Add bank account').tap()
    await shownWith(app, 'Manual verification').tap()
    await field(app, 'Account Number').fill('000123456789')
    await field(app, 'Routing Number').fill('110000000')
    await button(app, 'Next').tap()
  }
  loseAnswer('POST')
  // The account is stored, but neither the answer nor a look at the list can tell the app so. That
  // leaves the alert about an unknown result as the honest outcome.
  service.control.disturb({ path: givingMethods, method: 'GET', status: 500, times: 100 })
  await sendAccount()
  await dismissAlert(app, 'We couldn’t find out whether this has worked.')
  service.control.settle()
  // The spinner has to go first, because leaving is refused while an account is being sent.
  await expect(app.getByLabel('Loading spinner')).toHaveCount(0)
  await pressBack(app)
  await dismissAlert(app, 'Discard changes?', 'Discard')
  await pressBack(app)
  // The same account is sent a second time although the service already has it from the first. The
  // list must end up with one entry, not two.
  await sendAccount()
  await expect(shownWith(app, 'Success!')).toBeVisible()
  await button(app, 'Done').tap()
  await expect(button(app, 'Test Bank ∙∙ 6789')).toHaveCount(1)

  await button(app, 'Add debit/credit card').tap()
  await typeCard(app, '4000056655665556')
  // This time nothing is stored, since the failure comes without afterWork. The list can be read
  // and lacks the card, so the app can say plainly that it wasn't added.
  service.control.disturb({ path: givingMethods, method: 'POST', status: 500 })
  await button(app, 'Save').tap()
  await answerAlert(app, 'We couldn’t add your card. Please try again.')
  await button(app, 'Add debit/credit card').tap()
  await typeCard(app, '4000056655665556')
  // Now the card is stored and the answer lost, but the list can be read. The card is found there,
  // and no alert is needed.
  loseAnswer('POST')
  await button(app, 'Save').tap()
  await expect(button(app, 'Visa ∙∙ 5556')).toHaveCount(1)

  await button(app, 'Add debit/credit card').tap()
  await typeCard(app, '378282246310005')
  loseAnswer('POST')
  // With the list failing as well, the result stays unknown and the form stays open, which is why
  // the next number is typed without opening it again.
  service.control.disturb({ path: givingMethods, method: 'GET', status: 500, times: 100 })
  await button(app, 'Save').tap()
  await dismissAlert(app, 'We couldn’t find out whether this has worked.')
  service.control.settle()
  // A different card goes into the same form after an unknown result. Both must show up once: the
  // new card must not be mistaken for the earlier one, and the earlier one must not be lost. The
  // MasterCard was removed at the start of this test, so this one is new.
  await app.getByLabel('Card number').fill('5555555555554444')
  await button(app, 'Save').tap()
  await expect(button(app, 'MasterCard ∙∙ 4444')).toHaveCount(1)
  await expect(button(app, / 0005$/)).toHaveCount(1)
})

test('nobody leaves while their bank account is added, and nobody gets that far without a choice', async ({
  app,
  service,
}) => {
  // Without the giving person no account can be added, so the way there stops with an alert. “Try
  // Again” must lead on to the choice of how to verify.
  service.control.disturb({ path: '/giving/v2/people/*', status: 500, times: 100 })
  await openLink(app, 'profile/payment-methods')
  await button(app, 'Add bank account').tap()
  await answerAlert(app, 'There was a problem loading your giving person.')
  service.control.settle()
  await button(app, 'Try Again').tap()
  await shownWith(app, 'Manual verification').tap()
  await field(app, 'Account Number').fill('000123456789')
  await field(app, 'Routing Number').fill('110000000')
  service.control.disturb({ path: givingMethods, method: 'POST', hold: true })
  await button(app, 'Next').tap()
  // Going back is tried only once the request has reached the service. Earlier, the form might
  // still have been free to close.
  await expect.poll(() => bodiesTo(service, givingMethods)).toHaveLength(1)
  await expect(sending(app)).toBeVisible()
  await pressBack(app)
  await expectScreen(app, 'ManualVerification')
  service.control.settle()
  await expect(shownWith(app, 'Success!')).toBeVisible()
  // Nothing is left that could be lost.
  await openLink(app, 'profile/payment-methods')
  await expect(button(app, 'Test Bank ∙∙ 6789')).toBeVisible()
  await expectScreen(app, 'MyPaymentMethodsList')
})

test('with shared payments the profile keeps the methods, while the form adds to giving', async ({ app, service }) => {
  setSwitches(service, { use_saved_payment_methods: true })
  // The first answers of the payments service fail, and the list must still open behind the notice
  // that the methods have moved.
  service.control.disturb({ path: '/payments/v2', status: 500, times: 4 })
  await openLink(app, 'giving/profile/payment-methods')
  await expect(shownWith(app, 'Payment methods have moved to your profile settings!')).toBeVisible()
  await button(app, 'Go to my payment methods').tap()
  // The provider's sheet can end in three ways: cancelled, with an action still needed, or with a
  // card. One body in the end shows that the first two stored nothing.
  for (const ending of ['Cancel', 'Needs action', 'Card']) {
    // Two failures at the start of a round mean that the sheet has to open in spite of them, or
    // its button could not be tapped.
    service.control.disturb({ path: '/payments/v2', status: 500, times: 2 })
    await button(app, 'Add debit/credit card').tap()
    await button(app, ending).tap()
    if (ending === 'Needs action')
      await answerAlert(app, 'There was an error adding the payment method to your account.')
  }
  await expect(button(app, 'Visa ∙∙ 1881')).toBeVisible()
  expect(bodiesTo(service, sharedMethods)).toHaveLength(1)
  await expect(app.getByRole('status').getByText('Done')).toHaveCount(1)

  await button(app, visa).tap()
  await expect(shownWith(app, 'This payment method is associated with a recurring donation.')).toBeVisible()
  await trash(app).tap()
  await answerAlert(app, 'Cannot delete payment method', 'View recurring donations')
  expect(bodiesTo(service, '*', 'DELETE')).toEqual([])
  await expectScreen(app, 'FullRecurringList')
  // The donations are taken away in the service itself, behind the app's back. The notice
  // disappears only if the method's screen looks again on return.
  for (const id of [recurringIds.weekly, recurringIds.split]) service.control.remove({ type: 'RecurringDonation', id })
  await pressBack(app)
  await expect(shownWith(app, 'This payment method is associated with a recurring donation.')).toHaveCount(0)

  setSwitches(service, { stripe_connections: true })
  await openForm(app, '25')
  await button(app, 'Payment method').tap()
  service.control.disturb({ path: '/giving/v2/me/stripe_setup_intent', hold: true })
  await button(app, 'Add bank account').tap()
  // The list may be closed only after the request has gone out, otherwise there would be no late
  // answer to test.
  await expect.poll(() => bodiesTo(service, '/giving/v2/me/stripe_setup_intent')).toHaveLength(1)
  // Who closes the list has thought again: the provider's sheet would come up over the form.
  await pressBack(app)
  await expect(app.getByRole('dialog')).toHaveCount(0)
  // Waiting for the response has to begin before the held answer is let go, or it could pass
  // unnoticed. The tap after it must then reach the form, with no sheet in the way.
  const answer = app.waitForResponse('**/stripe_setup_intent')
  service.control.settle()
  await answer
  await button(app, 'Payment method').tap()
  await button(app, 'Add bank account').tap()
  await button(app, 'Bank account, verified later').tap()
  await expect(radio(app, 'Test Bank ∙∙ 8765')).toContainText('Unverified')
  // The form adds to Giving even though the profile uses the shared methods, and the attempt that
  // was given up has sent nothing.
  expect(bodiesTo(service, givingMethods)).toHaveLength(1)
})

test.describe('in a church without Giving', () => {
  test.use({ scenario: 'payments-without-giving' })

  test('methods are added with the account of its payments', async ({ app, service }) => {
    await openLink(app, 'profile/payment-methods')
    await button(app, 'Add a new payment method').tap()
    // The sheet must be open before the failures begin, so that they meet the saving and not the
    // opening.
    await button(app, 'Bank account').waitFor()
    service.control.disturb({ path: sharedMethods, method: 'POST', cut: true, afterWork: true })
    // The POST does its work and loses its answer, and the reads that could clear this up fail
    // with 500. The result stays unknown until settle().
    service.control.disturb({ path: sharedMethods, status: 500, times: 100 })
    await button(app, 'Bank account').tap()
    await dismissAlert(app, 'We couldn’t find out whether this has worked.')
    service.control.settle()
    await button(app, 'Add a new payment method').tap()
    await expect(button(app, 'Test Bank ∙∙ 4321')).toHaveCount(1)
    await expect(app.getByRole('status').getByText('Done')).toHaveCount(1)
    // The second tap on the button brings up the account that was already stored. One body and one
    // “Done” show that it was neither sent nor announced twice.
    expect(bodiesTo(service, sharedMethods)).toHaveLength(1)
    expect(await callsOf(app, 'initialize')).toEqual([{ accountId: 'acct_harbor' }])

    await openLink(app, 'giving?default_amount=25')
    await expect(shownWith(app, /not quite ready for online donations yet/)).toBeVisible()
    // Even the link into Giving must be answered from what the app knows about this church,
    // without one request to Giving's paths.
    expect(service.control.requests({ path: '/giving/*' })).toEqual([])
  })
})
