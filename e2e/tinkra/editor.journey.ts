/*
 * Drives the sample page of a text editor and compares the HTML that the editor in the iframe
 * reports to the page around it. `openEditor` hands each test the frame, the text box and helpers
 * for one page. A test loads a value from outside the frame, works inside it by button or key, and
 * then polls the report. `load` waits for its own report, so whatever follows starts from a known
 * value.
 */
import type { Page } from '@playwright/test'
import { expect, test } from '../journey.ts'

/**
 * The sample's first value must be reported before a test gets hold of anything, so nothing is
 * loaded or typed while the frame is still starting.
 */
async function openEditor(page: Page) {
  await page.goto('/samples/editor')
  const frame = page.frameLocator('iframe')
  const expectReported = (html: string) => expect.poll(() => page.getByTestId('reported-html').textContent()).toBe(html)
  await expectReported('<div>Welcome to <b>Grace</b></div>')
  return {
    frame,
    text: frame.getByRole('textbox', { name: 'Text' }),
    expectReported,
    // Without `exact`, "Link" would also match "Unlink" and "Set link".
    press: (name: string) => frame.getByRole('button', { name, exact: true }).click(),
    // `reported` is given only where the editor is expected to change the value, as with the
    // hostile HTML; otherwise it must come back as it went in.
    async load(html: string, reported = html) {
      await page.getByPlaceholder('HTML to load').fill(html)
      await page.getByRole('button', { name: 'Set value' }).click()
      await expectReported(reported)
    },
  }
}

test('every tool changes the reported HTML, and can be undone', async ({ page }) => {
  const { frame, text, press, load, expectReported } = await openEditor(page)
  await load('<div>a</div>')
  await text.press('ControlOrMeta+a')
  // Select-all is pressed once, so each undo has to bring back the selection along with the plain
  // `<div>`. The order matters at the end: the numbered list is undone last, and so it is the one
  // that "Redo" restores.
  for (const [tool, html] of Object.entries({
    Bold: '<div><b>a</b></div>',
    Italic: '<div><i>a</i></div>',
    Strikethrough: '<div><strike>a</strike></div>',
    Heading: '<h1>a</h1>',
    Quote: '<blockquote>a</blockquote>',
    'Bulleted list': '<ul><li>a</li></ul>',
    'Numbered list': '<ol><li>a</li></ol>',
  })) {
    await press(tool)
    await expectReported(html)
    await press('Undo')
    await expectReported('<div>a</div>')
  }
  await press('Redo')
  await press('Increase level')
  await expectReported('<ol><ol><li>a</li></ol></ol>')
  await press('Decrease level')
  await expectReported('<ol><li>a</li></ol>')

  // The cursor must stay behind the last letter although a button in between is clicked: "tw",
  // then "o!" in the bulleted list, then "!" in the numbered one make "two!!".
  await load('')
  await text.click()
  await page.keyboard.type('tw')
  await press('Bulleted list')
  await page.keyboard.type('o!')
  await press('Numbered list')
  await page.keyboard.type('!')
  await expectReported('<ol><li>two!!</li></ol>')

  await load('<div>b</div>')
  await text.press('ControlOrMeta+a')
  await press('Link')
  // The refused address leaves the form open, so the same field can be filled again.
  await frame.getByLabel('Address').fill('javascript:alert(1)')
  await press('Set link')
  await expect(frame.getByRole('alert')).toBeVisible()
  await frame.getByLabel('Address').fill('https://example.org/')
  await press('Set link')
  await expectReported('<div><a href="https://example.org/">b</a></div>')
  await press('Link')
  await press('Unlink')
  await expectReported('<div>b</div>')
})

test('a value arrives as it is, typing keeps its cursor, and undo ends at what was loaded', async ({ page }) => {
  const { text, load, expectReported } = await openEditor(page)
  // Backticks, `${`, both quotes, backslashes and line separators would each end or change a
  // string literal if the value were put into a script unescaped. The next value is about size: 27
  // characters 4000 times, 108,000 in all.
  await load(['`$', '{x}` "a" \'b\' \\n \\\nnext\u2028line'].join(''))
  await load('<div>word <b>bold</b></div>'.repeat(4000))

  await load('<div>end</div>')
  await text.click()
  await text.press('Home')
  await page.keyboard.type('start-')
  await expectReported('<div>start-end</div>')
  await text.press('ControlOrMeta+z')
  // One redo below brings back all of "start-", so the typing is a single step. This second undo
  // has nothing left to take back and must not return to the long value that was loaded before.
  await text.press('ControlOrMeta+z')
  await expectReported('<div>end</div>')

  // Only the editor's own frame is heard.
  await page.evaluate(() => window.postMessage('forged', '*'))
  await text.press('ControlOrMeta+Shift+z')
  await expectReported('<div>start-end</div>')
})

test('of hostile HTML, loaded or pasted, only the text and its formats stay', async ({ page }) => {
  const { text, load, expectReported } = await openEditor(page)
  const fetched: string[] = []
  page.on('request', (request) => request.url().includes('hostile') && fetched.push(request.url()))
  const attack = "ReactNativeWebView.postMessage('forged')"
  const hostile = `<img src="http://hostile.test/x" onerror="${attack}"><a href=" javascript:${attack}">a</a><b onclick="${attack}">b</b><script>${attack}</script>`

  await load(hostile, 'a<b>b</b>')
  expect(await text.innerHTML()).toBe('a<b>b</b>')

  await load('')
  await text.click()
  // A paste event made by a script inserts nothing by itself, so the text that appears was put
  // there by the editor's own handler. It doesn't bubble either, and is therefore dispatched on
  // the text box itself.
  await text.evaluate((editor, html) => {
    const clipboardData = new DataTransfer()
    clipboardData.setData('text/html', html)
    editor.dispatchEvent(new ClipboardEvent('paste', { clipboardData, cancelable: true }))
  }, hostile)
  await expectReported('a<b>b</b>')
  // The report could be free of the attributes while the frame still held them, so the live
  // elements are compared too.
  expect(await text.innerHTML()).toBe('a<b>b</b>')
  expect(fetched).toEqual([])
})
