import { expect, test } from '../journey.ts'
import { openLink } from '../steps.ts'

interface Shift extends PerformanceEntry {
  hadRecentInput: boolean
  sources: { previousRect: DOMRect; currentRect: DOMRect }[]
}

const pages = [
  'home',
  'me',
  'profile',
  'my/groups/7',
  'my/groups/7/events',
  'my/groups/7/members',
  'my/groups/7/events/704',
  'directory',
  'calendar',
  'chat',
]

for (const address of pages) {
  test(`nothing moves away from under a finger while "${address}" loads`, async ({ app }) => {
    // On a slow network the answers come one after the other.
    let asked = 0
    await app.route(/\/\/api\./, async (route) => {
      asked += 1
      await new Promise((resolve) => setTimeout(resolve, 200 + (asked % 5) * 200))
      await route.continue().catch(() => {})
    })
    const moves = await app.evaluateHandle(() => {
      const seen = { farthest: 0 }
      new PerformanceObserver((list) => {
        const shifts = (list.getEntries() as Shift[]).filter(({ hadRecentInput }) => !hadRecentInput)
        for (const { previousRect: from, currentRect: to } of shifts.flatMap(({ sources }) => sources)) {
          // What comes into view, or leaves it, has no place there.
          if (from.height && to.height) seen.farthest = Math.max(seen.farthest, Math.abs(to.y - from.y))
        }
      }).observe({ type: 'layout-shift' })
      return seen
    })
    await openLink(app, address)
    await app.waitForLoadState('networkidle')
    await app.waitForTimeout(3000)
    expect(asked).toBeGreaterThan(0)
    expect(await moves.evaluate(({ farthest }) => farthest)).toBeLessThan(10)
  })
}
