import { changedPhoneNumber, formatPhoneNumber, withDashes } from './phone_number'

test.each([
  ['the first digit', '', '5', '(5', '5'],
  ['the third', '(55', '(555', '(555)', '555'],
  ['the sixth', '(555)12', '(555)123', '(555)123-', '555123'],
  ['an eleventh', '(555)123-4567', '(555)123-45678', '(555)123-4567', '5551234567'],
  ['a leading 1', '', '1', '', ''],
  ['a pasted number with its country', '', '+1 (555) 123-4567', '(555)123-4567', '5551234567'],
  ['a backspace after the bracket', '(555)', '(555', '(55', '55'],
  ['a backspace after the dash', '(555)123-', '(555)123', '(555)12', '55512'],
  ['a backspace on the whole number', '(555)123-4567', '(555)123-456', '(555)123-456', '555123456'],
])('%s', (_change, shownText, newText, text, digits) => {
  expect(changedPhoneNumber(newText, shownText)).toBe(digits)
  expect(formatPhoneNumber(digits)).toBe(text)
})

test('in a sentence the number has dashes', () => {
  expect(withDashes('5551234567')).toBe('555-123-4567')
})
