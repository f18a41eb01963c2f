import { createElement, Suspense } from 'react'
import { createRoot } from 'test-renderer'
import { endTimers } from '../testing/end_timers'
import { until } from '../testing/until'
import { readAgain } from './held_answers'
import { NewOpening } from './opening'
import { cache } from './query_client'
import { useRead } from './reads'

afterAll(endTimers)

test('a part that comes back to its screen reads again what was marked as outdated meanwhile', async () => {
  const key = ['part']
  const read = jest.fn(async () => 'an answer')
  const Part = () => useRead({ key, function: read }) && null
  const root = createRoot()
  const show = async (parts: number) => {
    const part = parts > 0 && createElement(Part)
    root.render(createElement(NewOpening, { ofScreen: true }, createElement(Suspense, null, part)))
    await until(() => cache.getQueryCache().find({ queryKey: key })?.getObserversCount() === parts)
  }
  await show(1)
  await show(0)
  await readAgain(key)
  await show(1)
  await until(() => read.mock.calls.length === 2)
})
