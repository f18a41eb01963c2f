// A small phone whose owner has set the text to twice its size.
import type { Page } from '@playwright/test'
import { phoneContext } from '../../scripts/phone_context.ts'
import { events } from '../group-member-area/inside_steps.ts'
import { expect, test } from '../journey.ts'
import { button, checkbox, heading, lastButton, openLink, topSheet } from '../steps.ts'

test.use(phoneContext({ width: 320 }))

/** Within the screen, wide enough to be read, and with no part of it hidden. */
const isWhole = (page: Page, words: string) =>
  page
    .getByText(words)
    .filter({ visible: true })
    .first()
    .evaluate((text) => {
      const { left, right, width } = text.getBoundingClientRect()
      const isCut = text.scrollWidth > text.clientWidth + 1 || text.scrollHeight > text.clientHeight + 1
      return left >= 0 && right <= innerWidth && width >= 40 && !isCut
    })

const places = [
  ['giving', 'My giving'],
  ['giving/profile/payment-methods', 'First Community Bank'],
  ['giving/profile/notifications', 'ann@work.example'],
  ['giving/profile/statements', ' - 12/31/'],
  ['calendar', 'Concert by candlelight'],
  ['notifications', 'Small group tonight'],
  ['my/groups/7', 'Take attendance'],
  ['groups/11/events/upcoming', 'Bread baking'],
  ['services/available_signups/81', 'Usher'],
  ['directory/households/501', '5550100001'],
  ['directoryEdit/editDirectory', 'My Directory Profile'],
  ['directoryEdit/editDirectory', 'Include profile photo'],
] as const

async function expectWhole(app: Page, shown: ReadonlyArray<readonly [path: string, words: string]>) {
  for (const [path, words] of shown) {
    await openLink(app, path)
    await expect.poll(() => isWhole(app, words), { message: `"${words}" at ${path}` }).toBe(true)
  }
}

test('what has no room beside its neighbour moves below it', async ({ app }) => {
  await app.evaluate(() => globalThis.kirkwayTest?.setFontScale(2))
  await expectWhole(app, places)
})

test('on an ordinary phone, too, the directory shows whole addresses in larger letters', async ({ app }) => {
  await app.setViewportSize({ width: 390, height: 844 })
  await app.evaluate(() => globalThis.kirkwayTest?.setFontScale(1.5))
  await expectWhole(app, [
    ['directory/households/501', 'ann@work.example'],
    ['directoryEdit/editDirectory', 'Include anniversary'],
  ])
})

test('in larger letters the way to a church stands below its address, whose lines stay whole', async ({ app }) => {
  await app.setViewportSize({ width: 390, height: 844 })
  await openLink(app, 'pages/visit')
  const directions = lastButton(app, 'Get directions')
  const address = app.getByText('Chicago, IL 60614').last()
  const isBelow = async () => {
    const [way, lines] = await Promise.all([directions.boundingBox(), address.boundingBox()])
    return way && lines && way.y >= lines.y + lines.height
  }
  for (const scale of [1, 1.5]) {
    await app.evaluate((letters) => globalThis.kirkwayTest?.setFontScale(letters), scale)
    await expect.poll(isBelow, { message: `at ${scale}` }).toBe(scale > 1)
  }
})

test('on an iPhone the name of a place ends beside the way to the maps app', async ({ app }) => {
  await app.setViewportSize({ width: 390, height: 844 })
  await app.evaluate(() => globalThis.kirkwayTest?.setFontScale(1.5))
  await openLink(app, 'groups/small-groups/food-faith')
  await app.getByLabel('Map of Fellowship Hall').tap()
  const name = heading(topSheet(app), /^Fellowship Hall/)
  const maps = button(topSheet(app), 'Open Maps')
  const gap = async () => {
    const [title, way] = await Promise.all([name.boundingBox(), maps.boundingBox()])
    return title && way && way.x - (title.x + title.width)
  }
  await expect.poll(gap).toBeGreaterThan(0)
})

test('a message can be read while the keyboard takes half of the screen', async ({ app }) => {
  await app.evaluate(() => globalThis.kirkwayTest?.setFontScale(2))
  await openLink(app, `my/groups/7/events/${events.supper}`)
  await lastButton(app, 'Cancel event').tap()
  await app.setViewportSize({ width: 375, height: 362 })
  await checkbox(app, 'Notify members').tap()
  const message = app.getByRole('textbox', { name: 'Message' })
  await message.pressSequentially('Too much snow')
  const heightInView = await message.evaluate((field) => {
    const { top, bottom } = field.getBoundingClientRect()
    return Math.min(bottom, innerHeight) - top
  })
  // A line of it.
  expect(heightInView).toBeGreaterThan(40)
})
