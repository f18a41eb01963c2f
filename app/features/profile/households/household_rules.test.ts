import { isMadeOf, isNamesake } from './household_rules'

const mia = { first_name: 'Mia', last_name: 'Smith', birthdate: '2026-12-01' }

test.each([
  [{ first_name: ' mia', last_name: 'SMITH ', birthdate: '2026-12-01' }, true],
  [{ first_name: 'Mia', last_name: 'Smith', birthdate: null }, true],
  [{ ...mia, birthdate: '1990-12-01' }, false],
  [{ ...mia, first_name: 'Max' }, false],
  [{ ...mia, last_name: null }, false],
])('%j may be the same child: %s', (attributes, expected) => expect(isNamesake(mia, attributes)).toBe(expected))

test.each([
  [{ ...mia, grade: 3 }, { ...mia, first_name: 'Mia ', grade: '3' }, true],
  [{ ...mia, medical_notes: null }, { ...mia, medical_notes: 'Nuts' }, false],
  [mia, { ...mia, medical_notes: 'Nuts' }, true],
])('%j was made of %j: %s', (attributes, sent, expected) =>
  expect(isMadeOf(sent, { id: '1', attributes })).toBe(expected),
)
