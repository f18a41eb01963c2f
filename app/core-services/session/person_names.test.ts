import { fullNameForPerson, initials, ofLoginAge } from './person_names'
import { makePersonData, type PersonAttributes } from './person_record'

const personWith = (attributes: PersonAttributes, ...included: [type: string, value: string][]) =>
  makePersonData({
    data: { type: 'Person', id: '1', attributes },
    included: included.map(([type, value], index) => ({ type, id: String(index), attributes: { value } })),
  })

test('a name shows the parts that a person has', () => {
  const ann = { first_name: 'Ann', last_name: 'Smith' }
  const whole = { ...ann, given_name: 'Annie', nickname: 'Nan', middle_name: 'Lee' }
  expect(fullNameForPerson(personWith(whole, ['NameSuffix', 'Jr.'], ['NamePrefix', 'Dr.']))).toBe(
    'Dr. Ann (Annie) “Nan” Lee Smith Jr.',
  )
  expect(fullNameForPerson(personWith({ ...ann, nickname: '', middle_name: null }))).toBe('Ann Smith')
})

test.each([
  [{ first_name: 'Ann', last_name: 'smith' }, 'AS'],
  [{ first_name: 'Ann', last_name: 'Smith', child: true }, 'as'],
  [{ first_name: 'Ann' }, ''],
])('%j has the initials "%s"', (attributes, expected) => {
  expect(initials(personWith(attributes))).toBe(expected)
})

test.each([
  ['2026-03-14T23:59:59', '2013-03-15', false],
  ['2026-03-15T00:00:00', '2013-03-15', true],
  ['2026-12-31T12:00:00', '2014-01-01', false],
  ['2025-02-28T12:00:00', '2012-02-29', false],
  ['2026-03-15T12:00:00', '', true],
  ['2026-03-15T12:00:00', null, true],
])('on %s somebody born on "%s" may log in: %s', (now, birthdate, expected) => {
  jest.useFakeTimers({ now: new Date(now) })
  expect(ofLoginAge(personWith({ birthdate }))).toBe(expected)
})
