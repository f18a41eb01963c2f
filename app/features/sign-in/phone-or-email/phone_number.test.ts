import {
  changedPhoneNumber,
  formatPhoneNumber,
  isNumberFromAbroad,
  isWholePhoneNumber,
  withDashes,
} from './phone_number'

test.each([
  ['the first digit', '', '5', '(5', '5'],
  ['the third', '(55', '(555', '(555)', '555'],
  ['the sixth', '(555)12', '(555)123', '(555)123-', '555123'],
  ['an eleventh, which makes it another number', '(555)123-4567', '(555)123-45678', '(555)123-45678', '55512345678'],
  ['a leading 1', '', '1', '', ''],
  ['a pasted number with its country', '', '+1 (555) 123-4567', '(555)123-4567', '5551234567'],
  ['a backspace after the bracket', '(555)', '(555', '(55', '55'],
  ['a backspace after the dash', '(555)123-', '(555)123', '(555)12', '55512'],
  ['a backspace on the whole number', '(555)123-4567', '(555)123-456', '(555)123-456', '555123456'],
  ['a plus sign', '', '+', '+', '+'],
  ['a number from abroad', '', '+49 176 12345678', '+4917612345678', '+4917612345678'],
  ['a number from abroad, as it is written there', '', '01571 2345678', '015712345678', '015712345678'],
  ['the digit after the country that is at home', '+1', '+15', '(5', '5'],
])('%s', (_change, shownText, newText, text, digits) => {
  expect(changedPhoneNumber(newText, shownText)).toBe(digits)
  expect(formatPhoneNumber(digits)).toBe(text)
})

test.each([
  ['5551234567', true, false],
  ['555123456', false, false],
  ['+1', false, false],
  ['+4917612345678', false, true],
  ['4917612345678', false, true],
  ['0157123456', false, true],
])('%s is whole: %s, from abroad: %s', (number, isWhole, isFromAbroad) => {
  expect([isWholePhoneNumber(number), isNumberFromAbroad(number)]).toEqual([isWhole, isFromAbroad])
})

test('in a sentence the number has dashes', () => {
  expect(withDashes('5551234567')).toBe('555-123-4567')
})
