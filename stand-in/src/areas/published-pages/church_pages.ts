// What a church shows on its own web host.
import { churchPage } from '../../church-site/page.ts'
import { cards, linkList } from '../../church-site/parts.ts'
import { type Answer, html } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { churchOrigin } from '../../frame/hosts.ts'
import { escapeHtml } from '../../frame/html_text.ts'
import type { StoredRecord } from '../../frame/record_store.ts'
import { scene } from '../../pictures/addresses.ts'

/** The church on whose host the request came in. */
export const hostedChurch = ({ store, place }: Pick<Ask, 'store' | 'place'>): StoredRecord | undefined =>
  store.all('Organization').find(({ attributes }) => attributes['subdomain'] === place.subdomain)

/** Whom the web session belongs to; guests and strangers have no person. */
export function visitor({ headers, world }: Ask): StoredRecord | undefined {
  const text = /(?:^|; )kirkway_session=([^;]+)/.exec(headers['cookie'] ?? '')?.[1]
  const token = text ? world.tokens.check(text) : 'expired'
  return typeof token === 'string' ? undefined : world.store.find('Person', token.person)
}

type PageContent = (ask: Ask, church: StoredRecord) => Answer

const pageOf =
  (content: PageContent) =>
  (ask: Ask): Answer => {
    const church = hostedChurch(ask)
    return church ? content(ask, church) : html('<h1>There is no such church</h1>', 404)
  }

const pathTitle = (path: string): string => {
  const words = path.replace(/[-_/]+/g, ' ').trim()
  return words ? words.charAt(0).toUpperCase() + words.slice(1) : 'Welcome'
}

function greeting(ask: Ask): string {
  const person = visitor(ask)
  return person ? `<p class="aside">You are signed in as ${escapeHtml(person.attributes['first_name'])}.</p>` : ''
}

/** Every kind of link that church pages have. */
const anyPage: PageContent = (ask, church) => {
  const neighbour = churchOrigin(ask.place.environment, 'riverside', ask.url.port)
  const nextSteps = cards([
    { address: '/groups', title: 'Small groups', text: 'Small enough to be missed in.', art: scene('porch') },
    { address: '/serve', title: 'Serve', text: 'An hour a month is plenty.', art: scene('kitchen') },
    { address: '/people/forms/987', title: 'Ask for prayer', text: 'Somebody reads every card.', art: scene('chapel') },
  ])
  const more = linkList([
    ['mailto:office@grace.example', 'Write to the office'],
    [`${neighbour}/groups`, 'Our neighbours at Riverside'],
    ['https://example.com/weather', 'Weather on Sunday'],
    ['unknown-app://open', 'Open in another app'],
    ['/app-messages', 'What this page can ask of the app'],
    ['#', 'Top of the page'],
  ])
  const title = pathTitle(ask.url.pathname)
  return churchPage(church, {
    title,
    cover: scene(title),
    body: `<p class="lead">We are glad that you are here. Come as you are: there is coffee before and after.</p>
${greeting(ask)}
<h2>Next steps</h2>
${nextSteps}
<h2>Good to know</h2>
${more}`,
  })
}

/** Pages tell the app more than which link was tapped. */
const appMessages: PageContent = (_ask, church) => {
  const bridge = (component: string, event: string, data: object, more = {}) => ({ component, event, data, ...more })
  const requests = {
    'Choose a song': bridge(
      'ActionSheetWeb',
      'selected',
      { options: ['Amazing Grace', 'Be Thou My Vision'] },
      { id: 7 },
    ),
    'Share this page': bridge(
      'ShareSheet',
      'share',
      { message: 'Come with me', url: 'https://example.com' },
      { id: 8 },
    ),
    'Change the header': bridge('NativeNavigationOptions', 'update', {
      title: 'Songs',
      right: { type: 'share', shareUrl: 'https://example.com/songs' },
      hideBottomDrawer: true,
    }),
  }
  const buttons = Object.entries(requests).map(
    ([label, request]) =>
      `<p><button onclick="KWWMessenger.send(${escapeHtml(JSON.stringify(request))})">${label}</button></p>`,
  )
  return churchPage(church, {
    title: 'App messages',
    body: `${buttons.join('\n')}
<p>The app's last answer: <output>none</output></p>
<p><button onclick="['hello', 'null', '[]', '{}'].forEach((text) => ReactNativeWebView.postMessage(text))">Talk nonsense</button></p>
<p><a href="/groups">Small groups</a></p>
<script>
addEventListener('kww-reply', ({ detail }) => { document.querySelector('output').value = JSON.stringify(detail) })
</script>`,
  })
}

const refusals: Record<string, string> = {
  401: 'Please log in',
  403: 'This is not open to you',
  404: 'There is no such page',
  500: 'Something went wrong',
}

const refusedPage: PageContent = (ask, church) => {
  const status = ask.params['status'] ?? ''
  const title = refusals[status]
  return title ? churchPage(church, { title }, Number(status)) : anyPage(ask, church)
}

const form: PageContent = (ask, church) =>
  churchPage(church, {
    title: 'Prayer request',
    body: `${greeting(ask)}
<form method="post">
<label>How can we pray for you? <textarea name="request" rows="4" required></textarea></label>
<button>Send</button>
</form>`,
  })

const submittedForm: PageContent = (ask, church) => {
  const request = new URLSearchParams(ask.body.toString()).get('request')
  if (!request?.trim()) return form(ask, church)
  return churchPage(church, { title: 'Thank you', body: `<p>We will pray about “${escapeHtml(request)}”.</p>` })
}

const verifiedForm: PageContent = (ask, church) =>
  churchPage(church, {
    title: 'Submission confirmed',
    body: `<p>Your code: ${escapeHtml(ask.url.searchParams.get('code') ?? 'none')}</p>`,
  })

export const churchPages: Area = {
  routes: (on) => {
    const site = { host: 'church' } as const
    on.get('/*', pageOf(anyPage), site)
    on.get('/app-messages', pageOf(appMessages), site)
    on.get('/refused/:status', pageOf(refusedPage), site)
    on.get('/people/forms/:id', pageOf(form), site)
    on.post('/people/forms/:id', pageOf(submittedForm), site)
    on.get('/people/forms/submissions/verify', pageOf(verifiedForm), site)
  },
}
