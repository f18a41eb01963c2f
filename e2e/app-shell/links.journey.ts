// Links of other churches, and what is counted on the way through the app.
import type { Page } from '@playwright/test'
import { expect, expectScreen, test } from '../journey.ts'
import { openedLinks, openLink } from '../steps.ts'

/** The header may name the screen, too. */
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true }).first()

test.describe('with a session in both churches', () => {
  test.use({ scenario: 'two-churches' })

  test('a link of the other one changes to it and opens there', async ({ app }) => {
    await openLink(app, 'https://riverside.kirkway.localhost/calendar')
    const alert = app.getByRole('alertdialog', { name: 'Different church' })
    await expect(alert.getByRole('button')).toHaveText(['Switch to this church', 'Open in Browser'])
    await expect(alert).not.toContainText('is logged in there')
    await alert.getByText('Switch to this church').tap()
    await expectScreen(app, 'Calendar')
    await expect(alert).toHaveCount(0)
  })

  test('on a shared phone a link says whose login it would change to', async ({ app }) => {
    await app.evaluate(() => {
      const key = Object.keys(localStorage).find((name) => /^session_(?!42_)/.test(name)) ?? ''
      localStorage.setItem(key, (localStorage.getItem(key) ?? '').replaceAll('Ann Smith', 'Ben Smith'))
    })
    await openLink(app, 'https://riverside.kirkway.localhost/calendar')
    await expect(app.getByRole('alertdialog')).toContainText('access Riverside Church. Ben Smith is logged in there.')
  })
})

test('viewed pages and screens are counted once each, and links to the root of the site open the home', async ({
  app,
  service,
}) => {
  await openLink(app, 'groups')
  await expectScreen(app, 'Groups')
  await openLink(app, 'tab-bar-overflow')
  await expectScreen(app, 'TabBarOverflow')
  await openLink(app, service.url.replace('//', '//grace.'))
  await expect(heading(app, 'Home')).toBeVisible()
  const pages = () =>
    service.control.requests({ path: '/v1/ingest' }).map(({ url }) => new URL(url).searchParams.get('p'))
  await expect.poll(pages).toEqual(['/home', '/groups', '/home'])
  expect(await openedLinks(app)).toEqual([])

  const viewedScreens = () =>
    app.evaluate(() =>
      globalThis.kirkwayTest?.serviceCalls
        .filter(({ details }) => details[0] === 'screen_view')
        .map(({ details }) => (details[1] as { screen_name: string }).screen_name),
    )
  const before = (await viewedScreens())?.length
  await app.getByRole('tab', { name: 'Give' }).tap()
  await expectScreen(app, 'Giving')
  await openLink(app, 'conversations')
  await expectScreen(app, 'Conversations')
  expect((await viewedScreens())?.slice(before)).toEqual(['ChatStack'])
})
