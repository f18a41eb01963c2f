import type { FeeRates, PaymentOption } from '../service/giving_records'
import { amountAfterKey, amountDisplay, amountFromLink, centsOf, coverTheFeeCharge, filteredAmount } from './amounts'

test.each([
  ['', '.', '0.'],
  ['1.', '.', '1.'],
  ['0', '7', '07'],
  ['1.25', '5', null],
  ['99999', '0', null],
  ['99999.9', '9', '99999.99'],
  ['1.', '<', '1'],
  ['', '<', null],
])('"%s" and the key %s give %p', (amount, key, after) => expect(amountAfterKey(amount, key)).toBe(after))

test.each([
  ['', '0', '', false],
  ['007', '7', '', false],
  ['12.5', '12.5', '0', false],
  ['1234.', '1,234.', '00', true],
])('"%s" shows as %s', (amount, text, placeholders, isLong) =>
  expect(amountDisplay(amount)).toEqual({ text, placeholders, isLong }),
)

test('a link brings only what the pad would take', () => {
  for (const rubbish of ['abc', '-5', '1e3', '25.999', '100000', ' 5', null, undefined, ['1', '2']]) {
    expect(amountFromLink(rubbish)).toBe('')
  }
  expect(['25.5', 25].map(amountFromLink)).toEqual(['25.5', '25'])
})

test.each([
  ['12.345', '12.34'],
  ['-5', '5'],
  ['1.', '1.'],
  ['', ''],
  ['.', null],
  ['1.2.', null],
  ['100000', null],
])('the editor makes "%s" into %p', (text, held) => expect(filteredAmount(text)).toBe(held))

const card = { flat_cents: 30, percentage: 0.029 }
const bank_account = { flat_cents: 25, percentage: 0 }

test.each([
  ['100', 'credit', { card, bank_account }, 330],
  ['33.33', 'debit', { card, bank_account }, 130],
  ['100', 'checking', { card, bank_account }, 25],
  ['100', 'checking', { card }, undefined],
  ['100', 'credit', { card: { flat_cents: 30, percentage: 1 } }, undefined],
  ['100', 'credit', null, undefined],
])('the fee for $%s by %s with %j is %p', (amount, method_subtype, fee_rates, fee) => {
  const rates: FeeRates = { type: 'StripeFeeRates', id: '1', attributes: { fee_rates } }
  const option: PaymentOption = { id: '1', type: 'PaymentMethod', data: { attributes: { method_subtype } } }
  expect(coverTheFeeCharge(centsOf(amount), rates, option)).toBe(fee)
})
