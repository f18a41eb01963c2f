import { readWhenAsked } from './asked_reads'

test('events during a read bring one more after it, and another record waits for neither', async () => {
  jest.useFakeTimers()
  const read = jest.fn(async (id: string) => {
    await new Promise((resolve) => setTimeout(resolve, 1500))
    if (id === '12') throw new Error('A failure ends nothing')
  })
  const ask = readWhenAsked(read)
  for (const id of ['12', '12', '13', '12']) ask(id)
  expect(read.mock.calls.flat()).toEqual(['12', '13'])
  await jest.advanceTimersByTimeAsync(1499)
  expect(read).toHaveBeenCalledTimes(2)
  await jest.advanceTimersByTimeAsync(10_000)
  expect(read.mock.calls.flat()).toEqual(['12', '13', '12'])
  ask('12')
  expect(read).toHaveBeenCalledTimes(4)
  jest.useRealTimers()
})
