import type { FieldData } from '../../data/custom_fields'
import { FieldValues } from './field_values'

const value = (id: string, text: string | null): FieldData => ({ type: 'FieldData', id, attributes: { value: text } })

test.each([
  ['unchanged', [value('1', 'a')], [value('1', 'a')], ''],
  ['changed', [value('1', 'a')], [value('1', 'b')], 'updated 1'],
  ['emptied', [value('1', 'a')], [value('1', '')], 'deleted 1'],
  ['stored empty, and untouched', [value('1', '')], [value('1', '')], ''],
  ['a file without a text', [value('1', null)], [value('1', null)], ''],
  ['typed and emptied again', [], [value('new', '')], ''],
  ['a date set and cleared again', [], [value('new', null)], ''],
  ['another option', [value('1', 'a')], [value('new', 'b')], 'deleted 1, added new'],
])('what is sent for a value that is %s', (_case, loaded, edited, expected) => {
  const values = new FieldValues({ type: 'KirkwayCustomField', id: 'f', attributes: {}, field_data: loaded })
  values.items = edited
  const { deleted, added, updated } = values.getItemUpdates()
  const sent = { deleted, updated: updated.map(({ item }) => item.id), added: added.map(({ id }) => id) }
  expect(
    Object.entries(sent)
      .flatMap(([name, ids]) => ids.map((id) => `${name} ${id}`))
      .join(', '),
  ).toBe(expected)
})
