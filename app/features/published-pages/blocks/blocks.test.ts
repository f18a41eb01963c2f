import { givingChoices } from './giving_choices'
import { gridImageSize } from './grid_image_size'
import { locationTexts } from './location_texts'

test('a block for giving has one button, or one for each suggested amount', () => {
  const block = {
    fund_id: 7,
    text: 'Give',
    suggested_amounts: [{ amount: 10 }, { amount: 25.5 }, { amount: 1234567 }, { amount: 0 }],
    suggested_amounts_other_enabled: true,
  }
  const labelled = (attributes: object) =>
    givingChoices({ ...block, ...attributes }).map(({ label, address }) => [label, address])
  expect(labelled({})).toEqual([['Give', '/giving/to/7']])
  expect(labelled({ suggested_amounts_enabled: true })).toEqual([
    ['$10', '/giving/to/7?default_amount=10'],
    ['$25.50', '/giving/to/7?default_amount=25.5'],
    ['$1,234,567', '/giving/to/7?default_amount=1234567'],
    ['Give', '/giving/to/7'],
    ['Other', '/giving/to/7'],
  ])
})

test.each([
  { picture: [100, 50], options: {}, size: [100, 50] },
  { picture: [100, 50], options: { image_scale_up_enabled: true }, size: [165, 82.5] },
  { picture: [400, 400], options: {}, size: [165, 165] },
  { picture: [400, 400], options: { image_constraint_enabled: true }, size: [165, 92.8125] },
])(
  'a picture of $picture in a column 165 wide, with $options: $size',
  ({ picture: [width, height], options, size }) => {
    const shown = gridImageSize({ width: width ?? 0, height: height ?? 0 }, 165, options)
    expect([shown.width, shown.height]).toEqual(size)
  },
)

const street = { location_type: 'street_address', street: '200 Main St', city: 'Chicago', state: 'IL', zip: '60614' }

test.each([
  {
    place: street,
    shown: '200 Main St\nChicago, IL 60614',
    search: '200 Main St, Chicago, IL 60614',
    directions: '200 Main St, Chicago, IL 60614',
  },
  {
    place: { ...street, street: null, state: '' },
    shown: 'Chicago, 60614',
    search: 'Chicago, 60614',
    directions: 'Chicago, 60614',
  },
  {
    place: { location_type: 'lat_long', displayed_address: 'The old pier', latitude: 41.9 },
    shown: 'The old pier',
    search: 'The old pier',
    directions: '41.9, 0',
  },
  { place: { ...street, location_type: 'planet' }, shown: '', search: '', directions: '' },
])('$directions is found on the map and shown as $shown', ({ place, ...texts }) => {
  expect(locationTexts(place)).toEqual(texts)
})
