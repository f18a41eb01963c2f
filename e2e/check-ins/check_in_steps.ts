import type { Page } from '@playwright/test'
import type { StandIn } from '../../stand-in/src/main.ts'
import { expect } from '../journey.ts'
import { button, liveChannels } from '../steps.ts'

export const root = '/check-ins/v2'
export const eventGroups = `${root}/events/61/pre_check_groups`
export const firstGroup = `${root}/me/pre_check_groups/123`
export const wentWrong = 'Something went wrong. Please try again.'

/**
 * A string name matches any part of the label, ignoring case, so "Ann" would also find "Anna", and
 * a tap on two matches fails.
 */
export const person = (page: Page, name: string) => page.getByRole('checkbox', { name })
export const qrCode = (page: Page) => page.getByRole('img', { name: 'QR code' }).filter({ visible: true })

export const openEvents = (page: Page) => page.getByRole('tab', { name: 'Check-In' }).tap()

export async function enterSundayKids(page: Page) {
  await button(page, 'Sunday Kids').tap()
  await button(page, 'Continue').tap()
}

export async function openSundayKids(page: Page) {
  await openEvents(page)
  await enterSundayKids(page)
}

export async function tick(page: Page, name: string, room: string) {
  await person(page, name).tap()
  await expect(person(page, name)).toContainText(room)
}

/** Closes the sheet of that title, and waits until it is gone. */
export async function done(page: Page, title: string) {
  const heading = page.getByRole('heading', { name: title, exact: true })
  // Takes the last match in the document if several dialogs carry the heading.
  await button(page.getByRole('dialog').filter({ has: heading }).last(), 'Done').tap()
  await expect(heading).toHaveCount(0)
}

export const editTimes = (page: Page, name: string) => button(page, `Edit times and locations for ${name}`).tap()

/** The part of the sheet "Times and locations" for one time. */
export const time = (page: Page, name: string) => page.getByRole('group', { name })

export async function chooseRoom(page: Page, at: string, room: string) {
  await time(page, at).getByRole('button', { name: 'Location' }).tap()
  await page.getByRole('radio', { name: room }).tap()
  // Choosing a room closes the sheet by itself, so there is no "Done" to tap, unlike the options
  // below.
  await expect(page.getByRole('heading', { name: 'Locations', exact: true })).toHaveCount(0)
}

export async function chooseOption(page: Page, at: string, option: string) {
  await time(page, at).getByRole('button', { name: 'Options' }).tap()
  await page.getByRole('checkbox', { name: option }).tap()
  await done(page, 'Options')
}

export function lastSent({ control }: StandIn, method: string, path: string) {
  // Takes the newest match: after two requests, the second one's attributes. With no match or no
  // body the result is undefined instead of an error. The cast checks nothing at run time.
  const body = control.requests({ method, path }).at(-1)?.body as { data: { attributes: Record<string, unknown> } }
  return body?.data.attributes
}

/**
 * Returns the poll's promise, so callers must await it. The channel ends in 123, the same id as in
 * `firstGroup`.
 */
export const untilListening = ({ control }: StandIn) =>
  expect.poll(() => liveChannels({ control })).toContain('check-ins.pre_check_group-123')
