import { addressForLog } from '@/core-services/monitoring/address_for_log'
import { buildUrl, myGroupBaseUrl } from './addresses'
import { isVexoMessageForGroup } from './live_messages'
import { extractSlugsFromGroup } from './slugs'

test('what people type and links bring stays in its place of an address', () => {
  expect(buildUrl('/groups')).toBe('/groups')
  expect(buildUrl('/groups', { 'where[name]': 'Food & Faith', n: 0 })).toBe(
    '/groups?where%5Bname%5D=Food%20%26%20Faith&n=0',
  )
  expect(['../../x', '..', ''].map(myGroupBaseUrl)).toEqual(
    ['..%2F..%2Fx', '0', '0'].map((id) => `/groups/v2/me/groups/${id}`),
  )
})

test('a join token stays out of the log', () => {
  expect(addressForLog('https://api.example/groups/v2/expirable_tokens/s3cret/apply')).not.toContain('s3cret')
})

test.each([
  ['https://groups.example/groups/small-groups/caf%C3%A9?x=1', 'small-groups', 'café'],
  ['https://grace.example/groups/groups/groups/', 'groups', 'groups'],
  [undefined, undefined, undefined],
])('the slugs of %s', (kirkway_web_url, groupTypeSlug, groupSlug) => {
  expect(extractSlugsFromGroup({ attributes: { kirkway_web_url } })).toEqual({ groupTypeSlug, groupSlug })
})

test.each([
  [{ data: { relationships: { group: { data: { id: '7' } } } } }, true],
  [{ data: { relationships: { group: { data: { id: '8' } } } } }, false],
  [{ data: null }, false],
  [undefined, false],
])('the live message %j is for the group 7: %s', (data, expected) => {
  expect(isVexoMessageForGroup({ data } as Parameters<typeof isVexoMessageForGroup>[0], '7')).toBe(expected)
})
