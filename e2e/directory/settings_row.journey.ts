// The row "Directory profile" of the profile screen.
import type { Page } from '@playwright/test'
import { cast, householdIds } from '../../stand-in/src/samples/cast.ts'
import { expect, test } from '../journey.ts'
import { answerAlert, button, checkbox, group, heading, openLink, openScreen, pressBack, shown } from '../steps.ts'

const row = (page: Page) => shown(page, 'Directory profile')

test('the row goes with whoever leaves the directory, and is back once they have joined', async ({ app, service }) => {
  await openLink(app, 'directory/edit')
  await button(app, 'Remove all').tap()
  await answerAlert(app, 'Remove household?', 'Remove')
  await expect(heading(app, 'My Directory Profile')).toHaveCount(0)
  await expect(shown(app, 'My profile & household')).toBeVisible()
  await expect(row(app)).toHaveCount(0)

  await openLink(app, 'directory')
  await button(app, 'Share now').tap()
  await checkbox(app, 'Ann Smith').tap()
  await button(app, 'Share').tap()
  await expect(heading(app, 'My Directory Profile')).toHaveCount(0)
  await openLink(app, 'profile')
  await expect(row(app)).toBeVisible()

  service.control.disturb({ path: '/people/v2/directory_fields', method: 'GET', status: 500, times: 100 })
  await row(app).tap()
  await button(app, 'Try Again').waitFor()
  service.control.settle()
  await button(app, 'Try Again').tap()
  await expect(checkbox(app, 'Ann Smith')).toBeChecked()
  service.control.disturb({ path: `/people/v2/people/${cast.ann}`, method: 'GET', status: 500, times: 100 })
  await button(app, 'Update').tap()
  await expect(heading(app, 'My Directory Profile')).toHaveCount(0)
})

test('a child who is hidden there has gone from the page of the directory below', async ({ app }) => {
  await openLink(app, `directory/households/${householdIds.smith}`)
  await expect(shown(app, 'Cleo Smith')).toBeVisible()
  await openScreen(app, 'Profile')
  await row(app).tap()
  await checkbox(group(app, 'Cleo Smith'), 'Cleo Smith').tap()
  await button(app, 'Update').tap()
  await expect(heading(app, 'My Directory Profile')).toHaveCount(0)
  await pressBack(app)
  await expect(shown(app, 'Ben Smith')).toBeVisible()
  await expect(shown(app, 'Cleo Smith')).toHaveCount(0)
})
