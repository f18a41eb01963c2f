import { routeOfHousehold } from './household_routing'

const made = (created_from_pre_check_group: boolean) => ({
  type: 'CheckInGroup',
  id: '1',
  attributes: { created_from_pre_check_group },
})

const preCheckOf = (id: string) => ({
  type: 'PreCheckGroup',
  id: `of-${id}`,
  attributes: {},
  relationships: { household: { data: { type: 'Household', id } } },
})

test.each([
  { groups: [], preChecked: ['jones'], startNew: false, target: 'CheckInsEventHouseholdForm' },
  { groups: [], preChecked: ['jones', 'smith'], startNew: false, target: 'PreCheckGroupDetail' },
  { groups: [made(true)], preChecked: ['smith'], startNew: false, target: 'PreCheckGroupDetail' },
  { groups: [made(true)], preChecked: [], startNew: false, target: 'CheckInsEventHouseholdForm' },
  { groups: [made(true)], preChecked: undefined, startNew: false, target: 'CheckInGroupsIndex' },
  { groups: [], preChecked: undefined, startNew: false, target: 'CheckInsEventHouseholdForm' },
  { groups: [made(false)], preChecked: ['smith'], startNew: false, target: 'CheckInGroupsIndex' },
  { groups: [made(true), made(true)], preChecked: ['smith'], startNew: false, target: 'CheckInGroupsIndex' },
  { groups: [made(false)], preChecked: ['smith'], startNew: true, target: 'PreCheckGroupDetail' },
])('case %# leads to $target', ({ groups, preChecked, startNew, target }) => {
  const [name] = routeOfHousehold('smith', {
    eventId: '61',
    eventName: 'Sunday Kids',
    householdSource: 'PEOPLE',
    checkInGroups: { smith: groups },
    preCheckGroups: preChecked?.map(preCheckOf),
    startNew,
  })
  expect(name).toBe(target)
})
