import type { Resource } from '@/core-services/requests/json_api'
import { sheetDetailOf, sheetEntriesOf } from './sheet_records'

const type = 'SignupSheetMetadata'

const sheet = (id: string, attributes: object, timeIds: string[] = []): Resource => ({
  type: 'SignupSheet',
  id,
  attributes,
  relationships: { signup_sheet_metadata: { data: timeIds.map((timeId) => ({ type, id: timeId })) } },
})

test('a conflict counts once: the list keeps its last text, the detail its first, numbered keys ahead', () => {
  const included = [
    { type, id: '1', attributes: { starts_at: '11', conflicts: { constructor: 'first', 10: 'ten' } } },
    { type, id: '2', attributes: { starts_at: '09', conflicts: { constructor: 'last', 2: 'two' } } },
    { type, id: '3', attributes: { starts_at: '10', conflicts: null } },
  ]
  const record = sheet('1', {}, ['3', '2', '1', 'not included'])
  expect(sheetEntriesOf({ data: [record], included })[0]?.conflicts).toEqual(['two', 'ten', 'last'])
  expect(sheetDetailOf(record, included)).toMatchObject({
    conflicts: ['two', 'ten', 'first'],
    times: [{ starts_at: '09' }, { starts_at: '10' }, { starts_at: '11' }],
  })
})

test('each date stands above its positions, also when the first one is taken', () => {
  const data = [
    sheet('greeter', { sort_date: '1', title: 'July 11', group_key: 'morning', sort_index: 0 }),
    sheet('usher', { sort_date: '1', title: 'July 11', group_key: 'morning', sort_index: 1 }),
    sheet('in the evening', { sort_date: '1', title: 'July 11', group_key: 'night', sort_index: 3 }),
    sheet('coffee', { sort_date: '2', title: 'July 18', group_key: 'night', sort_index: 2 }),
    sheet('parking', { sort_date: '2', title: 'July 18', group_key: 'night', sort_index: 3 }),
  ]
  const opening = sheetEntriesOf({ data, included: [] }).filter(({ opensGroup }) => opensGroup)
  expect(opening.map(({ id }) => id)).toEqual(['greeter', 'in the evening', 'coffee'])
})

test('sheets stand by date, group and index, and missing values last', () => {
  const data = [
    sheet('no date', { group_key: 'a', sort_index: 0 }),
    sheet('other group', { sort_date: '1', group_key: 'b', sort_index: 0 }),
    sheet('tenth', { sort_date: '1', group_key: 'a', sort_index: 10 }),
    sheet('second', { sort_date: '1', group_key: 'a', sort_index: 2 }),
  ]
  const ids = sheetEntriesOf({ data, included: [] }).map(({ id }) => id)
  expect(ids).toEqual(['second', 'tenth', 'other group', 'no date'])
})
