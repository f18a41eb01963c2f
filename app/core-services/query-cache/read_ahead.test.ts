import { createElement, Suspense } from 'react'
import { createRoot } from 'test-renderer'
import { endTimers } from '../testing/end_timers'
import { serviceForTests } from '../testing/service_for_tests'
import { until } from '../testing/until'
import { NewOpening } from './opening'
import { ReadAhead, reading } from './read_ahead'
import { useRead } from './reads'

const useData = (path: string) => useRead(path).data

const paths = ['/people/v2/me', '/people/v2/campuses', '/people/v2/genders'] as const

const service = serviceForTests('1001')
afterAll(endTimers)

test('reads begin side by side, and none is repeated although the last one comes late', async () => {
  const [, , late] = paths
  service.control.disturb({ path: late, hold: true })
  const drawn = jest.fn()
  function Screen() {
    drawn(paths.map(useData))
    return null
  }
  const ahead = createElement(ReadAhead, { hooks: paths.map((path) => reading(useRead, path)) })
  const root = createRoot()
  // The part that draws them is opened anew whenever React begins again.
  const part = createElement(Suspense, null, createElement(NewOpening, null, createElement(Screen)))
  root.render(createElement(NewOpening, { ofScreen: true }, ahead, part))

  const received = () => paths.map((path) => service.control.requests({ path }).length)
  await until(() => received().every((count) => count === 1))
  // Longer than an answer counts as fresh.
  await new Promise((resolve) => setTimeout(resolve, 1500))
  expect(drawn).not.toHaveBeenCalled()
  service.control.settle()
  await until(() => drawn.mock.calls.length > 0)
  await new Promise((resolve) => setTimeout(resolve, 200))
  expect(received()).toEqual([1, 1, 1])
  root.unmount()
})
