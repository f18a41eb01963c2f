// Draws a screen as a phone lays it out, without a phone: the app runs under jest with a phone's own files, and a page
// of the browser gives its views their places.
import { once } from 'node:events'
import { readFile } from 'node:fs/promises'
import { createServer } from 'node:http'
import { stripTypeScriptTypes } from 'node:module'
import type { AddressInfo } from 'node:net'
import path from 'node:path'
import { json } from 'node:stream/consumers'
import type { Page } from '@playwright/test'
import { projectFolder, runProgram } from '../programs.ts'
import type { Phone, View } from './phone.ts'

/** What lies behind the island and the bar to swipe, or behind the clock and the three buttons. */
const insets = {
  ios: { top: 59, right: 0, bottom: 34, left: 0 },
  android: { top: 32, right: 0, bottom: 48, left: 0 },
}

async function openPage(page: Page) {
  const origin = 'http://phone.localhost'
  // Node says aloud that taking the types away is an experiment.
  process.removeAllListeners('warning')
  await page.route(`${origin}/**`, async (route) => {
    const file = path.join(projectFolder, new URL(route.request().url()).pathname)
    if (!file.endsWith('.ts')) return route.fulfill({ path: file })
    return route.fulfill({ contentType: 'text/javascript', body: stripTypeScriptTypes(await readFile(file, 'utf8')) })
  })
  // For the pictures that the service has.
  await page.context().grantPermissions(['local-network-access'])
  await page.goto(`${origin}/scripts/phone-look/page.html`)
}

type Wishes = Omit<Phone, 'height' | 'insets'> & { address: string; scenario: string }

export async function drawAsPhone(page: Page, { address, scenario, ...wishes }: Wishes): Promise<void> {
  const phone: Phone = { ...wishes, height: page.viewportSize()?.height ?? 0, insets: insets[wishes.os] }
  await openPage(page)
  const server = createServer(async (request, response) => {
    const view = (await json(request)) as View
    response.end(JSON.stringify(await page.evaluate(([view, phone]) => layOut(view, phone), [view, phone] as const)))
  })
  await once(server.listen(0, '127.0.0.1'), 'listening')
  const { port } = server.address() as AddressInfo
  const task = { PHONE: JSON.stringify(phone), ADDRESS: address, SCENARIO: scenario }
  await runProgram('jest', ['--selectProjects', phone.os, '--testMatch', '**/phone-look/run_app.tsx', '--forceExit'], {
    env: { ...task, LAYOUT_SERVER: `http://127.0.0.1:${port}` },
    quiet: true,
  })
  server.close()
}
