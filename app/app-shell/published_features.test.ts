import { PublishingStore } from '@/core-services/publishing/publishing_store'
import { PersonStore } from '@/core-services/session/person_store'
import { drawHook } from '@/core-services/testing/draw_hook'
import { until } from '@/core-services/testing/until'
import { builtInPageIsPublished, isServicesUser, isWithheldAddress } from './built_in_pages'
import { FeatureEnabled, useFeatureEnabled } from './feature_flags'

test('a feature shows as soon as the church has it, and a component is drawn for its own feature alone', async () => {
  const repeat = drawHook(() => useFeatureEnabled('ROLLOUT_repeat'))
  const content = drawHook(() => FeatureEnabled({ name: 'ROLLOUT_repeat', children: 'new', fallback: 'old' }))
  await until(() => content.value === 'old')
  PublishingStore.features = { ROLLOUT_other: true }
  PublishingStore.features = { ROLLOUT_other: true, ROLLOUT_repeat: true }
  await until(() => content.value === 'new')
  expect(repeat.values).toEqual([false, true])
  repeat.close()
  content.close()
})

test.each([
  ['giving', true],
  ['groups', false],
  ['calendar', false],
  ['my-own-page', true],
])('the page "%s" is published: %s', (key, expected) => {
  PublishingStore.builtInPages = { giving: 'published', groups: 'draft' }
  expect(builtInPageIsPublished(key)).toBe(expected)
})

test.each([
  ['kirkway://directory/people/1002', true],
  ['directoryView/people', true],
  ['directory/edit', false],
  ['groups', true],
  ['groups/join/x', false],
  ['calendar', false],
])('"%s" is withheld: %s', (address, expected) => {
  PublishingStore.builtInPages = { directory: 'hidden', groups: 'draft', calendar: 'published' }
  expect(isWithheldAddress(address)).toBe(expected)
})

test.each([
  [['Didivizo'], { schedule: true }, true],
  [['Didivizo'], { schedule: false }, false],
  [['Didivizo'], undefined, false],
  [['Giving'], { schedule: true }, false],
])('with the areas %j and the abilities %j somebody serves in the church: %s', (areas, services, expected) => {
  PersonStore.activeApps = areas.map((name, place) => ({ type: 'ActiveApp', id: `${place}`, attributes: { name } }))
  PublishingStore.abilities = services ? { services } : {}
  expect(isServicesUser()).toBe(expected)
})
