// The app at a phone's size, for whoever opens it on a laptop: /phone, /phone?android.
import { html } from '../frame/answers.ts'
import type { Area } from '../frame/area.ts'
import type { Ask } from '../frame/ask.ts'
import { escapeHtml } from '../frame/html_text.ts'

/** Runs in the page, as text. */
function operateThePhone(): void {
  const frame = document.querySelector('iframe')
  const app = () => frame?.contentWindow as (Window & { kirkwayTest?: { pressBack: () => void } }) | null
  // A phone's scroll bars take no room.
  frame?.addEventListener('load', () =>
    frame.contentDocument?.head.insertAdjacentHTML('beforeend', '<style>* { scrollbar-width: none }</style>'),
  )
  document.querySelector('button')?.addEventListener('click', () => app()?.kirkwayTest?.pressBack())
  // For whoever types into the console, which speaks to this page.
  Object.defineProperty(window, 'kirkwayTest', { get: () => app()?.kirkwayTest })
  // A reload is to start the app again, not to sign in again.
  history.replaceState(null, '', document.querySelector('[aria-current]')?.getAttribute('href'))
}

const style = `
:root { color-scheme: light dark; font: 15px/1.5 system-ui, sans-serif; color: light-dark(#26232b, #ece9f1);
  background: light-dark(#ece9f1, #2b2831) }
body { display: flex; justify-content: center; align-items: center; gap: 48px; height: 100dvh; margin: 0 }
aside { width: 250px }
h1 { margin: 0 0 16px; font-size: 32px }
nav { display: flex; padding: 3px; border-radius: 22px; background: #8883 }
nav a { flex: 1; padding: 8px; border-radius: 19px; color: inherit; text-align: center; text-decoration: none }
nav [aria-current] { font-weight: 600; background: light-dark(#fff, #121212) }
main { display: flex; flex-direction: column; flex: none; width: 390px; height: min(844px, 100dvh - 56px);
  padding: 18px 10px; border-radius: 34px; background: #0c0c0e; box-shadow: 0 16px 48px #0005 }
iframe { flex: 1; min-height: 0; width: 100%; border: 0; border-radius: 16px }
button { height: 36px; margin-bottom: -12px; border: 0; background: none; cursor: pointer }
button::before { content: ''; display: block; width: 14px; height: 16px; margin: auto; background: #ddd;
  clip-path: polygon(0 50%, 100% 0, 100% 100%) }
@media (max-width: 760px) { aside { display: none } }
@media (max-width: 440px) { main { width: 100%; height: 100dvh; padding: 0; border-radius: 0 } iframe { border-radius: 0 }
  button { margin: 0 } }`

function page({ url }: Ask) {
  const forApp = new URLSearchParams(url.search)
  const phone = forApp.has('android') ? 'Android' : 'iPhone'
  forApp.delete('android')
  const choice = (name: string, address: string) =>
    `<a href="${address}"${name === phone ? ' aria-current="page"' : ''}>${name}</a>`
  return html(`<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8" />
<meta name="viewport" content="width=device-width, initial-scale=1" />
<title>Kirkway on an ${phone === 'Android' ? 'Android phone' : phone}</title>
<style>${style}</style>
</head>
<body>
<aside>
<h1>Kirkway</h1>
<nav>${choice('iPhone', '/phone')}${choice('Android', '/phone?android')}</nav>
<p>Click to tap, and turn the wheel to scroll. Light and dark follow your system.</p>
<p>The churches and their people are made up. Sign-in codes appear in the terminal.</p>
</aside>
<main>
<iframe title="Kirkway" data-phone="${phone}" src="/?${escapeHtml(forApp)}" allowfullscreen></iframe>
${phone === 'Android' ? '<button aria-label="Android’s back button"></button>' : ''}
</main>
<script>(${operateThePhone})()</script>
</body>
</html>`)
}

export const phonePage: Area = { routes: (on) => on.get('/phone', page, { host: 'web' }) }
