import { expect, expectScreen, test } from '../journey.ts'
import { checkbox, openLink, tab } from '../steps.ts'

test('Enter follows a link, and headings have their levels', async ({ app }) => {
  await expect(app.getByRole('heading', { level: 2, name: 'Children' })).toBeVisible()
  await app.getByRole('link', { name: 'Find yours' }).press('Enter')
  await expectScreen(app, 'Groups')
})

test('a small button takes a press within 44 points, and none beyond', async ({ app }) => {
  const button = app.getByRole('link', { name: 'Profile' })
  await expect(app.getByText('We are a church in the north of Chicago')).toBeVisible()
  // A press that is handed on.
  await app.evaluate(() => {
    const catchPress = (event: MouseEvent) => {
      if (event.isTrusted || !(event.target instanceof HTMLElement)) return
      event.stopPropagation()
      document.body.dataset['presses'] = `${document.body.dataset['presses'] ?? ''}${event.target.ariaLabel} `
    }
    addEventListener('click', catchPress, true)
  })
  // Waits until nothing covers it any more.
  await button.tap({ trial: true })
  const { x, y, width, height } = (await button.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  expect(height).toBeLessThan(40)
  const middle = y + height / 2
  await app.mouse.click(x + width / 2, middle + 21)
  await app.mouse.click(x + width / 2, middle + 26)
  await expect(app.locator('body')).toHaveAttribute('data-presses', 'Profile ')
})

test('the space bar presses tabs and ticks boxes, once', async ({ app }) => {
  await tab(app, 'Check-In').press('Space')
  await expect(tab(app, 'Check-In')).toHaveAttribute('aria-selected', 'true')
  await openLink(app, 'services/available_signups/81')
  const box = checkbox(app, /^Greeter/).first()
  await box.press('Space')
  await expect(box).toBeChecked()
})

test('after scrolling, a list is read in the order in which it is seen', async ({ app }) => {
  await openLink(app, 'calendar')
  const days = app.getByRole('heading', { name: /day, / })
  await days.nth(1).hover()
  for (let turn = 0; turn < 8; turn++) {
    await app.mouse.wheel(0, 600)
    await app.waitForTimeout(100)
  }
  await expect(async () => {
    const heights = await days.evaluateAll((rows) => rows.map((row) => row.getBoundingClientRect().top))
    expect(heights.length).toBeGreaterThan(3)
    expect(heights).toEqual(heights.toSorted((one, other) => one - other))
  }).toPass()
})
