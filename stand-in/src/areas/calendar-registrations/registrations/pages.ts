// The pages of the church's web site on which people register, and see what they have registered for.
import { churchPage } from '../../../church-site/page.ts'
import { type Answer, redirect } from '../../../frame/answers.ts'
import type { Ask } from '../../../frame/ask.ts'
import { escapeHtml } from '../../../frame/html_text.ts'
import type { StoredRecord } from '../../../frame/record_store.ts'
import { hostedChurch, visitor } from '../../published-pages/church_pages.ts'
import { addRegistration, registrationsOf } from './signups.ts'

/**
 * What a page may come to: a title and body still to be framed, a finished answer such as a
 * redirect, or undefined for a page that does not exist.
 */
type Content = { title: string; body: string } | Answer | undefined

/**
 * Wraps a page in what they all need: the church, a signed-in visitor, and the 401 and 404
 * answers. The content function runs only once there is a person, so it need not check for one.
 */
const personalPage =
  (content: (ask: Ask, person: StoredRecord) => Content) =>
  (ask: Ask): Answer => {
    const church = hostedChurch(ask)
    const person = visitor(ask)
    if (!person) return churchPage(church, { title: 'Please log in' }, 401)
    const page = content(ask, person)
    if (!page) return churchPage(church, { title: 'There is no such page' }, 404)
    // The two kinds are told apart by the key "title" alone, so a finished answer must not have
    // one.
    return 'title' in page ? churchPage(church, page) : page
  }

/**
 * Already escaped, so it goes into markup as it is; escaping it again would show the entities.
 */
const nameOf = ({ attributes }: StoredRecord) => escapeHtml(attributes['name'])

/**
 * An event of another church than the person's is treated like an unknown id, and both end as a
 * 404.
 */
function eventOf({ store, params }: Ask, { church }: StoredRecord): StoredRecord | undefined {
  const event = store.find('RegistrationEvent', params['id'] ?? '')
  return event?.church === church ? event : undefined
}

export const profilePage = personalPage((ask, person) => {
  const items = registrationsOf(ask, person).map(({ registration: { id }, event }) => {
    const path = `/registrations/registrations/${id}`
    return `<li><a href="${path}?x=1#y">${nameOf(event)}</a> (<a href="${path}?bypass_visit=true">print</a>)</li>`
  })
  return {
    title: 'My registrations',
    body: `<ul class="rows">${items.join('\n')}</ul><p><a href="/registrations">Find more events</a></p>`,
  }
})

/**
 * Searches only the visitor's own registrations, so the id of someone else's gives a 404 too.
 */
export const registrationPage = personalPage((ask, person) => {
  const held = registrationsOf(ask, person).find(({ registration }) => registration.id === ask.params['id'])
  return held && { title: 'You are registered', body: `<p>We look forward to seeing you at ${nameOf(held.event)}.</p>` }
})

export const reservationForm = personalPage((ask, person) => {
  const event = eventOf(ask, person)
  if (!event) return undefined
  return {
    title: 'Register',
    body: `<p>${escapeHtml(person.attributes['first_name'])}, for ${nameOf(event)}.</p>
<p><a href="/people/forms/7?x=1">Tell us what you need</a></p>
<form method="post"><p><label>Anything we should know? <input name="note"></label></p><button>Complete registration</button></form>`,
  }
})

/**
 * Stores the registration first, as the redirect needs its id. The page it leads to finds it
 * because it was stored for this same person.
 */
export const register = personalPage((ask, person) => {
  const event = eventOf(ask, person)
  return event && redirect(`/registrations/registrations/${addRegistration(ask, person, event).id}`)
})
