// The pages of people and households.
import type { Page } from '@playwright/test'
import { cast, householdIds } from '../../stand-in/src/samples/cast.ts'
import { grace } from '../../stand-in/src/samples/sample_churches.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { answerAlert, button, dismissAlert, heading, openedLinks, openLink, shown } from '../steps.ts'
import { peoplePath } from './directory_steps.ts'

const members = (page: Page) => shown(page, /^(Adults|Children|\w+ (Smith|Walker))$/)

test.describe('on a phone in Tokyo', () => {
  test.use({ timezoneId: 'Asia/Tokyo' })

  test('a page shows what is shared, and leads through the household to the others', async ({ app }) => {
    await openLink(app, `directory/people/${cast.ann}`)
    for (const text of ['ann@example.com', '12 Main St #4', 'Chicago, IL 60614', 'May 14', 'June 21']) {
      await expect(shown(app, text)).toBeVisible()
    }
    await expect(button(app, 'Edit Profile')).toBeVisible()
    await shown(app, '5550100001').tap()
    const choices = app.getByRole('dialog').getByRole('button')
    await expect(choices).toHaveText(['Phone call', 'Text message', 'Copy', 'Share', 'Cancel'])
    await button(app, 'Text message').tap()
    await shown(app, 'Chicago, IL 60614').tap()
    await button(app, 'Open in maps').tap()
    await expect
      .poll(() => openedLinks(app))
      .toEqual(['sms:5550100001', expect.stringContaining('12%20Main%20St%20%234')])
    await shown(app, 'May 14').tap()
    await button(app, 'Copy').tap()
    await expect.poll(() => app.evaluate(() => globalThis.kirkwayTest?.copiedText)).toBe('Ann Smith birthday May 14')

    await expect(shown(app, 'Ann, Ben, Cleo, Dan')).toBeVisible()
    await shown(app, 'Smith Household').tap()
    await expect(members(app)).toHaveText(['Adults', 'Ann Smith', 'Ben Smith', 'Dan Smith', 'Children', 'Cleo Smith'])
    await button(app, /^View profile, /)
      .nth(1)
      .tap()
    await expectScreen(app, 'DirectoryProfile')
    await shown(app, 'Walker Household').tap()
    await expect(members(app)).toHaveText(['Adults', 'June Walker', 'Ben Smith', 'Dan Smith', 'Children', 'Pia Walker'])

    // June hides her contact info.
    await expect(shown(app, '48 Orchard Ln')).toBeVisible()
    await expect(shown(app, /june@|5550100007/)).toHaveCount(0)
    await button(app, /^View profile, /)
      .first()
      .tap()
    await expect(button(app, 'Contact June')).toBeVisible()
    await expect(shown(app, /june@|5550100007/)).toHaveCount(0)
    await expect(button(app, 'Edit Profile')).toHaveCount(0)
  })
})

test("under the church's privacy mode no contact shows, and a mail goes through the app once", async ({
  app,
  service,
}) => {
  const abilities = { people: { directory_privacy_mode_enabled: true } }
  service.control.change({ type: 'AppSettings', id: grace, attributes: { abilities } })
  await app.goto('/')
  await expect(app.getByRole('tab', { name: 'Home' })).toBeVisible()
  await openLink(app, `directory/households/${householdIds.smith}`)
  await button(app, /^View profile, /)
    .nth(1)
    .waitFor()
  await expect(shown(app, /@|^555/)).toHaveCount(0)
  await button(app, /^View profile, /)
    .nth(1)
    .tap()
  await button(app, 'Contact Ben').tap()
  await expect(shown(app, /@|^555/)).toHaveCount(0)

  const message = app.getByLabel('Email message input')
  await message.fill('   ')
  await expect(button(app, 'Send')).toBeDisabled()
  await message.fill(' Hello')
  const path = `${peoplePath}/${cast.ben}/deliver_email`
  service.control.disturb({ path, method: 'POST', status: 403 })
  await button(app, 'Send').tap()
  await answerAlert(app, 'There was an error sending your email.')
  service.control.disturb({ path, method: 'POST', cut: true })
  await button(app, 'Send').tap()
  await answerAlert(app, 'your email may have been sent already')
  await expect(message).toHaveValue(' Hello')

  service.control.disturb({ path, method: 'POST', hold: true })
  await button(app, 'Send').dblclick()
  await expect.poll(() => service.control.requests({ path, method: 'POST' }).length).toBeGreaterThan(2)
  await openLink(app, 'groups')
  await dismissAlert(app, 'Your changes are still being saved', "Don't leave")
  service.control.settle()
  await answerAlert(app, "You'll receive any replies at ann@example.com.")
  expect(service.control.messages({ to: 'ben@example.com' }).map(({ text }) => text)).toEqual([
    'Ann Smith writes:  Hello',
  ])

  await button(app, 'Contact Ben').tap()
  await message.fill('See you')
  // For a second after a mail has gone nobody closes what it stood in.
  await expect(async () => {
    await button(app, 'Cancel').tap()
    await expect(message).toHaveCount(0, { timeout: 1000 })
  }).toPass()
  await openLink(app, 'groups')
  await expectScreen(app, 'Groups')
})

test('a page that does not come says so, and an id never leads out of the directory', async ({ app, service }) => {
  await openLink(app, 'directory/people/..%2F..%2Fgiving')
  await expect(shown(app, 'We couldn’t find what you’re looking for.')).toBeVisible()
  const paths = service.control.requests({ method: 'GET' }).map(({ path }) => path)
  expect(paths.filter((path) => path.endsWith('giving'))).toEqual([`${peoplePath}/..%2F..%2Fgiving`])

  service.control.disturb({ path: '/people/v2/*', cut: true, times: 100 })
  await openLink(app, `directory/households/${householdIds.smith}`)
  await expect(button(app, 'Go back')).toBeVisible()
  await openLink(app, `directory/people/${cast.ben}`)
  await expectScreen(app, 'DirectoryProfile')
  await expect(button(app, 'Try Again')).toBeVisible()
  service.control.settle()
  await button(app, 'Try Again').tap()
  await expect(heading(app, 'Ben Smith').first()).toBeVisible()
})
