import { type Answer, html } from '../frame/answers.ts'
import { escapeHtml } from '../frame/html_text.ts'
import type { StoredRecord } from '../frame/record_store.ts'
import { linkToFrame } from './frame_link.ts'
import { footer, masthead, picture } from './parts.ts'
import { style } from './style.ts'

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

interface Page {
  title: string
  /** The address of a picture above the title. */
  cover?: unknown
  /** These two are HTML. */
  head?: string
  body?: string
  saysWhenReady?: boolean | undefined
}

/** A page of a church's web site. Inside the app its masthead is hidden: the app has a header of its own. */
export function churchPage(
  church: StoredRecord | undefined,
  { title, cover, head = '', body = '', saysWhenReady = true }: Page,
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
${masthead(name)}
<main>
${picture(cover, 'cover')}
<h1>${escapeHtml(title)}</h1>
${body}
</main>
${church ? footer(church) : ''}
</body>
</html>`,
    status,
  )
}
