/** @jest-environment jsdom */
import { turbolinks } from './index.ts'

test('formats the marked elements of a page at every load, as text', () => {
  // The square brackets make the separator literal text, so the markup in it reaches the result
  // unchanged.
  const options = { year: true, yearSeparator: '[ <img src=x> ]' }
  document.body.innerHTML = `
    <time data-kirkway-datetime-fmt="date" data-kirkway-datetime-fmt-args='["2024-03-03", "2024-03-05"]'></time>
    <time data-kirkway-datetime-fmt="date" data-kirkway-datetime-fmt-args='["2024-03-03", ${JSON.stringify(options)}]'></time>
    <time data-kirkway-datetime-fmt="constructor"><b>kept</b></time>`
  const contents = () => Array.from(document.querySelectorAll('time'), (element) => element.innerHTML)

  const stop = turbolinks.start()
  document.dispatchEvent(new Event('turbolinks:load'))
  // The escaped "&lt;" shows that the result was set as text. "constructor" names no formatter, so
  // that element keeps its content.
  expect(contents()).toEqual(['March 3–5', 'March 3 &lt;img src=x&gt; 2024', '<b>kept</b>'])

  stop()
  document.body.innerHTML = '<time data-kirkway-datetime-fmt="date">kept</time>'
  document.dispatchEvent(new Event('turbolinks:load'))
  // With the listener removed, the same event leaves the new element alone.
  expect(contents()).toEqual(['kept'])
})
