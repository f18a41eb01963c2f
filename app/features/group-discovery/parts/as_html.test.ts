import { asHtml } from './as_html'

test.each([
  ['Bring:\n- chairs\n- snacks <3', 'Bring:<br>- chairs<br>- snacks &lt;3'],
  ['Tell Gus <gus@grace.example>\nor Ann', 'Tell Gus &lt;gus@grace.example><br>or Ann'],
  ['<p>Bring\nchairs</p>', '<p>Bring\nchairs</p>'],
  ['One<br/>two', 'One<br/>two'],
])('%j', (text, html) => expect(asHtml(text)).toBe(html))
