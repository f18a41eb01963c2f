import { useSuspenseQuery } from '@tanstack/react-query'
import { Component, createElement, type ReactNode, Suspense } from 'react'
import { createRoot } from 'test-renderer'
import { endTimers } from '../testing/end_timers'
import { until } from '../testing/until'
import { dropFailuresWithoutReaders } from './failed_reads'
import { cache } from './query_client'

afterAll(endTimers)

class Boundary extends Component<{ children?: ReactNode }> {
  override state = { hasFailed: false }
  static getDerivedStateFromError = () => ({ hasFailed: true })
  override render() {
    return this.state.hasFailed ? null : this.props.children
  }
}

test('a failure is not forgotten while React draws it, however long that takes', async () => {
  const read = jest.fn(() => Promise.reject(new Error('Refused')))
  const hasFailed = () => cache.getQueryState(['refused'])?.status === 'error'
  const Reader = () => useSuspenseQuery({ queryKey: ['refused'], queryFn: read, retry: false }, cache) && null
  const Slow = () => {
    // Another screen is left in the middle of it.
    if (hasFailed()) dropFailuresWithoutReaders()
    for (const end = performance.now() + 8; performance.now() < end; );
    return null
  }
  const onCaughtError = jest.fn()
  const screen = [createElement(Boundary, { key: 0 }, createElement(Reader))]
  const slowParts = Array.from({ length: 10 }, (_, index) => createElement(Slow, { key: index + 1 }))
  createRoot({ onCaughtError }).render(createElement(Suspense, null, [...screen, ...slowParts]))

  await until(() => onCaughtError.mock.calls.length > 0)
  expect(read).toHaveBeenCalledTimes(1)
  await until(() => !hasFailed())
})
