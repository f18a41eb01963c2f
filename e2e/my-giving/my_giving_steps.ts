import type { Locator, Page } from '@playwright/test'
import type { StandIn } from '../../stand-in/src/main.ts'
import { expect } from '../journey.ts'

export const link = (page: Page, name: string) =>
  page.getByRole('link', { name, exact: true }).filter({ visible: true })
export const title = (page: Page, name: string) =>
  page.getByRole('heading', { name, exact: true }).filter({ visible: true })
export const skeleton = (page: Page) => page.getByTestId('my-giving-skeleton').filter({ visible: true })

/** One query value of each request for a path. */
export const asked = (service: StandIn, path: string, name: string) =>
  service.control.requests({ path, method: 'GET' }).map(({ url }) => new URL(url).searchParams.get(name))

/** Their offsets. */
export const laterPages = (service: StandIn, path: string) => asked(service, path, 'offset').filter(Boolean)

/** Rows that are far away aren't drawn. */
export const scrollTo = (row: Locator) =>
  expect(async () => {
    await row.page().mouse.move(200, 400)
    await row.page().mouse.wheel(0, 100_000)
    await expect(row).toBeInViewport({ timeout: 300 })
  }).toPass({ intervals: [0] })

export const sharedFiles = (page: Page) => page.evaluate(() => globalThis.kirkwayTest?.sharedFiles)
