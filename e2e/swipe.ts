import type { Locator } from '@playwright/test'

/** Drags from the middle of something by that many points, to the right when positive, and lets go. */
export async function swipe(target: Locator, distance: number, by: 'mouse' | 'touch' = 'touch') {
  const page = target.page()
  // Waits until it is in view and stands still.
  await target.hover()
  const box = await target.boundingBox()
  if (!box) throw new Error('There is nothing to swipe.')
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2]
  const steps = 6
  if (by === 'mouse') {
    await page.mouse.down()
    await page.mouse.move(x + distance, y, { steps })
    return page.mouse.up()
  }
  const screen = await page.context().newCDPSession(page)
  await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] })
  for (let step = 1; step <= steps; step++) {
    const touchPoints = [{ x: x + (distance * step) / steps, y }]
    await screen.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints })
  }
  // The finger rests before it lifts: after a fling the browser takes the next tap for the one that stops it.
  await page.waitForTimeout(150)
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await screen.detach()
}
