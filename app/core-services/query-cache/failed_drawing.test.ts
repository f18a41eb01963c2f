import { QueryObserver } from '@tanstack/react-query'
import { Component, createElement, type ReactNode, Suspense } from 'react'
import { createRoot } from 'test-renderer'
import { endTimers } from '../testing/end_timers'
import { until } from '../testing/until'
import { NewOpening } from './opening'
import { cache } from './query_client'
import { useRead } from './reads'

afterAll(endTimers)

class Boundary extends Component<{ children?: ReactNode }> {
  override state = { hasFailed: false }
  static getDerivedStateFromError = () => ({ hasFailed: true })
  override render() {
    return this.state.hasFailed ? null : this.props.children
  }
}

test('a failure stays while React draws it, however long that takes, and the next opening asks again', async () => {
  const key = ['refused']
  const read = jest.fn(() => Promise.reject(new Error('Refused')))
  const Reader = () => useRead({ key, function: read }) && null
  const Slow = () => {
    // Another screen that read it is left in the middle of the drawing.
    if (cache.getQueryData(key)) new QueryObserver(cache, { queryKey: key, enabled: false }).subscribe(() => {})()
    for (const end = performance.now() + 8; performance.now() < end; );
    return null
  }
  const onCaughtError = jest.fn()
  const onRecoverableError = jest.fn()
  const open = () => {
    const reader = createElement(Boundary, { key: 0 }, createElement(Reader))
    const slowParts = Array.from({ length: 10 }, (_, index) => createElement(Slow, { key: index + 1 }))
    const screen = createElement(Suspense, null, [reader, ...slowParts])
    const root = createRoot({ onCaughtError, onRecoverableError })
    root.render(createElement(NewOpening, { ofScreen: true }, screen))
  }
  for (const times of [1, 2]) {
    open()
    await until(() => onCaughtError.mock.calls.length === times)
    expect(read).toHaveBeenCalledTimes(times)
  }
  expect(onRecoverableError).not.toHaveBeenCalled()
})
