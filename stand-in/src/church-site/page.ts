import { type Answer, html } from '../frame/answers.ts'
import { escapeHtml } from '../frame/html_text.ts'
import type { StoredRecord } from '../frame/record_store.ts'
import { linkToFrame } from './frame_link.ts'

/** What the app asks of the pages that it shows, and how they tell it that they are ready. */
function followTheApp(saysWhenReady: boolean): void {
  Object.assign(window, {
    setForceTheme: (theme: string) => {
      document.documentElement.dataset['theme'] = theme
    },
    setIsFocused: (isFocused: boolean) => {
      document.documentElement.dataset['focused'] = String(isFocused)
    },
  })
  if (!saysWhenReady) return
  const { ReactNativeWebView } = window as { ReactNativeWebView?: { postMessage: (text: string) => void } }
  window.addEventListener('load', () => ReactNativeWebView?.postMessage(JSON.stringify({ type: 'loaded' })))
}

const style = `
:root { color-scheme: light; --text: #1f1f1f; --surface: #fff; --line: #e0e0e0 }
:root[data-theme^="dark"] { color-scheme: dark; --text: #fafafa; --surface: #121212; --line: #3d3d3d }
body { font: 17px/1.5 system-ui, sans-serif; margin: 0 auto; padding: 0 20px 40px; max-width: 640px;
  color: var(--text); background: var(--surface) }
:root { background: var(--surface) }
a { color: var(--color-brand-light, #27998f) }
button { font: inherit; padding: 10px 20px; margin: 4px 0; border: 0; border-radius: 22px; color: #fff;
  background: linear-gradient(90deg, var(--color-brand-gradient-start, #46a5f5), var(--color-brand-gradient-end, #66bb6a)) }
input, textarea { display: block; box-sizing: border-box; width: 100%; font: inherit; margin: 4px 0 16px; padding: 10px;
  color: inherit; background: transparent; border: 1px solid var(--line); border-radius: 8px }
li { margin: 12px 0 }
.banner { margin: 0 -20px; padding: 16px 20px; border-bottom: 1px solid var(--line); font-weight: 600 }
[data-kwa-platform] .banner { display: none }`

interface Page {
  title: string
  /** These two are HTML. */
  head?: string
  body?: string
  saysWhenReady?: boolean | undefined
}

/** A page of a church's web site. Inside the app its banner is hidden: the app has a header of its own. */
export function churchPage(
  church: StoredRecord | undefined,
  { title, head = '', body = '', saysWhenReady = true }: Page,
  status = 200,
): Answer {
  const name = escapeHtml(church?.attributes['name'] ?? 'Kirkway')
  return html(
    `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8" />
<meta name="viewport" content="width=device-width, initial-scale=1" />
<title>${escapeHtml(title)} - ${name}</title>
<script>(${linkToFrame})(${status});(${followTheApp})(${saysWhenReady})</script>
<style>${style}</style>
${head}
</head>
<body>
<div class="banner">${name}</div>
<h1>${escapeHtml(title)}</h1>
${body}
</body>
</html>`,
    status,
  )
}
