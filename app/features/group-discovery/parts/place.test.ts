import { placeOf } from './place'

const hall = {
  name: 'Hall',
  strategy: 'exact',
  latitude: '41.9',
  longitude: -87.6,
  full_formatted_address: '1 Main St',
}

test.each([
  [{}, { label: 'Hall\n1 Main St', searchAddress: '1 Main St', latitude: 41.9, exact: true }],
  [
    { strategy: 'approximate', full_formatted_address: 'hidden' },
    { label: 'Hall', searchAddress: 'Hall', exact: false },
  ],
])('a place with %j', (changes, place) => {
  expect(placeOf({ ...hall, ...changes })).toMatchObject(place)
})

test.each([{ strategy: 'hidden' }, { latitude: 0 }, { longitude: '' }, { latitude: 'north' }])(
  'none with %j',
  (changes) => {
    expect(placeOf({ ...hall, ...changes })).toBeUndefined()
  },
)
