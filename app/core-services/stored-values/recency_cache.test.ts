import { storage } from '@/platform/storage/storage'
import { RecencyCache } from './recency_cache'

const list = async () => JSON.parse((await storage.get('cards:_lru')) ?? 'null')

test('of too many values those go that were not used for longest, however the uses overlap', async () => {
  const cards = new RecencyCache<{ id: number }>('cards', 3)
  await Promise.all(['a', 'b', 'c'].map((key, id) => cards.set(key, { id })))
  expect(await list()).toEqual(['a', 'b', 'c'])
  expect(await Promise.all([cards.get('a'), cards.set('d', { id: 3 }), cards.get('b')])).toEqual([
    { id: 0 },
    undefined,
    { id: 1 },
  ])
  await cards.set('d', { id: 4 })
  expect(await list()).toEqual(['a', 'b', 'd'])
  expect([await cards.get('c'), await storage.get('cards:c')]).toEqual([undefined, null])
  expect(JSON.parse((await storage.get('cards:d')) ?? '')).toEqual({
    created: expect.stringMatching(/^\d{4}-.*\.\d{3}Z$/),
    value: { id: 4 },
  })
})

test('what is written after a clearing stays', async () => {
  const cards = new RecencyCache<string>('cards', 3)
  const former = cards.set('a', 'former')
  const clearing = cards.clearAll()
  await Promise.all([former, clearing, cards.set('b', 'new')])
  expect([await cards.get('a'), await cards.get('b')]).toEqual([undefined, 'new'])
  expect((await storage.keys()).filter((key) => key.startsWith('cards:'))).toEqual(['cards:_lru', 'cards:b'])
})
