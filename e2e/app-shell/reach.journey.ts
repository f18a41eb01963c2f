import { expect, expectScreen, test } from '../journey.ts'

test('Enter follows a link, and headings have their levels', async ({ app }) => {
  await expect(app.getByRole('heading', { level: 2, name: 'Children' })).toBeVisible()
  await app.getByRole('link', { name: 'Profile' }).press('Enter')
  await expectScreen(app, 'MyKirkwaySubscreen')
})

test('a small button takes a press within 44 points, and none beyond', async ({ app }) => {
  const button = app.getByRole('link', { name: 'Profile' })
  await expect(app.getByText('We are a church in the north of Chicago')).toBeVisible()
  await button.evaluate((element) => {
    element.addEventListener('click', (event) => {
      event.stopPropagation()
      element.setAttribute('data-presses', `${element.getAttribute('data-presses') ?? ''}x`)
    })
  })
  const { x, y, width, height } = (await button.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  expect(height).toBeLessThan(40)
  const middle = y + height / 2
  await app.mouse.click(x + width / 2, middle + 21)
  await app.mouse.click(x + width / 2, middle + 26)
  await expect(button).toHaveAttribute('data-presses', 'x')
})
