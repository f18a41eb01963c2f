// The personal home: the schedule feed, and what tells whether there are sermon notes.
import { jsonApi } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import type { Attributes } from '../../frame/record_store.ts'
import { cast } from '../../samples/cast.ts'
import { grace } from '../../samples/sample_churches.ts'
import { calendar } from '../calendar-registrations/calendar/index.ts'
import { pendingOf } from './pending.ts'
import { addFullSchedule, addHomeSamples, annsFurtherLogins, startOnMe } from './samples.ts'
import { upcomingOf } from './upcoming.ts'

/**
 * The person's id doubles as the record's id, and the record is made for the answer without being
 * stored.
 */
const ownRecord = ({ person }: Ask, type: string, attributes: Attributes) =>
  jsonApi({ data: { type, id: person.id, attributes } })

/**
 * Answers from the request alone and stores nothing, so the links depend on the `ical_enabled`
 * sent this time.
 */
function subscribe(ask: Ask) {
  const ical_url = `webcal://${ask.url.host}/publishing/v2/people/${ask.person.id}/schedule.ics`
  const google = `https://calendar.example/subscribe?cid=${encodeURIComponent(ical_url)}`
  // A request that leaves the choice out counts as false and gets null in place of the links.
  const { ical_enabled = false } = ask.input.attributes
  return ownRecord(ask, 'MyKirkwayFeed', {
    ical_enabled,
    subscription_links: ical_enabled ? { google, ical_url } : null,
  })
}

/**
 * `addHomeSamples` looks up a calendar event by its id, so the calendar's samples must be in the
 * store first; that is why `calendar` stands under `after`.
 */
export const home = {
  routes: (on) => {
    on.get('/publishing/v2/me/my_kirkway', (ask) =>
      ownRecord(ask, 'MyKirkway', {
        upcoming: upcomingOf(ask.world, ask.person),
        pending: pendingOf(ask.world, ask.person),
      }),
    )
    on.patch('/publishing/v2/me/my_kirkway_feed', subscribe)
    on.get('/publishing/v2/notes', (ask) => ask.list(ask.store.owned('Note', 'person', ask.person)))
    on.get('/publishing/v2/channels', (ask) => ask.list('Channel'))
  },
  samples: addHomeSamples,
  after: [calendar],
  scenarios: {
    'starts-on-me': {
      about: 'Somebody looks around in Grace Church, whose start page is the personal home.',
      guestOf: grace,
      adds: startOnMe,
    },
    'full-schedule': {
      about: 'Ann has something on each of 400 days, some 30 requests, 100 groups and 8 churches.',
      signedIn: [cast.ann, ...annsFurtherLogins],
      adds: addFullSchedule,
    },
  },
} satisfies Area
