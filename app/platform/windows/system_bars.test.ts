import { popSystemBars, pushSystemBars } from './system_bars'

const bars = () => globalThis.kirkwayTest?.systemBars

test('the newest entry wins, what it leaves open comes from below, and each goes once', () => {
  const screen = pushSystemBars({ statusBar: 'dark', navigationBar: 'dark' })
  const modal = pushSystemBars({ statusBar: 'light', hidden: true })
  expect(bars()).toEqual({ statusBar: 'light', navigationBar: 'dark', hidden: true })

  popSystemBars(screen)
  expect(bars()).toEqual({ statusBar: 'light', navigationBar: 'light', hidden: true })

  popSystemBars(modal)
  popSystemBars(modal)
  expect(bars()).toEqual({ statusBar: 'light', navigationBar: 'light', hidden: false })
})
