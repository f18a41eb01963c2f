// When volunteers can't serve.
import { createHash } from 'node:crypto'
import { Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { churchZone } from '../../frame/church_time.ts'
import { refer, refersTo, type StoredRecord } from '../../frame/record_store.ts'
import { instantAt, wallClock } from '../../frame/wall_time.ts'
import { addSampleBlockouts } from '../../samples/sample_schedules.ts'
import { fullName, householdsOf, mailTo } from '../people/index.ts'
import { addBlockout, blockoutDatesOf, datesOfBlockout, type NewBlockout, noRepetition } from './blockout_records.ts'
import { peopleManagedBy } from './teams.ts'

/**
 * The holder decides, not the person: a blockout that was made for a household member is held by
 * that member and gives a 404 here.
 */
function ownBlockout(ask: Ask): StoredRecord {
  const blockout = ask.find('Blockout')
  if (!refersTo(blockout.relationships['holder'], ask.person.id)) throw new Refusal(404, 'This is not your blockout')
  return blockout
}

/**
 * Looks only among the dates of this blockout, so the id of a date from another one is refused.
 * The comparison is strict; an id sent as a number doesn't match.
 */
function dateOf(ask: Ask, blockout: StoredRecord, id: unknown): StoredRecord {
  const date = datesOfBlockout(ask, blockout).find((one) => one.id === id)
  if (!date) throw new Refusal(404, `The blockout has no date ${id}`)
  return date
}

/**
 * An id that belongs to nobody gets the same 403 as a person whom the asker doesn't manage.
 */
function managedMember(ask: Ask): StoredRecord {
  const member = peopleManagedBy(ask, ask.person).find(({ id }) => id === ask.params['id'])
  if (!member) throw new Refusal(403, "You don't manage this person's schedule")
  return member
}

/**
 * Date.parse gives NaN for a text it can't read, and every comparison with NaN is false. The
 * negated test therefore refuses unreadable times as well, which `start > end` would let through.
 * Equal times are accepted.
 */
function askedTimes({ input: { attributes } }: Ask): [start: number, end: number] {
  const [start, end] = [Date.parse(String(attributes['starts_at'])), Date.parse(String(attributes['ends_at']))]
  if (!(start <= end)) throw new Refusal(422, 'must be a time after the start', 'ends_at')
  return [start, end]
}

/** What one person creates alike for several is one group. */
function create(ask: Ask, person: StoredRecord) {
  // Called only for its refusal; the times go on as the text that was sent.
  askedTimes(ask)
  const given = ask.input.attributes as unknown as NewBlockout
  // Only the fields named here are taken over. An id, a person or a time zone in the request has
  // no effect, whatever the cast above suggests.
  const { starts_at, ends_at, reason = '', share = false, repeat_frequency = 'no_repeat' } = given
  const { repeat_interval = null, repeat_period = null, repeat_until = null } = given
  const values = { starts_at, ends_at, reason, share, repeat_frequency, repeat_interval, repeat_period, repeat_until }
  // The hash covers the asker and the values but not the person they are for. The same blockout
  // made for oneself and then for two members so gets one identifier three times. The defaults are
  // filled in before, so leaving out `share` and sending false give the same group.
  const group_identifier = createHash('sha1')
    .update(JSON.stringify([ask.person.id, values]))
    .digest('hex')
  return ask.show(addBlockout(ask.world, { ...values, person: person.id, group_identifier }), { status: 201 })
}

/** The date that was tapped, and for each blockout the dates that `apply_to` and `apply_to_group` take in. */
function affected(ask: Ask) {
  const { apply_to, apply_to_group, blockout_date_id } = ask.input.attributes
  // Checked before anything is looked up, because `isMeant` below would treat an unknown word like
  // 'future'.
  if (!['one', 'future', 'all'].includes(String(apply_to))) throw new Refusal(422, 'is not known', 'apply_to')
  const own = ownBlockout(ask)
  const tapped = dateOf(ask, own, blockout_date_id)
  // Falsy when the group wasn't asked for or the blockout has none. The filter below then lets no
  // copy through.
  const group = apply_to_group && own.attributes['group_identifier']
  const copies = peopleManagedBy(ask, ask.person)
    .flatMap((member) => ask.store.owned('Blockout', 'person', member))
    .filter(({ attributes }) => group && attributes['group_identifier'] === group)
  const from = String(tapped.attributes['starts_at_utc'])
  // Copies have dates with ids of their own, so they are matched by the start. The tapped date's
  // start picks the date at the same moment in each copy.
  const isMeant = ({ attributes: { starts_at_utc: start } }: StoredRecord) =>
    apply_to === 'all' || (apply_to === 'one' ? start === from : String(start) >= from)
  // `isWhole` says that no date is left over. Of five dates, 'future' from the third takes three
  // and isn't whole; from the first it takes all five and is. 'one' is whole for a blockout with a
  // single date.
  const changes = [own, ...copies].map((blockout) => {
    const all = datesOfBlockout(ask, blockout)
    const dates = all.filter(isMeant)
    return { blockout, dates, isWhole: dates.length === all.length }
  })
  // Without this, `update` would add a blockout without dates for a copy that has none in the
  // range.
  return { tapped, changes: changes.filter(({ dates }) => dates.length > 0) }
}

/** Dates that change without the others become a blockout of their own. */
function update(ask: Ask) {
  const { reason, share, apply_to } = ask.input.attributes
  const times = askedTimes(ask)
  // The lists of dates are settled here, before the loop starts to move dates from one blockout to
  // another.
  const { tapped, changes } = affected(ask)
  const zone = String(ownBlockout(ask).attributes['time_zone'])
  const startOf = ({ attributes }: StoredRecord) => wallClock(Date.parse(String(attributes['starts_at_utc'])), zone)
  // Both are distances from the tapped date's old start. If it ran from 09:00 to 12:00 and is to
  // run from 10:00 to 13:30, they are 1 and 4.5 hours. Added to the start of every date meant,
  // they give each the new length too.
  const [toStart = 0, toEnd = 0] = times.map((time) => wallClock(time, zone) - startOf(tapped))
  for (const { blockout, dates, isWhole } of changes) {
    // The copy leaves its id behind, so it can't be taken for the blockout it comes from.
    const { id: _, ...copy } = blockout
    const changed = isWhole ? blockout : ask.store.add(copy)
    const group = blockout.attributes['group_identifier']
    // The tapped date's id is the same for all copies, so the parts split off from them form a new
    // group together, apart from the old one. Only 'one' drops the repetition; 'future' keeps it,
    // as several dates may go along.
    const apart = { group_identifier: group && `${group}-${tapped.id}`, ...(apply_to === 'one' && noRepetition) }
    ask.store.change(changed, { attributes: { reason, share, ...(!isWhole && apart) } })
    for (const date of dates) {
      const start = startOf(date)
      // Moves the date to the split-off blockout. For a whole one the reference stays the same.
      ask.store.change(date, {
        attributes: { starts_at_utc: instantAt(start + toStart, zone), ends_at_utc: instantAt(start + toEnd, zone) },
        relationships: { blockout: refer(changed) },
      })
    }
  }
  return undefined
}

function remove(ask: Ask) {
  for (const { blockout, dates, isWhole } of affected(ask).changes) {
    // A whole blockout goes after its dates; otherwise it stays with those that are left.
    for (const record of isWhole ? [...dates, blockout] : dates) ask.store.remove(record)
  }
  return undefined
}

function blockoutDates(ask: Ask) {
  const after = Date.parse(ask.url.searchParams.get('after') ?? '')
  // A text is passed in either case, so the default of `blockoutDatesOf`, which begins with today,
  // doesn't apply on this route.
  const from = Number.isNaN(after) ? '' : instantAt(after, churchZone(ask, ask.church.id))
  return ask.list(blockoutDatesOf(ask.world, ask.person, from))
}

function householdMembers(ask: Ask) {
  if (ask.params['id'] !== ask.person.id) throw new Refusal(403, 'Only your own household is open to you')
  // Somebody who belongs to two of the households is listed once, since a Set keeps the same
  // object only once.
  const members = new Set(householdsOf(ask.person, ask).flatMap((household) => ask.store.related(household, 'people')))
  // The type is changed on a copy, so the stored person stays a Person.
  return ask.list([...members].map((member) => ({ ...member, type: 'SchedulableMember' })))
}

/** The same human in other churches, known by an e-mail address. */
function connectedPeople(ask: Ask) {
  // Addresses are compared letter by letter, so a different use of capitals doesn't connect two
  // people.
  const addresses = ask.store.owned('Email', 'person', ask.person).map(({ attributes }) => attributes['address'])
  const elsewhere = ask.store
    .all('Email')
    .filter(({ church, attributes }) => church !== ask.person.church && addresses.includes(attributes['address']))
    .flatMap((email) => ask.store.related(email, 'person'))
  return ask.list([...new Set(elsewhere)].map((person) => ({ ...person, type: 'LinkedAccount' })))
}

/**
 * Nothing is stored. Without a `scheduler_id` no mail goes out, and the answer is the same.
 */
function respondNoBlockouts(ask: Ask) {
  const { scheduler_id } = ask.input.attributes
  const text = `${fullName(ask.person.attributes)} has no blockout dates.`
  if (scheduler_id) mailTo(ask.world, ask.find('Person', String(scheduler_id)), text)
  return undefined
}

export const blockouts = {
  types: {
    BlockoutDate: {
      // A date holds only its times. Reason and zone are read from its blockout, so a new reason
      // has to be written in one place only.
      attributes: (date, { store }) => {
        const { reason, time_zone } = store.related(date, 'blockout')[0]?.attributes ?? {}
        return { reason, time_zone }
      },
      // The route reads the day that goes with it.
      filters: { after: () => true },
    },
    SchedulableMember: {
      shows: 'Person',
      called: 'HouseholdMember',
      attributes: ({ id }, view) => {
        // The asker comes first as 'implicit', then managed people as 'granted'; everybody else
        // gets null, as does everyone when nobody is signed in.
        const isManaged = view.asker && peopleManagedBy(view, view.asker).some((person) => person.id === id)
        return { schedule_managee_permission: id === view.asker?.id ? 'implicit' : isManaged ? 'granted' : null }
      },
    },
    LinkedAccount: {
      shows: 'Person',
      called: 'ConnectedPerson',
      attributes: ({ church = '', attributes: { first_name, last_name } }, { store }) => ({
        first_name,
        last_name,
        organization_id: church,
        organization_name: store.get('Organization', church).attributes['name'],
      }),
    },
  },
  routes: (on) => {
    const me = '/services/v2/me'
    on.get(`${me}/blockout_dates`, blockoutDates)
    on.get(`${me}/blockouts/:id`, (ask) => ask.show(ownBlockout(ask)), { token: 'person' })
    on.get(`${me}/blockouts/:id/blockout_dates/:date`, (ask) =>
      ask.show(dateOf(ask, ownBlockout(ask), ask.params['date'])),
    )
    on.post(`${me}/blockouts`, (ask) => create(ask, ask.person))
    on.post(`${me}/blockouts/:id/update`, update)
    on.post(`${me}/blockouts/:id/delete`, remove)
    on.get(`${me}/household_members/:id/blockouts`, (ask) =>
      ask.list(ask.store.owned('Blockout', 'person', managedMember(ask))),
    )
    on.post(`${me}/household_members/:id/blockouts`, (ask) => create(ask, managedMember(ask)))
    on.post(`${me}/respond_no_blockouts`, respondNoBlockouts)
    on.get('/services/v2/people/:id/household_members', householdMembers)
    on.get('/people/v2/me/connected_people', connectedPeople)
  },
  samples: addSampleBlockouts,
  // Takes a full `NewBlockout`, so a test can set the id, the holder or the zone, which the routes
  // ignore.
  controls: (world) => ({ addBlockout: (given: NewBlockout) => addBlockout(world, given) }),
} satisfies Area
