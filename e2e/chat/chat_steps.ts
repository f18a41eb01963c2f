import type { Locator, Page } from '@playwright/test'
import type { StandIn } from '../../stand-in/src/main.ts'
import { expect } from '../journey.ts'

export const rows = (app: Page) => app.getByRole('button', { name: /^Select .*, .*, / })

export const row = (app: Page, title: string) => app.getByRole('button', { name: `Select ${title},` })

/** As they stand on the screen: a list that recycles its rows has them in any order in the page. */
export const rowTitles = (app: Page) =>
  rows(app).evaluateAll((all) =>
    all
      .sort((a, b) => a.getBoundingClientRect().top - b.getBoundingClientRect().top)
      .map((one) => one.querySelector('[role="heading"]')?.textContent),
  )

export const openChat = (app: Page, screen = 'Conversations', params?: object) =>
  app.evaluate((target) => globalThis.kirkwayTest?.openScreen('ChatStack', target), { screen, params })

export const chatListeners = (service: StandIn) =>
  service.control.listeners().vexo.filter(({ channels }) => channels.some((channel) => channel.startsWith('chat.')))
    .length

/** Opens the list and waits until both the app and the chat listen. */
export async function openLiveList(app: Page, service: StandIn) {
  await openChat(app)
  await expect(rows(app).first()).toBeVisible()
  await expect.poll(() => chatListeners(service)).toBe(2)
}

export async function swipeOpen(app: Page, target: Locator) {
  const box = await target.boundingBox()
  const y = (box?.y ?? 0) + 30
  await app.mouse.move(20, y)
  await app.mouse.down()
  await app.mouse.move(280, y, { steps: 4 })
  await app.mouse.up()
}

/** Skips the pauses between a read's tries. The journey must name its day. */
export const afterRetries = (app: Page, shown: Locator) =>
  expect(async () => {
    await app.clock.fastForward(4000)
    await expect(shown).toBeVisible({ timeout: 300 })
  }).toPass({ intervals: [50] })

/** Lets the token run out, and waits for the next one. The journey must name its day. */
export async function refreshToken(app: Page, service: StandIn) {
  const refreshes = () => service.control.requests({ path: '/oauth/token' }).length
  const before = refreshes()
  const by = (service.control.signIn({ person: '1001' }).token.expires_in - 200) * 1000
  service.control.moveClock({ by })
  await app.clock.fastForward(by)
  await expect.poll(refreshes).toBeGreaterThan(before)
}
