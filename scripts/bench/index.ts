// npm run bench [-- start | lists | directory | inbox …] [--rounds 9]
import path from 'node:path'
import { parseArgs } from 'node:util'
import { chromium } from '@playwright/test'
import { buildWebApp } from '../build_app.ts'
import { browserLaunchOptions } from '../chromium.ts'
import { longLists, measureLists } from './lists.ts'
import { measureStart } from './start.ts'

export async function measure(folder: string, args: string[]): Promise<void> {
  const { values, positionals } = parseArgs({
    args,
    allowPositionals: true,
    options: { rounds: { type: 'string', default: '9' } },
  })
  const known = ['start', 'lists', ...longLists.map(({ name }) => name)]
  const unknown = positionals.find((word) => !known.includes(word))
  if (unknown) throw new Error(`There is no measure "${unknown}". There are: ${known.join(', ')}.`)
  const isWanted = (word: string) => positionals.length === 0 || positionals.includes(word)
  const lists = longLists.filter(({ name }) => isWanted('lists') || isWanted(name))

  console.log('Building the app …')
  const appFolder = path.join(folder, 'app')
  await buildWebApp(appFolder)
  const browser = await chromium.launch(await browserLaunchOptions())
  try {
    // The lists first: the start puts the release build in the place of this one.
    if (lists.length > 0) await measureLists(browser, appFolder, lists)
    if (isWanted('start')) await measureStart(browser, appFolder, Number(values.rounds))
  } finally {
    await browser.close()
  }
}
