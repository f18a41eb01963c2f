import { paymentId, readPaymentId } from 'service-contract'
import { isComplete, meansOf, tidy } from './typed_card'

const card = { number: '4242 4242 4242 4242', expiry: '01/27', securityCode: '222', postalCode: '92009' }

test.each([
  ['4242424242424242', 'credit', 'Visa', '4242'],
  ['5200828282828210', 'debit', 'MasterCard', '8210'],
  ['378282246310005', 'credit', 'American Express', '0005'],
  ['6011111111111117', 'credit', 'Discover', '1117'],
])('the service learns kind, brand and last digits of %s from its token', (typed, kind, brand, last4) => {
  const whole = { ...card, number: tidy.number(typed) }
  expect(isComplete(whole)).toBe(true)
  expect(readPaymentId(paymentId('tok_1', meansOf(whole)))).toEqual({ origin: 'tok_1', kind, brand, last4 })
})

test.each([
  { number: '4242 4242 4242 4241' },
  { number: '4242 4242 4242' },
  { expiry: '13/27' },
  { securityCode: '22' },
  { postalCode: '' },
])('a card with %o is not complete', (flaw) => expect(isComplete({ ...card, ...flaw })).toBe(false))
