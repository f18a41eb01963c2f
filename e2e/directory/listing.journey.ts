// Finding people and households.
import type { Page } from '@playwright/test'
import type { StandIn } from '../../stand-in/src/main.ts'
import { cast } from '../../stand-in/src/samples/cast.ts'
import { expect, test } from '../journey.ts'
import { button, heading, leaveAndReturn, openLink, pull, radio, shown } from '../steps.ts'
import { changePerson, peoplePath, search } from './directory_steps.ts'

const asked = (service: StandIn, parameter: string) =>
  service.control
    .requests({ path: peoplePath, method: 'GET' })
    .map(({ url }) => new URL(url).searchParams.get(parameter))

const untilAnswered = ({ control }: StandIn) =>
  expect.poll(() => control.requests({ path: peoplePath }).every(({ status }) => status)).toBe(true)

/** Scrolls the list on until it is true. */
async function scrollUntil(page: Page, isThere: () => Promise<boolean> | boolean, step = 400) {
  await page.mouse.move(200, 400)
  const scrollOn = async () => (await isThere()) || page.mouse.wheel(0, step).then(() => false)
  await expect.poll(scrollOn, { intervals: [100], timeout: 25_000 }).toBe(true)
}

test('people stand under their letters, and the sort is kept', async ({ app, service }) => {
  await openLink(app, 'directoryView/x')
  await expect(heading(app, 'A')).toBeVisible()
  await expect(button(app, 'Sort by')).toHaveCount(0)
  await radio(app, 'View people').tap()
  await scrollUntil(app, () => button(app, 'Cleo Smith').isVisible(), 200)
  await expect(button(app, 'Cleo Smith')).toContainText('Ann, Ben, Dan, Cleo')
  await scrollUntil(app, () => button(app, 'Émile Roux').isVisible(), 200)
  await button(app, 'Émile Roux').evaluate((row) => row.scrollIntoView())
  await expect(app.getByTestId('pinned-letter')).toHaveText('E')
  await scrollUntil(app, () => heading(app, 'Z').isVisible())
  const offsets = asked(service, 'offset')
  expect(offsets).toEqual(offsets.map((_, page) => (page ? String(page * 50) : null)))

  await search(app, 'Prince')
  await expect(button(app, 'Prince')).toBeVisible()
  await button(app, 'Sort by').tap()
  await radio(app, 'Last Name').tap()
  await expect(shown(app, 'No results found.')).toBeVisible()
  await app.goto('/')
  await expect(app.getByRole('tab', { name: 'Home' })).toBeVisible()
  await openLink(app, 'directory')
  await expect(button(app, 'Sort by')).toBeVisible()
  expect(asked(service, 'order').at(-1)).toBe('last_name,first_name')
})

test('a search leads from the households to the people, and arrives as it was typed', async ({ app, service }) => {
  await openLink(app, 'directory/households')
  await expect(button(app, 'Adams Household')).toBeVisible()
  await expect(button(app, 'Sort by')).toHaveCount(0)
  await search(app, ' Smith ')
  await expect(button(app, 'Ben Smith')).toBeVisible()
  await expect(radio(app, 'View people')).toBeChecked()
  await expect(app.getByRole('status')).toContainText(/^\d+ people found$/)
  await search(app, '100% & #1')
  await expect(shown(app, 'No results found.')).toBeVisible()
  await button(app, 'Clear search term').tap()
  await expect(heading(app, 'A')).toBeVisible()
  expect(asked(service, 'where[name]')).toEqual(['Smith', '100% & #1', null])

  await radio(app, 'View households').tap()
  await button(app, 'Adams Household').tap()
  await expect(shown(app, 'Adults')).toBeVisible()
})

test('a pull reloads once and checks the access; without a network the rows stay', async ({ app, service }) => {
  const ben = button(app, 'Ben Smith')
  const reads = () => service.control.requests({ path: '/people/v2/*', method: 'GET' }).map(({ path }) => path)
  await openLink(app, 'directory')
  await search(app, 'Smith')
  await expect(button(app, 'Dan Smith')).toBeVisible()

  const before = reads().length
  await pull(ben)
  await expect.poll(() => reads().slice(before)).toEqual([peoplePath, '/people/v2/me'])
  await expect(app.getByRole('searchbox')).toHaveValue('Smith')

  service.control.disturb({ path: '/people/v2/*', cut: true, times: 100 })
  await pull(ben)
  await expect.poll(() => reads().length).toBeGreaterThan(before + 2)
  await expect(app.getByRole('progressbar', { name: 'Refreshing' })).toBeHidden()
  await expect(ben).toBeVisible()
  expect(new Set(reads().slice(before + 2))).toEqual(new Set([peoplePath]))
  service.control.settle()

  changePerson(service, cast.ann, { directory_access: false })
  await pull(ben)
  const notice = heading(app, 'You don’t have access to the directory')
  await expect(notice).toBeVisible()
  changePerson(service, cast.ann, { directory_access: true })
  await pull(notice)
  await expect(ben).toBeVisible()
})

test('people are read beside the check of the access, and shown after it', async ({ app, service }) => {
  const ben = button(app, 'Ben Smith')
  service.control.disturb({ path: '/people/v2/me', hold: true })
  const listed = app.waitForResponse((response) => response.url().includes(peoplePath))
  await openLink(app, 'directory')
  await (await listed).finished()
  await expect(ben).toHaveCount(0)
  service.control.settle()
  await expect(ben).toBeVisible()
})

test('who had no access sees the people once that has changed', async ({ app, service }) => {
  changePerson(service, cast.ann, { directory_access: false })
  await openLink(app, 'directory')
  await expect(heading(app, 'You don’t have access to the directory')).toBeVisible()
  changePerson(service, cast.ann, { directory_access: true })
  await leaveAndReturn(app, 20_000)
  await expect(heading(app, 'A')).toBeVisible()
})

test.describe('in a large church', () => {
  test.use({ scenario: 'large-directory' })

  test('rows are recycled, and each page is asked for once', async ({ app, service }) => {
    await openLink(app, 'directory')
    await expect(heading(app, 'A')).toBeVisible()
    await scrollUntil(app, () => asked(service, 'offset').includes('100'), 1500)
    expect(asked(service, 'offset').slice(0, 3)).toEqual([null, '50', '100'])
    expect(await app.getByRole('button').count()).toBeLessThan(60)
    expect(service.control.requests({ path: `${peoplePath}/*` })).toEqual([])
  })

  test('a glance at a message costs no reading, and a pull at the top one page', async ({ app, service }) => {
    await openLink(app, 'directory')
    await expect(heading(app, 'A')).toBeVisible()
    await scrollUntil(app, () => asked(service, 'offset').includes('500'), 1500)
    await untilAnswered(service)
    const letter = await app.getByTestId('pinned-letter').innerText()
    const askedBefore = asked(service, 'offset').length
    await leaveAndReturn(app, 20_000)
    await untilAnswered(service)
    expect(asked(service, 'offset')).toHaveLength(askedBefore)
    await expect(app.getByTestId('pinned-letter')).toHaveText(letter)

    await scrollUntil(app, () => heading(app, 'A').isVisible(), -4000)
    await pull(heading(app, 'A'))
    await expect.poll(() => asked(service, 'offset').slice(askedBefore)).toEqual([null])
  })
})
