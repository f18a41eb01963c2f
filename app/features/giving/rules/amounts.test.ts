import type { FeeRates, PaymentOption } from '../service/giving_records'
import {
  amountAfterKey,
  amountDisplay,
  amountFromLink,
  amountToSend,
  centsOf,
  coverTheFeeCharge,
  filteredAmount,
  reachesMinimum,
} from './amounts'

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

test('from 50 cents on it is a gift', () =>
  expect(['', '0.49', '0.5'].map(reachesMinimum)).toEqual([false, false, true]))

test.each([
  ['12.345', '12.34', '12.34'],
  ['-5', '5', '5'],
  ['1.', '1.', '1.'],
  ['', '', ''],
  ['.', '.', '0.'],
  ['.06', '.06', '0.06'],
  ['1.2.', null, null],
  ['1e3', null, null],
  ['100000', null, null],
  ['120,00', '120,00', '120.00'],
  [',5', ',5', '0.5'],
  ['1,000', '1000', '1000'],
  ['1,250.50', '1250.50', '1250.50'],
  ['100,000', null, null],
  ['$1,250.50', '1250.50', '1250.50'],
])('the editor makes "%s" into %p, and sends %p', (text, held, sent) => {
  expect(filteredAmount(text)).toBe(held)
  if (held !== null) expect(amountToSend(held)).toBe(sent)
})

/** The field after each key, beginning with what it holds. */
function typed(held: string, caret: number, keys: string): string {
  let [text, place] = [held, caret]
  for (const key of keys) {
    const isDelete = key === '<'
    const changed = text.slice(0, isDelete ? place - 1 : place) + (isDelete ? '' : key) + text.slice(place)
    const after = filteredAmount(changed, text)
    // A field whose text is not what was typed puts the caret at its end.
    place = after === changed ? place + (isDelete ? -1 : 1) : (after ?? text).length
    text = after ?? text
  }
  return text
}

test.each([
  ['26.06', 2, '<<30', '30.06'],
  ['5.50', 1, '<6', '6.50'],
  ['', 0, '.75', '.75'],
  ['', 0, '120,00', '120,00'],
  ['', 0, '1,000', '1000'],
  ['20,00', 3, '5', '20,50'],
  ['', 0, '$20', '20'],
])('in "%s", with the caret at %i, the keys %s make %s', (held, caret, keys, text) =>
  expect(typed(held, caret, keys)).toBe(text),
)

const card = { flat_cents: 30, percentage: 0.029 }
const bank_account = { flat_cents: 25, percentage: 0 }

test.each([
  ['100', 'credit', { card, bank_account }, 330],
  ['33.33', 'debit', { card, bank_account }, 130],
  ['100', 'checking', { card, bank_account }, 25],
  ['100', 'credit', { card: { flat_cents: 30, percentage: '0.029' } }, 330],
  ['100', 'checking', { card }, undefined],
  ['100', 'credit', { card: { flat_cents: 30, percentage: 1 } }, undefined],
  ['100', 'credit', null, undefined],
])('the fee for $%s by %s with %j is %p', (amount, method_subtype, fee_rates, fee) => {
  const rates: FeeRates = { type: 'StripeFeeRates', id: '1', attributes: { fee_rates } }
  const option: PaymentOption = { id: '1', type: 'PaymentMethod', data: { attributes: { method_subtype } } }
  expect(coverTheFeeCharge(centsOf(amount), rates, option)).toBe(fee)
})
