import type { Locator } from '@playwright/test'
import { signIn } from '../../scripts/sign_in.ts'
import { row } from '../chat/chat_steps.ts'
import { feedPath, giveFeed, openMe } from '../home/home_steps.ts'
import { expect, test } from '../journey.ts'
import { button, heading, link, openLink, pressBack, shown, standsStill } from '../steps.ts'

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

/** Where it stands once it has come to rest. */
async function placeOf(target: Locator) {
  await standsStill(target)
  return target.boundingBox()
}

test('the church’s home stands still while its pictures come', async ({ page, service }) => {
  service.control.disturb({ path: '/uploads/scenes/*', hold: true, times: Infinity })
  await page.goto('/')
  await signIn(page)
  const before = await placeOf(heading(page, 'Groups'))
  service.control.settle()
  await page.waitForFunction(() => [...document.images].every(({ complete }) => complete))
  expect(await placeOf(heading(page, 'Groups'))).toEqual(before)
})

test('a form’s last line stays under the finger while the icons above it come', async ({ app }) => {
  const fonts = Promise.withResolvers<void>()
  await app.route('**/*.ttf', async (route) => {
    await fonts.promise
    await route.continue()
  })
  await openLink(app, 'my/groups/8/members')
  await app.getByRole('button', { name: 'Edit visible information' }).tap()
  const line = app.getByRole('button', { name: 'edited in your profile' })
  const before = await placeOf(line)
  const lastFont = app.waitForResponse('**/FontAwesome6_Solid*.ttf')
  fonts.resolve()
  await lastFont
  const after = await placeOf(line)
  expect(Math.abs((after?.y ?? 0) - (before?.y ?? 99))).toBeLessThan(10)
})

test('what is shorter than usual has the place that it had last time', async ({ app, service }) => {
  const { control, store } = service
  for (const notification of store.all('Notification')) store.remove(notification)
  for (const { type, id } of store.all('Conversation')) if (id !== '14') store.remove({ type, id })
  const [giving, leave] = [link(app, 'My giving'), button(app, 'Leave group')]
  const caughtUp = shown(app, 'You’re all caught up!')
  const conversation = row(app, 'Autumn retreat')
  giveFeed(service, {})
  await openMe(app)
  await expect(caughtUp).toBeVisible()
  await expect(app.getByTestId('Section skeleton')).toHaveCount(0)
  await link(app, 'Alpha').tap()
  await expect(conversation).toBeVisible()
  await pressBack(app)
  await pressBack(app)

  for (const path of ['/notifications/*', feedPath, '/groups/v2/me/groups']) {
    control.disturb({ path, hold: true, times: Infinity })
  }
  await openMe(app)
  const before = await placeOf(giving)
  control.settle()
  await expect(caughtUp).toBeVisible()
  expect(await placeOf(giving)).toEqual(before)

  control.disturb({ path: '/chat/v2/me/conversations', hold: true, times: Infinity })
  await link(app, 'Alpha').tap()
  const leaveBefore = await placeOf(leave)
  control.settle()
  await expect(conversation).toBeVisible()
  expect(await placeOf(leave)).toEqual(leaveBefore)
})
