/*
 * Builds one HTML text with many kinds of tags, for trying out how such content is displayed. Its
 * pictures are drawn as SVG inside their addresses, apart from one broken and one without any.
 */
import { webSiteOrigin } from '@/core-services/app-state/settings'

/**
 * Encoding is needed because a bare # in the colour would start a fragment, and the quotes would
 * end the src attribute. The path goes right, down, back to x = 0 and closes: 100 by 50 gives "M0
 * 0h100v50H0z".
 */
const picture = (width: number, height: number, fill: string) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><path fill="${fill}" d="M0 0h${width}v${height}H0z"/></svg>`,
  )}`

/**
 * Put together once, when the module loads, so webSiteOrigin() is read at that moment. The list
 * has eleven steps, which takes its numbers to two digits.
 */
export const everyTag = `
<h1>Heading 1</h1><h2>Heading 2</h2><h3>Heading 3</h3>
<p>A paragraph with <strong>strong</strong>, <em>emphasised</em> and <del>deleted</del> words, "quotes", it's -- so they say -- fine...</p>
<p style="text-align: center; color: #c00; text-decoration: underline">Centred and red, never underlined.</p>
<div>A block with text alone</div>
<div><p>A block with a paragraph</p></div>
<ol>${Array.from({ length: 11 }, (_, index) => `<li>Step ${index + 1}</li>`).join('')}</ol>
<blockquote>A quote without paragraphs</blockquote>
<hr>
<pre><code>const greeting = "it's code"</code></pre>
<p>Large, small, broken, and without an address:</p>
<img src="${picture(2000, 1000, '#8fc1e3')}" alt="Large">
<p></p>
<img src="${picture(100, 50, '#f7d774')}" alt="Small">
<img src="data:image/png,no-picture" alt="Broken">
<img>
<a href="/giving"><img src="${picture(200, 60, '#c77')}" alt="Give"></a>
<ul><li><img src="${picture(2000, 500, '#7a9')}" alt="In a list"></li></ul>
<action-text-attachment><p>An attachment's own words</p></action-text-attachment>
<iframe src="${webSiteOrigin()}/status" width="560" height="315" title="A video"></iframe>
<iframe src="javascript:alert(document.domain)"></iframe>
<p>The end. <a href="javascript:alert(1)">A script, which must not run</a></p>`
