import { until } from '../testing/until'
import { persistentWork } from './persistent_work'

test('what has failed is asked for again only while somebody looks, once for all who want it, until it is refused', async () => {
  const outcomes = [new Error('No network'), undefined, { status: 403 }]
  const work = jest.fn(async () => {
    const failure = outcomes.shift()
    if (failure) throw failure
  })
  const { run, runLater, stop } = persistentWork(work)
  const pass = () => new Promise((resolve) => setTimeout(resolve, 1200))
  await run()
  globalThis.kirkwayTest?.setAppState('background')
  await pass()
  expect(work).toHaveBeenCalledTimes(1)
  runLater()
  globalThis.kirkwayTest?.setAppState('active')
  expect(work).toHaveBeenCalledTimes(2)

  runLater()
  await until(() => work.mock.calls.length === 3)
  await pass()
  expect(work).toHaveBeenCalledTimes(3)
  stop()
})
