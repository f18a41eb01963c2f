import type { Locator, Page } from '@playwright/test'

export type Point = [x: number, y: number]

/** Each finger from one point to another. */
export async function moveFingers(page: Page, ...fingers: [from: Point, to: Point][]) {
  const screen = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove', share: number) =>
    screen.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: fingers.map(([[x, y], [toX, toY]], id) => ({
        id,
        x: x + (toX - x) * share,
        y: y + (toY - y) * share,
      })),
    })
  // On a busy machine a finger that waits for its first move would press long.
  await Promise.all([touch('touchStart', 0), touch('touchMove', 1 / 12)])
  for (let step = 2; step <= 12; step++) await touch('touchMove', step / 12)
  // They rest before they lift: after a fling the browser takes the next tap for the one that stops it.
  await page.waitForTimeout(150)
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await screen.detach()
}

/** Drags from the middle of something by that many points, to the right when positive, and lets go. */
export async function swipe(target: Locator, distance: number, by: 'mouse' | 'touch' = 'touch') {
  const page = target.page()
  // Waits until it is in view and stands still.
  await target.hover()
  const box = await target.boundingBox()
  if (!box) throw new Error('There is nothing to swipe.')
  const from: Point = [box.x + box.width / 2, box.y + box.height / 2]
  const to: Point = [from[0] + distance, from[1]]
  if (by === 'touch') return moveFingers(page, [from, to])
  await page.mouse.down()
  await page.mouse.move(...to, { steps: 6 })
  await page.mouse.up()
}
