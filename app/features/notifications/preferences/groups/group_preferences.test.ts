import { buildDeliveryPreferencesUrl, enabledDescription } from './group_preferences'

test('one read covers all preferences, and no value can add to its query', () => {
  const place = { notifiable_app_id: 'A', partition: 'P', notifiable_key: 'N' }
  const records = ['O1', 'O2&x=1'].map((option_key) => ({ attributes: { ...place, option_key } }))
  expect(buildDeliveryPreferencesUrl(records).split('?')[1]).toBe(
    'where[app_id][]=A&where[partition][]=P&where[option_key][]=O1&where[option_key][]=O2%26x%3D1&where[notifiable_key][]=N',
  )
})

test.each([
  [true, true, 'A'],
  [false, true, 'B alone'],
  [false, false, undefined],
])('with A %s and B %s the first entry that agrees is %s', (a, b, text) => {
  const enabled_descriptions = [
    { state: { a: true }, text: 'A' },
    { state: { a: true, b: true }, text: 'Both' },
    { state: { a: false, b: true }, text: 'B alone' },
  ]
  const shown = Object.entries({ a, b }).map(([key, switchValue]) => ({ key, switchValue }))
  expect(enabledDescription({ enabled_descriptions }, shown)).toBe(text)
})
