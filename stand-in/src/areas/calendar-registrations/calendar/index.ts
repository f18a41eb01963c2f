// What is on at a church, and which dates people have bookmarked.
import { churchAddress } from '../../../church-site/site_address.ts'
import { Refusal, svg } from '../../../frame/answers.ts'
import type { Area } from '../../../frame/area.ts'
import type { Ask } from '../../../frame/ask.ts'
import { type Attributes, refersTo, type StoredRecord } from '../../../frame/record_store.ts'
import type { View } from '../../../frame/record_types.ts'
import { scene } from '../../../pictures/pictures.ts'
import { ann } from '../../../samples/sample_people.ts'
import { addBusySignups } from '../registrations/samples.ts'
import { addBookmark, datesOf, isBookmarked, removeBookmark } from './events.ts'
import { requestForm, sentRequest } from './request_form.ts'
import { addBusyCalendar, addSampleCalendars } from './samples.ts'
import { atCampus, isAhead, zoneOfChurch } from './shared_rules.ts'

/**
 * Computes what an event shows beyond its stored fields. The same path is given bare and passed to
 * churchAddress for the public one. The bookmark answer depends on who asks, so the result for one
 * view does not hold for another person.
 */
function eventAttributes(date: StoredRecord, view: View): Attributes {
  const show_page_path = `/calendar/event/${date.id}`
  return {
    show_page_path,
    public_url: churchAddress(date, show_page_path, view),
    visible_starts_at: date.attributes['starts_at'],
    bookmarked: isBookmarked(view, view.asker, date),
  }
}

/**
 * The start in milliseconds, so that the list below sorts by instant and not by text. A missing
 * start turns into the text "undefined" and parses to NaN, which a sort takes as equal.
 */
const startOf = ({ attributes }: StoredRecord) => Date.parse(String(attributes['starts_at']))

/**
 * Builds the handler for both routes; only the change made to each date differs, so adding and
 * removing must keep the same parameters.
 */
const changeBookmarks = (change: typeof removeBookmark) => (ask: Ask) => {
  const date = ask.find('CalendarEvent')
  const { target } = ask.input.attributes
  // Refused before the loop, so a wrong target leaves the bookmarks as they were.
  if (target !== 'current' && target !== 'all') throw new Refusal(422, 'is neither "current" nor "all"', 'target')
  // With "all" the change is made for what datesOf finds for this date, with "current" for this
  // date alone.
  for (const one of target === 'all' ? datesOf(ask, date) : [date]) change(ask, ask.person, one)
  return undefined
}

export const calendar: Area = {
  samples: addSampleCalendars,
  scenarios: {
    'busy-calendar': {
      about: 'Grace Church has 1,500 dates ahead, 90 tags and 300 signup events.',
      signedIn: [ann.atGrace],
      adds(world) {
        addBusyCalendar(world)
        addBusySignups(world)
      },
    },
  },
  types: {
    CalendarOrganization: zoneOfChurch,
    CalendarConfiguration: { called: 'KirkwayConfiguration' },
    CalendarLocation: { called: 'Location' },
    CalendarEventTime: { called: 'EventTime' },
    CalendarEvent: {
      called: 'Event',
      self: '/calendar/v2/events/:id',
      links: { bookmark: '/calendar/v2/events/:id/bookmark', unbookmark: '/calendar/v2/events/:id/unbookmark' },
      secret: ['first_date', 'previous_ends_at'],
      attributes: eventAttributes,
      where: {
        campus: atCampus('campus_tags'),
        category: ({ relationships }, id) => refersTo(relationships['category_tags'], id),
      },
      filters: {
        upcoming: ({ attributes }, view) => isAhead(attributes['ends_at'], view),
        // Picks the next date of a series: it has not ended, but the one before it has. With
        // weekly dates on Sundays and a Wednesday as now, the coming Sunday passes and the one
        // after it fails, because its previous_ends_at is still ahead. Without a readable
        // previous_ends_at a date passes as soon as its own end is ahead.
        first_occurrence: ({ attributes }, view) =>
          isAhead(attributes['ends_at'], view) && !isAhead(attributes['previous_ends_at'], view),
      },
    },
  },
  routes: (on) => {
    // A copy of the church under another type, so that the rules of CalendarOrganization apply
    // while the church's own record keeps its type.
    on.get('/calendar/v2', (ask) => ask.show({ ...ask.church, type: 'CalendarOrganization' }))
    on.get('/calendar/v2/campus_tags', (ask) => ask.list('CampusTag'))
    on.get('/calendar/v2/category_tags', (ask) => ask.list('CategoryTag'))
    // Looked up by the church's id, so a configuration has to be stored under that same id.
    on.get('/calendar/v2/kirkway_configuration', (ask) => ask.show(ask.find('CalendarConfiguration', ask.church.id)))
    on.get('/calendar/v2/events', (ask) => ask.list(ask.all('CalendarEvent').sort((a, b) => startOf(a) - startOf(b))))
    on.get('/calendar/v2/events/:id', (ask) => ask.show(ask.find('CalendarEvent')))
    on.post('/calendar/v2/events/:id/bookmark', changeBookmarks(addBookmark))
    on.post('/calendar/v2/events/:id/unbookmark', changeBookmarks(removeBookmark))
    on.get('/calendar/forms/:id', requestForm, { host: 'church' })
    on.post('/calendar/forms/:id', sentRequest, { host: 'church' })
    on.get('/images/backgrounds/:name', (ask) => svg(scene(ask.params['name'] ?? '', 800)), { host: 'any' })
  },
}
