// node scripts/draw_pictures.ts [part of a path]
// Draws the app's pictures anew from the .svg files that lie beside them.
import { globSync, readFileSync } from 'node:fs'
import path from 'node:path'
import { chromium } from '@playwright/test'
import { browserLaunchOptions } from './chromium.ts'
import { appFolder } from './programs.ts'

/** As many as the sharpest phones show. */
const dotsPerPoint = 3

const drawings = globSync('assets/**/*.svg', { cwd: appFolder }).filter((file) => file.includes(process.argv[2] ?? ''))
const browser = await chromium.launch(await browserLaunchOptions())
const page = await browser.newPage({ deviceScaleFactor: dotsPerPoint })
for (const file of drawings) {
  const drawing = readFileSync(path.join(appFolder, file), 'utf8')
  await page.setContent(`<style>body { margin: 0 } svg { display: block }</style>${drawing}`)
  const picture = path.join(appFolder, file.replace(/\.svg$/, '.png'))
  await page.locator('svg').screenshot({ path: picture, omitBackground: true })
  console.log(picture)
}
await browser.close()
