// How a group's event looks to its members, and who may do what with it.
import { churchAddress } from '../../church-site/site_address.ts'
import { Refusal } from '../../frame/answers.ts'
import type { Ask } from '../../frame/ask.ts'
import { type Attributes, refersTo, type StoredRecord } from '../../frame/record_store.ts'
import type { RecordType, View } from '../../frame/record_types.ts'
import type { World } from '../../frame/world.ts'
import { groupOf, membershipIn, myGroup } from '../group-discovery/index.ts'

/**
 * Just the store is asked for, so the helpers below can be handed a World, a View or an Ask alike.
 */
type Records = Pick<World, 'store'>

export const groupPath = '/groups/v2/me/groups/:id'
export const eventPath = `${groupPath}/events/:event`

/**
 * The one source of these rights: eventAttributes shows them to the client and may() enforces
 * them, so a change here alters both together. For an asker without a membership `own` is
 * undefined and every flag comes out false.
 */
function abilitiesFor(event: StoredRecord, view: View) {
  const own = membershipIn(view, groupOf(view, event), view.asker)
  const leads = own?.attributes['role'] === 'leader'
  // Compared with false on purpose: an event that has no such attribute still takes answers.
  const asksForAnswers = event.attributes['rsvps_enabled'] !== false
  return {
    can_manage: leads,
    can_edit: leads,
    my_rsvp: { can_manage: Boolean(own) && asksForAnswers && !event.attributes['canceled_at'] },
    rsvps: { can_index: leads && asksForAnswers },
    attendances: { can_manage: leads || Boolean(own?.attributes['attendance_taker']) },
    notes: { can_read: leads },
  }
}

export const eventAttributes = (event: StoredRecord, view: View): Attributes => ({
  kirkway_web_url: churchAddress(event, `/groups/events/${event.id}`, view),
  kirkway_my_event_url: churchAddress(event, `/my/groups/${groupOf(view, event).id}/events/${event.id}`, view),
  abilities: abilitiesFor(event, view),
})

/** The record of that type which belongs to both, such as an answer, a mark or a note. */
export const recordOf = ({ store }: Records, type: string, event: StoredRecord, person: StoredRecord | undefined) =>
  person && store.owned(type, 'event', event).find(({ relationships }) => refersTo(relationships['person'], person.id))

export const eventRelationships: NonNullable<RecordType['relationships']> = {
  my_rsvp: (event, view) => recordOf(view, 'GroupRsvp', event, view.asker),
  // The event plays no part here: each event relates to the same full set of response records.
  rsvp_responses: (_event, { store }) => store.all('GroupRsvpResponse'),
  // A reminder has no record of its own. It is the event copied under another type, with the same
  // id, and planning.ts turns it back by the reverse step. An offset that is missing, null or 0
  // means no reminder.
  next_reminder: (event) =>
    event.attributes['reminder_offset'] ? { ...event, type: 'GroupEventReminder' } : undefined,
}

type Ability = (abilities: ReturnType<typeof abilitiesFor>) => boolean

/**
 * An Ask passes as the View here, so the rights are worked out for the person asking.
 */
export const may = (ask: Ask, event: StoredRecord, ability: Ability): boolean => ability(abilitiesFor(event, ask))

/** The event of the path. 403 for somebody who lacks the ability. */
export function addressedEvent(ask: Ask, ability: Ability = () => true): StoredRecord {
  const event = ask.find('GroupEvent', ask.params['event'])
  // The group is compared before the ability, so an event reached through another group's path
  // answers 404, and its rights are not looked at.
  if (!refersTo(event.relationships['group'], myGroup(ask).id)) throw new Refusal(404, 'The event is of another group')
  if (!may(ask, event, ability)) throw new Refusal(403, 'You may not do this with the event')
  return event
}

/** Keeps the summary of a submitted recording up to date. */
export function describeAttendance({ store }: Records, event: StoredRecord): void {
  // A draft leaves the description as it was; the text is rewritten once the status is complete.
  if (event.attributes['attendance_recording_status'] !== 'complete') return
  // Marks with a falsy `attended` belong to the event too but are not counted. With 12 marks, 9 of
  // them attended, and a visitors_count of 4, the text says 9 attended and 4 visited.
  const present = store.owned('GroupAttendance', 'event', event).filter(({ attributes }) => attributes['attended'])
  event.attributes['attendance_description'] =
    `<b>${present.length}</b> attended, and ${event.attributes['visitors_count']} visited`
}
