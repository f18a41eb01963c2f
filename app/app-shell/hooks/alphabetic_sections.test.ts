import { generateAlphabeticSections } from './alphabetic_sections'

const sectionsOf = (...labels: (string | null)[]) =>
  generateAlphabeticSections(
    labels.map((name, id) => ({ id, name })),
    ({ name }) => name,
  )

test('people stand under the plain capital of their name, in the given order, without those who have none', () => {
  const { sections, headers, headerIndices, findByIndex } = sectionsOf('élan', 'Zoe', null, 'Emma', 'öl', 'eve', '')
  expect(sections.map((entry) => (typeof entry === 'string' ? entry : entry.id))).toEqual([
    'E',
    0,
    3,
    5,
    'O',
    4,
    'Z',
    1,
  ])
  expect(headers).toEqual(['E', 'O', 'Z'])
  expect(headerIndices).toEqual([0, 4, 6])
  expect([findByIndex('O'), findByIndex('A'), findByIndex()]).toEqual([4, undefined, undefined])
})

test('numbers come first among the headers, wherever they stand in the list', () => {
  const { headers, headerIndices } = sectionsOf('Ann', '7 Oaks', '!Bang', '3rd Street')
  expect(headers).toEqual(['3', '7', '!', 'A'])
  expect(headerIndices).toEqual([2, 4, 0, 6])
})
