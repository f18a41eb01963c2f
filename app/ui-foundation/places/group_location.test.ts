/*
 * Checks what `placeOf` tells of one location as single attributes change, and when it tells
 * nothing.
 */
import { placeOf } from './group_location'

const hall = {
  name: 'Hall',
  strategy: 'exact',
  latitude: '41.9',
  longitude: -87.6,
  full_formatted_address: '1 Main St',
}

test.each([
  [{}, { address: 'Hall\n1 Main St', searchAddress: '1 Main St', point: { latitude: 41.9 }, isVague: false }],
  [
    { strategy: 'approximate', full_formatted_address: 'hidden' },
    { address: 'Hall', searchAddress: 'Hall', isVague: true },
  ],
])('a place with %j', (changes, place) => {
  // Compares only the keys listed; the latitude must come out as the number 41.9, though `hall`
  // holds it as text.
  expect(placeOf({ ...hall, ...changes })).toMatchObject(place)
})

test.each([{ strategy: 'hidden' }, { latitude: 0 }, { longitude: '' }, { latitude: 'north' }])(
  'none with %j',
  (changes) => {
    expect(placeOf({ ...hall, ...changes })).toBeUndefined()
  },
)
