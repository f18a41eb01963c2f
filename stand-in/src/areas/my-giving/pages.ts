// The church's web pages for My Giving and their files, for the signed-in visitor only.
import { churchPage } from '../../church-site/page.ts'
import { attachment, pdf } from '../../documents/pdf.ts'
import type { Answer } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { escapeHtml } from '../../frame/html_text.ts'
import type { StoredRecord } from '../../frame/record_store.ts'
import { hostedChurch, visitor } from '../published-pages/church_pages.ts'
import { donationsOf, statementsOf } from './records.ts'

/**
 * Wraps the pages and downloads so that their functions receive a person who is already known to
 * belong to this church.
 */
const forVisitor = (answer: (ask: Ask, person: StoredRecord) => Answer) => (ask: Ask) => {
  const church = hostedChurch(ask)
  const person = visitor(ask)
  // Somebody signed in to another church gets the same login page, with status 401, as somebody
  // not signed in.
  return person && person.church === church?.id
    ? answer(ask, person)
    : churchPage(church, { title: 'Please log in' }, 401)
}

/** Day, amount and funds of each gift that was received. */
const giftLines = (ask: Ask, person: StoredRecord): string[][] =>
  donationsOf(ask, person)
    .filter(({ attributes }) => attributes['received_at'] && !attributes['failed_at'] && !attributes['refunded'])
    .map((gift) => {
      // One gift can be split over several funds, so its amount is the sum of its shares.
      const shares = ask.store.related(gift, 'designations')
      // The sum stays in cents until the end: 1050 and 2500 make 3550, shown as "35.50". A gift
      // without shares gives "0.00".
      const cents = shares.reduce((sum, { attributes }) => sum + Number(attributes['amount_cents']), 0)
      const funds = shares
        .flatMap((share) => ask.store.related(share, 'fund'))
        .map(({ attributes }) => attributes['name'])
      // The first ten characters of an ISO time are its day, the form in which `statementFile`
      // compares it with a statement's dates.
      return [String(gift.attributes['received_at']).slice(0, 10), (cents / 100).toFixed(2), funds.join(' and ')]
    })

/**
 * Items are taken as finished markup, so callers escape their text first, as `link` does with its
 * label and `donations` with its lines.
 */
const list = (items: string[]) => `<ul>${items.map((item) => `<li>${item}</li>`).join('\n')}</ul>`
const link = (address: string, text: string) => `<a href="${address}">${escapeHtml(text)}</a>`

/**
 * The same for everybody. It mixes paths served by `pages`, other paths on this host, full
 * addresses elsewhere, a scheme for another app, and a button that opens a new window.
 */
const overview = () => `${list([
  link('/giving/profile/donations', 'All donations'),
  link('/giving/profile/planned', 'Pledges and recurring donations'),
  link('/giving/profile/statements', 'Your statements'),
  link('/giving/profile/notifications', 'Receipts'),
  link('/giving/profile/text-to-give', 'Give by text'),
  link('/me/profile/payment-methods', 'Saved payment methods'),
  link('https://accounts.example/me/profile/payment-methods', 'Payment methods in your account'),
  link('/giving?bypass_visit=true', 'Show the help'),
  link('/groups', 'Small groups'),
  link('https://charities.example/register', 'Our registration'),
  link('unknown-app://open', 'Open in another app'),
])}
<button onclick="window.open('/giving/bank_sign_in')">Sign in at your bank</button>`

/**
 * The download link comes first, then the gifts, newest first. Fund names are stored text, so each
 * joined line is escaped as a whole.
 */
const donations = (ask: Ask, person: StoredRecord) =>
  list([
    link('/giving/history/download', 'Export history'),
    ...giftLines(ask, person).map((line) => escapeHtml(line.join(' · '))),
  ])

/** Pages write the address of a file with and without their host. */
const statements = (ask: Ask, person: StoredRecord) =>
  list(
    statementsOf(ask, person).map(({ id, attributes }) => {
      const path = `/giving/statements/${id}/download`
      return `${link(path, String(attributes['name']))} (${link(ask.origin + path, 'PDF')})`
    }),
  )

/**
 * Each row becomes a route under `/giving/profile`, and the empty path is that address itself.
 * Bodies are functions, so those that read records do so at each request.
 */
const pages: [subPath: string, title: string, body: (ask: Ask, person: StoredRecord) => string][] = [
  ['', 'Your giving', overview],
  ['/donations', 'Your donations', donations],
  ['/planned', 'Your plans', () => '<p>You have no pledges or recurring donations.</p>'],
  ['/notifications', 'Your receipts', () => '<p>We send a receipt for each donation.</p>'],
  ['/statements', 'Your statements', statements],
  ['/text-to-give', 'Give by text', () => '<p>Send any amount to 555-0100.</p>'],
]

function statementFile(ask: Ask, person: StoredRecord): Answer {
  // Searches just the visitor's own statements, so the id of somebody else's leads to the same 404
  // as an unknown one.
  const statement = statementsOf(ask, person).find(({ id }) => id === ask.params['id'])
  if (!statement) return churchPage(hostedChurch(ask), { title: 'There is no such statement' }, 404)
  const { name, starts_on, ends_on } = statement.attributes
  // Days written year first compare correctly as text, and both ends belong to the period: a gift
  // on the last day is included. Gifts of the joint giver are in the lines too.
  const gifts = giftLines(ask, person).filter(([day = '']) => day >= String(starts_on) && day <= String(ends_on))
  // An empty period still gives the document one line of text.
  const lines = gifts.length > 0 ? gifts.map((line) => line.join('   ')) : ['No donations in this period.']
  return attachment(`${name}.pdf`, 'application/pdf', pdf({ title: String(name), lines }))
}

function historyFile(ask: Ask, person: StoredRecord): Answer {
  // `giftLines` joins funds with " and ", so a gift to two funds still fills a single column
  // beside its date and amount.
  const table = [['Date', 'Amount', 'Funds'], ...giftLines(ask, person)].map((line) => line.join(',')).join('\n')
  // `Buffer.from` encodes text as UTF-8 by default, which matches the charset announced.
  return attachment('donation-history.csv', 'text/csv; charset=utf-8', Buffer.from(table))
}

export const myGivingPages = {
  routes: (on) => {
    // `as const` keeps "church" as a literal type; otherwise it would widen to string.
    const host = { host: 'church' } as const
    for (const [subPath, title, body] of pages) {
      const page = (ask: Ask, person: StoredRecord) => churchPage(hostedChurch(ask), { title, body: body(ask, person) })
      on.get(`/giving/profile${subPath}`, forVisitor(page), host)
    }
    on.get('/giving/statements/:id/download', forVisitor(statementFile), host)
    on.get('/giving/history/download', forVisitor(historyFile), host)
  },
} satisfies Area
