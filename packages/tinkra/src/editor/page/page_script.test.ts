/*
 * Runs the writer script in a separate Node process with `--print` and requires its output to
 * equal the imported string exactly.
 */
import { execFileSync } from 'node:child_process'
import path from 'node:path'
import { pageScript } from './page_script'

test('the page’s script is what editor-page/write_page_script.ts makes of its files', () => {
  const writer = path.join(__dirname, '../../../editor-page/write_page_script.ts')
  expect(pageScript).toBe(execFileSync(process.execPath, ['--no-warnings', writer, '--print'], { encoding: 'utf8' }))
})
