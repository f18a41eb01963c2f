// How the records of check-ins look in answers.

import { churchZone } from '../../frame/church_time.ts'
import type { Reference, StoredRecord } from '../../frame/record_store.ts'
import { idOf } from '../../frame/record_store.ts'
import { ownedBy, type RecordType, type View } from '../../frame/record_types.ts'
import { wallClock } from '../../frame/wall_time.ts'
import { fullName } from '../people/index.ts'

export const root = '/check-ins/v2'

/** People have the ids that they have everywhere, and show less of themselves. */
export const checkInPerson = (id: string): Reference => ({ type: 'CheckInPerson', id })

/**
 * Someone named several times comes once: a parent who checked in three children is one person
 * here. Ids that are undefined or not in the store drop out. The results are copies with the type
 * CheckInPerson, so the stored Person keeps its own type.
 */
export function peopleWithIds({ store }: Pick<View, 'store'>, ids: (string | undefined)[]): StoredRecord[] {
  const people = [...new Set(ids)].flatMap((id) => store.find('Person', id ?? '') ?? [])
  return people.map((person) => ({ ...person, ...checkInPerson(person.id) }))
}

/** The app resolves one level only: a group names by itself all that its check-ins name. */
function throughCheckIns(relationship: string): NonNullable<RecordType['relationships']> {
  // Looks up the check-ins by the relationship that names the group. The other relationships all
  // start from this list, so they cover the same check-ins.
  const checkIns = ownedBy(relationship, 'CheckIn')
  const people = (name: string) => (group: StoredRecord, view: View) =>
    peopleWithIds(
      view,
      checkIns(group, view).map((checkIn) => idOf(checkIn, name)),
    )
  return {
    check_ins: checkIns,
    // Keeps the times of all check-ins in one flat list: two children with two times each give
    // four.
    check_in_times: (group, view) =>
      checkIns(group, view).flatMap((checkIn) => view.store.related(checkIn, 'check_in_times')),
    person: people('person'),
    checked_in_by: people('checked_in_by'),
    checked_out_by: people('checked_out_by'),
  }
}

/**
 * A CheckIn has no event time or location of its own, so this goes through its CheckInTime
 * records. Nothing is merged: a check-in for two times in the same room gives that location twice.
 */
const ofItsTimes =
  (name: string) =>
  (checkIn: StoredRecord, { store }: View) =>
    store.related(checkIn, 'check_in_times').flatMap((time) => store.related(time, name))

/**
 * Compares calendar days in the church's time zone, not in UTC. For a church in Chicago in summer,
 * 02:00 UTC is 21:00 of the evening before, so a check-in made then belongs to that earlier day.
 */
function isOfToday({ church = '', attributes }: StoredRecord, view: View): boolean {
  const dayOf = (instant: number) => new Date(wallClock(instant, churchZone(view, church))).toISOString().slice(0, 10)
  return dayOf(Date.parse(String(attributes['created_at']))) === dayOf(view.now().getTime())
}

/**
 * PreCheckGroup and CheckInGroup differ only in the relationship they hand to throughCheckIns. The
 * kiosk writes both on each CheckIn, and pre_check_group is null if the code wasn't scanned, so
 * such a check-in shows under its CheckInGroup alone.
 */
export const checkInTypes: Record<string, RecordType> = {
  CheckInOrganization: {
    shows: 'Organization',
    called: 'Organization',
    // The record is the church itself, so its own id is what the time zone is looked up by.
    attributes: ({ id, attributes }, view) => ({ name: attributes['name'], time_zone_olson: churchZone(view, id) }),
    links: { events: `${root}/events`, people: `${root}/people` },
  },
  CheckInPerson: {
    shows: 'Person',
    called: 'Person',
    // Only these five are passed on, so an attribute that is added to Person stays out of check-in
    // answers until it is named here.
    attributes: ({ attributes }) => {
      const { first_name, last_name, child, avatar_url } = attributes
      return { name: fullName(attributes), first_name, last_name, child, avatar_url }
    },
  },
  CheckInHousehold: { called: 'Household' },
  CheckInEvent: {
    called: 'Event',
    self: `${root}/events/:id`,
    secret: ['recommended_times'],
    relationships: {
      locations: ownedBy('event', 'CheckInLocation'),
      current_event_times: ownedBy('event', 'CheckInEventTime'),
    },
  },
  CheckInEventTime: { called: 'EventTime' },
  CheckInLocation: { called: 'Location', secret: ['alert'] },
  CheckInOption: { called: 'Option' },
  CheckInAlert: { called: 'Alert' },
  PreCheckGroup: {
    self: `${root}/me/pre_check_groups/:id`,
    links: { vexo_channel: `${root}/me/pre_check_groups/:id/vexo_channel` },
    relationships: { pre_checks: ownedBy('pre_check_group', 'PreCheck'), ...throughCheckIns('pre_check_group') },
  },
  CheckInGroup: {
    relationships: throughCheckIns('check_in_group'),
    // The route has chosen the household.
    filters: { for_household: () => true },
  },
  CheckIn: {
    self: `${root}/check_ins/:id`,
    announced: { area: 'check-ins', model: 'check_in' },
    relationships: { event_time: ofItsTimes('event_time'), location: ofItsTimes('location') },
    filters: { today: isOfToday },
  },
}
