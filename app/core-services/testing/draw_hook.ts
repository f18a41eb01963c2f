import { createElement, Suspense, useEffect } from 'react'
import { createRoot } from 'test-renderer'
import { NewOpening } from '../query-cache/opening'
import { until } from './until'

/** Uses a hook in a component of its own. `values` are its results, one for each drawing. */
export function drawHook<Value>(useIt: () => Value) {
  const values: Value[] = []
  const failures: unknown[] = []
  /** Not while it waits, nor after a failure. */
  let isDrawn = false
  function Reader() {
    const value = useIt()
    // By then the hook's own effects have run.
    useEffect(() => void values.push(value))
    useEffect(() => {
      isDrawn = true
      return () => {
        isDrawn = false
      }
    }, [])
    return null
  }
  const root = createRoot({ onUncaughtError: (failure) => failures.push(failure), onRecoverableError: () => {} })
  const waiting = createElement(Suspense, null, createElement(Reader))
  root.render(createElement(NewOpening, { ofScreen: true }, waiting))
  return {
    values,
    /** What reached the nearest error boundary. */
    failures,
    get value() {
      return values.at(-1)
    },
    /** Resolves when the component has gone. */
    async close() {
      root.unmount()
      await until(() => !isDrawn)
    },
  }
}
