import { asHtml, withoutTags } from './plain_text'
import { readableText } from './readable_text'

const linked = (address: string) => `<a href="${address}">${address}</a>`

test.each([
  ['Bring:\n- chairs\n- snacks <3', 'Bring:<br>- chairs<br>- snacks &lt;3'],
  ['Tell Gus <gus@grace.example>\nor Ann', 'Tell Gus &lt;gus@grace.example><br>or Ann'],
  ['<p>Bring\nchairs</p>', '<p>Bring\nchairs</p>'],
  ['One<br/>two', 'One<br/>two'],
  ['Q&A, &copy of it &amp; more', 'Q&amp;A, &amp;copy of it &amp; more'],
  ['Songs (https://a.example/b_(c)).', `Songs (${linked('https://a.example/b_(c)')}).`],
  ['https://a.example/?b=1&copy=2, or', `${linked('https://a.example/?b=1&amp;copy=2')}, or`],
])('%j is shown as %j', (text, html) => expect(asHtml(text)).toBe(html))

test.each([
  ['<p>Bring a friend, and <b>something</b>.</p>', 'Bring a friend, and something.'],
  [
    '<div>One<br>two<br><br>three &amp; &lt;four&gt;</div>\n<div><p>Five&nbsp;six</p></div>',
    'One\ntwo\n\nthree & <four>\n\nFive six',
  ],
  [
    '<p>Bring</p><ul><li><p>chairs</p></li><li>tables<ol><li>long</li><li>round</li></ol></li></ul>',
    'Bring\n\n- chairs\n- tables\n1. long\n2. round',
  ],
  [
    '<a href="https://a.example/b">Sign up</a>, <a href="https://a.example/">https://a.example</a>, <a href="mailto:ann@a.example">Ann</a>',
    'Sign up (https://a.example/b), https://a.example, Ann (ann@a.example)',
  ],
  ['<img src="https://a.example/b.png"><style>p { }</style><!-- c -->', ''],
  ['Tom &amp; Ann <3\n\n\nNuts', 'Tom & Ann <3\n\n\nNuts'],
])('%j reads %j', (written, text) => expect(readableText(written)).toBe(text))

test.each([
  'Tom & Ann <3\n\nQ&A',
  'The <b> of <script> and </p>',
  '&amp; is &lt;, &#39;',
  'https://a.example/?b=1&amp;c',
  '<!-- no -->',
])('%j reads as it was typed', (typed) => expect(readableText(withoutTags(typed))).toBe(typed))
