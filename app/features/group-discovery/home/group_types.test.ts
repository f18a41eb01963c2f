import { inShownOrder, sanitizeGroupTypeDescription } from './group_types'

test.each([
  [undefined, ''],
  [' Meet\r\n\r\nweekly\u00a0 ', 'Meet weekly'],
  ['Read more ( https://grace.example/a?b=1 ) .', 'Read more.'],
  ['Bring food (or not) , please !', 'Bring food (or not), please!'],
])('the description %j reads %j', (text, cleaned) => {
  expect(sanitizeGroupTypeDescription(text)).toBe(cleaned)
})

test('only a first type at the position -1 goes to the end', () => {
  const order = (...positions: number[]) =>
    inShownOrder(positions.map((position) => ({ type: 'GroupType', id: `${position}`, attributes: { position } }))).map(
      ({ id }) => id,
    )
  expect(order(-1, 0, 1)).toEqual(['0', '1', '-1'])
  expect(order(0, -1, 1)).toEqual(['0', '-1', '1'])
})
