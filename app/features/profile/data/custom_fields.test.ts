import {
  bucketCustomFieldRecordsForSaving,
  type FieldData,
  getValueText,
  groupCustomFieldsByHeaders,
  type KirkwayCustomField,
} from './custom_fields'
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
  ['unchanged', [value('1', 'a')], [value('1', 'a')], ''],
  ['changed', [value('1', 'a')], [value('1', 'b')], 'update 1'],
  ['emptied', [value('1', 'a')], [value('1', '')], 'delete 1'],
  ['typed and emptied again', [], [value('new_record_1', '')], ''],
  ['a date set and cleared again', [], [value('new_record_1', null)], ''],
  ['another option', [value('1', 'a')], [value('new_record_1', 'b')], 'create new_record_1, delete 1'],
])('what is sent for a value that is %s', (_case, loaded, edited, expected) => {
  const buckets = bucketCustomFieldRecordsForSaving([field('f', 'text', edited)], [field('f', 'text', loaded)])
  const sent = Object.entries(buckets).flatMap(([name, values]) =>
    values.map(({ record }) => `${name.replace('Records', '')} ${record.id}`),
  )
  expect(sent.join(', ')).toBe(expected)
})

test.each([
  [[], 'file', '—'],
  [['false'], 'boolean', 'No'],
  [[''], 'text', '—'],
  [['A', 'B'], 'checkboxes', 'A, B'],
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
