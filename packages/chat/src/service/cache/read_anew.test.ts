import { chatQueryClient } from './query_client'
import { readAnew } from './read_anew'

afterEach(() => chatQueryClient.clear())

test.each([
  ['the first read', undefined],
  ['a later read', 'older'],
])('what an event tells during %s is read after it, also before anybody draws it', async (_, held) => {
  const queryKey = ['record']
  const late = Promise.withResolvers<string>()
  const queryFn = jest.fn(async () => 'new').mockReturnValueOnce(late.promise)
  if (held) chatQueryClient.setQueryData(queryKey, held)
  const running = chatQueryClient.prefetchQuery({ queryKey, queryFn, staleTime: 0 })
  const again = readAnew({ queryKey, refetchType: 'all' })
  late.resolve('old')
  await Promise.all([running, again])
  expect(chatQueryClient.getQueryData(queryKey)).toBe('new')
})
