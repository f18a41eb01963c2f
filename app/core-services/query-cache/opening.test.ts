import { createElement, Suspense } from 'react'
import { createRoot } from 'test-renderer'
import { endTimers } from '../testing/end_timers'
import { until } from '../testing/until'
import { readAgain } from './held_answers'
import { NewOpening } from './opening'
import { cache } from './query_client'
import { useRead } from './reads'

afterAll(endTimers)

/** A screen that stays open, and a part of it that comes and goes. */
function openScreen(key: string[]) {
  const read = jest.fn(async () => 'an answer')
  const Part = () => useRead({ key, function: read }) && null
  const root = createRoot()
  const show = async (parts: number) => {
    const part = parts > 0 && createElement(Part)
    root.render(createElement(NewOpening, { ofScreen: true }, createElement(Suspense, null, part)))
    await until(() => cache.getQueryCache().find({ queryKey: key })?.getObserversCount() === parts)
  }
  return { read, show }
}

test('a part that comes back to its screen reads again what was marked as outdated meanwhile', async () => {
  const key = ['part']
  const { read, show } = openScreen(key)
  await show(1)
  await show(0)
  await readAgain(key)
  await show(1)
  await until(() => read.mock.calls.length === 2)
})

test('what a screen was answered is still new when two slow answers later it can be drawn', async () => {
  const { read, show } = openScreen(['slow'])
  await show(1)
  await show(0)
  const clock = jest.spyOn(Date, 'now')
  const later = (time: number) => clock.mockReturnValue(Date.now() + time)
  later(24_000)
  await show(1)
  expect(read).toHaveBeenCalledTimes(1)
  await show(0)
  later(60_000)
  await show(1)
  expect(read).toHaveBeenCalledTimes(2)
  clock.mockRestore()
})
