// A start with a check-in that was prepared the older way.
import type { Page } from '@playwright/test'
import { cast } from '../../stand-in/src/samples/cast.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { root } from './check_in_steps.ts'

test.use({ now: '2027-03-14T08:00:00-05:00' })

const dot = (page: Page) => page.getByRole('tab', { name: 'has prepared check-in' })

test('it opens check-ins on its own day, and outlasts an outage', async ({ app, service: { control } }) => {
  expect(control.requests({ path: '/check-ins/*' })).toEqual([])
  const data = control.prepareCheckIn({ people: [cast.cleo] })
  const startWith = async (checkedInTime: string) => {
    const stored = JSON.stringify({ data, checkedInTime, instantCheckin: false })
    await app.evaluate((text) => localStorage.setItem('@PersonStore:PreparedCheckin', text), stored)
    await app.goto('/')
  }

  control.disturb({ path: '/check-ins/*', cut: true, times: 100 })
  await startWith('2027-03-14T07:30:00-05:00')
  await expectScreen(app, 'ChurchHome')
  await expect(dot(app)).toBeVisible()
  control.settle()

  await app.goto('/')
  await expectScreen(app, 'Checkins')
  await expect(dot(app)).toBeVisible()
  const statusReads = () => control.requests({ path: `${root}/events/61/check_ins`, method: 'GET' }).length
  await expect
    .poll(() =>
      control
        .listeners()
        .pushStream.flatMap(({ channels }) => channels)
        .join(),
    )
    .toContain('check_in')
  const before = statusReads()
  control.kiosk({ checkIn: { [cast.ben]: 'AB12', [cast.cleo]: 'AB12' } })
  await expect.poll(statusReads).toBeGreaterThan(before)

  await startWith('2027-03-13T19:00:00-06:00')
  await expectScreen(app, 'ChurchHome')
  await expect(dot(app)).toHaveCount(0)
})
