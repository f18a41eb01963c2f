import type { AnyAttributes, Resource } from '@/core-services/requests/json_api'
import { PersonStore } from '@/core-services/session/person_store'
import { CheckInsStore as store } from '../check_ins_store'
import type { HouseholdPeopleEntry } from '../prepared_records'
import { versionedWrites } from '../versioned_requests'
import { addMemberTocheckInGroup, checkInForPersonId } from './group_members'
import { makeLocationList, toggleLocationFolder } from './location_tree'
import { checkinCompleteTitle, checkinTimeLocationString, namesUsingSecurityCode } from './progress'
import { clearCheckin, setCheckInLocationForTimeId } from './selections'
import { checkInGroupBody, createPreparedCheckinGroup, validateCheckinGroup } from './sending'

const record = (type: string, id: string, attributes: AnyAttributes = {}, relationships = {}): Resource => ({
  type,
  id,
  attributes,
  relationships,
})
const listOf = (type: string, ...ids: string[]) => ({ data: ids.map((id) => ({ type, id })) })
const location = (id: string, name: string, kind: string, position: number, parent?: string) =>
  record('Location', id, { name, kind, position }, parent ? { parent: { data: { type: 'Location', id: parent } } } : {})
const member = (id: string, name: string): HouseholdPeopleEntry => ({
  id,
  person: record('Person', id, { first_name: name }),
  attributes: { person_name: name },
})

const kids = location('1', 'Kids', 'Folder', 2)
const babies = location('2', 'Babies', 'Folder', 1, '1')
const nursery = { ...location('3', 'Nursery', 'Location', 1, '2'), options: [record('Option', '31')] }
const preschool = location('4', 'Preschool', 'Location', 2, '1')
const hall = location('5', 'Hall', 'Location', 1)
const early = { name: 'Early', starts_at: '2025-03-09T14:00:00Z' }
const nine = record('EventTime', '9', early, { available_locations: listOf('Location', '4', '3') })
const eleven = record('EventTime', '11', {}, { available_locations: listOf('Location', '5') })

/** Adds Cleo, for whom the service proposes these times. It writes their ids as numbers. */
async function addCleo(proposed: object[] = []) {
  const available = {
    available_event_times: listOf('EventTime', '9', '11'),
    available_locations: listOf('Location', '4', '3', '5'),
  }
  jest.spyOn(versionedWrites, 'post').mockResolvedValueOnce({
    data: record('PendingCheckIn', '1', { check_in_times_attributes: proposed }, available),
    included: [nine, eleven, record('EventTime', '13'), record('Option', '31'), record('Option', '99')],
  })
  await addMemberTocheckInGroup(member('7', 'Cleo'))
  const entry = checkInForPersonId('7')
  if (!entry) throw new Error('Cleo is not in the group')
  return entry
}

beforeEach(() =>
  store.set({
    selectedEvent: record('Event', '61'),
    selectedEventLocations: [kids, babies, nursery, preschool, hall],
    checkInGroup: [],
    checkingInByPersonId: '0',
  }),
)
afterEach(() => PersonStore.removePreparedCheckin())

test.each([
  ['nothing: the first time in its first room', [], [['9', '4']], []],
  ['a room: with its own options only', [{ event_time_id: 9, location_id: 3 }], [['9', '3']], ['31']],
  ['a room that the time lacks: its first', [{ event_time_id: 11, location_id: 3 }], [['11', '5']], []],
  ['a time that is not available: none', [{ event_time_id: 13 }], [], []],
])('the service proposes %s', async (_, proposed, times, option_ids) => {
  await addCleo(proposed)
  const check_in_times_attributes = times.map(([event_time_id, location_id]) => ({ event_time_id, location_id }))
  expect(checkInGroupBody().data.attributes.check_ins_attributes).toEqual([
    { account_center_person_id: '7', event_id: '61', check_in_times_attributes, option_ids },
  ])
})

test('another room takes the options away, and a person needs a time', async () => {
  const cleo = await addCleo([{ event_time_id: 9, location_id: 3 }])
  setCheckInLocationForTimeId(cleo, nine, preschool)
  expect(store.checkInGroup[0]?.selectedTimes).toEqual([{ timeId: '9', location: preschool, options: [] }])
  expect(validateCheckinGroup).not.toThrow()
  clearCheckin(cleo)
  expect(validateCheckinGroup).toThrow('Please select a time for Cleo.')
})

test('rooms stand in their folders, and a folder closes those inside it', async () => {
  const cleo = await addCleo()
  const rows = () => store.locationList?.map(({ indent = 0, attributes }) => '-'.repeat(indent) + attributes['name'])
  makeLocationList(cleo)
  expect(rows()).toEqual(['Hall', 'Kids', '-Babies', '--Nursery', '-Preschool'])
  toggleLocationFolder(kids, cleo)
  expect(rows()).toEqual(['Hall', 'Kids'])
  toggleLocationFolder(kids, cleo)
  expect(rows()).toEqual(['Hall', 'Kids', '-Babies', '-Preschool'])
  makeLocationList(cleo, eleven)
  expect(rows()).toEqual(['Hall'])
})

test('a prepared check-in is kept, and told of as it goes on', async () => {
  const people = [member('7', 'Cleo'), member('8', 'Gus'), member('9', 'Hope')]
  const atNine = { event_id: '61', check_in_times_attributes: [{ event_time_id: '9', location_id: '3' }] }
  const checkIns = people.map(({ id }) => ({ ...atNine, account_center_person_id: Number(id) }))
  const data = record('PreparedCheckInGroup', '1', { check_ins_attributes: checkIns })
  jest.spyOn(versionedWrites, 'post').mockResolvedValueOnce({ data })
  await createPreparedCheckinGroup()
  expect(checkinCompleteTitle()).toBe('Check-ins Ready')

  store.set({
    checkInsOrg: record('Organization', '1', { time_zone_olson: 'America/Chicago' }),
    householdPeopleList: people,
    checkingInTimes: [nine, eleven],
    checkingInLocations: [nursery],
    checkinStatus: checkIns.map((checkIn) => ({ ...checkIn, checkedIn: true, securityCode: 'AB12' })),
  })
  expect(checkinCompleteTitle()).toBe('Check-ins Successful')
  expect(namesUsingSecurityCode('AB12')).toBe('Cleo, Gus and Hope')
  expect(checkinTimeLocationString({ ...atNine, account_center_person_id: 7 })).toBe('9:00am Early Nursery')
})
