// What a church shows on its own web host.
import { type Answer, html } from '../frame/answers.ts'
import type { Area } from '../frame/area.ts'
import type { Ask } from '../frame/ask.ts'
import { escapeHtml } from '../frame/html_text.ts'
import type { StoredRecord } from '../frame/record_store.ts'

/** The church on whose host the request came in. */
export const hostedChurch = ({ store, place }: Pick<Ask, 'store' | 'place'>): StoredRecord | undefined =>
  store.all('Organization').find(({ attributes }) => attributes['subdomain'] === place.subdomain)

/** Whom the web session belongs to; guests and strangers have no person. */
export function visitor({ headers, world }: Ask): StoredRecord | undefined {
  // The name counts only at the start of the header or after "; ", so a cookie whose name merely
  // ends in kirkway_session isn't taken. The value runs up to the next semicolon.
  const text = /(?:^|; )kirkway_session=([^;]+)/.exec(headers['cookie'] ?? '')?.[1]
  // The check gives a string when there is no usable token, so a missing cookie is put in the same
  // form and both end as no visitor.
  const token = text ? world.tokens.check(text) : 'expired'
  return typeof token === 'string' ? undefined : world.store.find('Person', token.person)
}

/** `head` and `body` are HTML. */
export function churchPage(church: StoredRecord, page: { title: string; head?: string; body?: string }, status = 200) {
  // Title and church name are escaped below, but head and body go in as they are, so callers must
  // escape what they put into them.
  const { title, head = '', body = '' } = page
  return html(
    `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8" />
<meta name="viewport" content="width=device-width, initial-scale=1" />
<title>${escapeHtml(title)} - ${escapeHtml(church.attributes['name'])}</title>
${head}
<style>body { font: 17px/1.5 system-ui, sans-serif; margin: 24px auto; padding: 0 20px; max-width: 640px }</style>
</head>
<body>
<h1>${escapeHtml(title)}</h1>
${body}
</body>
</html>`,
    status,
  )
}

/**
 * Turns "/about-us/our_team" into "About us our team". The path "/" leaves nothing after trimming
 * and becomes "Welcome".
 */
const pathTitle = (path: string): string => {
  const words = path.replace(/[-_/]+/g, ' ').trim()
  return words ? words.charAt(0).toUpperCase() + words.slice(1) : 'Welcome'
}

/**
 * Without a person the greeting is empty, and the page still comes with status 200; only an
 * unknown host gets 404.
 */
function anyPage(ask: Ask): Answer {
  const church = hostedChurch(ask)
  if (!church) return html('<h1>There is no such church</h1>', 404)
  const person = visitor(ask)
  const greeting = person ? `You are signed in as ${escapeHtml(person.attributes['first_name'])}.` : ''
  return churchPage(church, { title: pathTitle(ask.url.pathname), body: `<p>${greeting}</p>` })
}

export const churchPages: Area = {
  routes: (on) => {
    // Takes whatever path is asked for on a church's host and makes the title from it.
    on.get('/*', anyPage, { host: 'church' })
  },
}
