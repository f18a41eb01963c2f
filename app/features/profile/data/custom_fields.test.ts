import { type FieldData, getValueText, groupCustomFieldsByHeaders, type KirkwayCustomField } from './custom_fields'
import { formattedDateWithOptionalYear, readDateText } from './stored_dates'

const value = (id: string, text: string | null): FieldData => ({ type: 'FieldData', id, attributes: { value: text } })

const field = (name: string, data_type = 'text', field_data: FieldData[] = []): KirkwayCustomField => ({
  type: 'KirkwayCustomField',
  id: name,
  attributes: {},
  field_definition: { type: 'FieldDefinition', id: name, attributes: { name, data_type } },
  field_data,
})

test('headers open groups; one without fields gives none, and a field without definition stays', () => {
  const { field_definition, ...undefinedField } = field('b')
  const list = [field('a'), field('Empty', 'header'), field('Skills', 'header'), undefinedField, field('End', 'header')]
  expect(groupCustomFieldsByHeaders(list).map(({ title, fields }) => [title, fields.map(({ id }) => id)])).toEqual([
    ['Additional information', ['a']],
    ['Skills', ['b']],
  ])
})

test.each([
  [[], 'file', '—'],
  [['false'], 'boolean', 'No'],
  [[''], 'text', '—'],
  [['A', 'B'], 'checkboxes', 'A, B'],
  [['', 'B'], 'checkboxes', 'B'],
])('the values %j of a %s field read "%s"', (texts, kind, expected) => {
  const records = texts.map((text) => value(text, text))
  expect(getValueText(records, kind)).toBe(expected)
})

test.each([
  ['13/02/2020', '2020-02-13'],
  ['02/13/2020', '2020-02-13'],
  ['2020-02-13', '2020-02-13'],
  ['February 13, 2020', '2020-02-13'],
  ['31/02/2020', null],
  ['some day', null],
  ['', null],
])('the text "%s" is the day %s', (text, day) => expect(readDateText(text)).toBe(day))

test('a date that is none shows as it is stored', () => {
  expect(['1885-07-04', '1990-07-04', '1990-13-45'].map(formattedDateWithOptionalYear)).toEqual([
    'July 4',
    'July 4, 1990',
    '1990-13-45',
  ])
})
