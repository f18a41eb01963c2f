// Checking a household in: what it may choose, what it has chosen, and what the kiosk has made of that.
import { jsonApi, Refusal } from '../../frame/answers.ts'
import type { Area, Routes } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { idOf, type Reference, refer, type StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { cast, householdIds } from '../../samples/cast.ts'
import { addressedPerson, editablePerson, householdsOf } from '../people/index.ts'
import { alertsOf, allowedRooms, recommendedTimes } from './events.ts'
import { type KioskVisit, kiosk } from './kiosk.ts'
import { addPreCheckGroup, channelOf, endPreCheckGroup, type PreCheckInput, savePreChecks } from './pre_checks.ts'
import { checkInTypes, peopleWithIds, root } from './record_types.ts'
import { addSampleCheckIns, checkInEventIds, checkInScenarios } from './samples.ts'

/**
 * Made from the person's id alone, so it can be recognised later without a stored household.
 */
const artificialHouseholdId = (person: StoredRecord) => `artificial-${person.id}`

/**
 * Accepts the asker's artificial household as well as the real ones. A record without a household
 * matches neither.
 */
const isOwnHousehold = (ask: Ask, id: string | undefined) =>
  id === artificialHouseholdId(ask.person) || householdsOf(ask.person, ask).some((household) => household.id === id)

const parameter = (ask: Ask, name: string) => ask.url.searchParams.get(name) ?? ''

const ofEvent = (ask: Ask, type: string) => ask.store.owned(type, 'event', ask.find('CheckInEvent'))

/**
 * The routes for a single pre-check group get it through here. The group of another household is
 * answered with the same 404 as one that doesn't exist.
 */
function ownGroup(ask: Ask): StoredRecord {
  const group = ask.find('PreCheckGroup')
  if (!isOwnHousehold(ask, idOf(group, 'household'))) throw new Refusal(404, `There is no PreCheckGroup ${group.id}`)
  return group
}

/**
 * Reads the pre-checks of a request and checks every person who is to be added or kept. Callers
 * use it as an argument, so a refusal comes before anything is saved.
 */
function sentPreChecks(ask: Ask): PreCheckInput[] {
  const preChecks = (ask.input.attributes['pre_checks_attributes'] ?? []) as PreCheckInput[]
  // Whoever has left the household can still be taken off.
  for (const { person_id, _destroy } of preChecks) if (!_destroy) editablePerson(ask, person_id)
  return preChecks
}

function choiceRoutes(on: Routes): void {
  on.get(`${root}/events`, (ask) => ask.list('CheckInEvent'))
  on.get(`${root}/events/:id`, (ask) => ask.show(ask.find('CheckInEvent')))
  // Built for the answer and not stored. Its id is the one that isOwnHousehold accepts, so the
  // asker can then make a pre-check group with it.
  on.get(`${root}/people/:person/artificial_household`, (ask) => {
    const person = addressedPerson(ask)
    const attributes = { name: `${person.attributes['last_name']} Household` }
    return ask.show({ type: 'CheckInHousehold', id: artificialHouseholdId(person), attributes, relationships: {} })
  })
  on.get(`${root}/people/:person/responsible_people`, (ask) => {
    const person = addressedPerson(ask)
    // The person comes first, so somebody without a household still gets an answer. The list can
    // name a person twice, for instance when two households share a member.
    const family = [person, ...householdsOf(person, ask).flatMap((household) => ask.store.related(household, 'people'))]
    return ask.list(
      peopleWithIds(
        ask,
        family.filter(({ attributes }) => !attributes['child']).map(({ id }) => id),
      ),
    )
  })
  // The id in the path is the person's, so the event has to come as a parameter.
  on.get(`${root}/people/:id/allowed_locations`, (ask) =>
    ask.list(allowedRooms(ask.world, ask.find('CheckInEvent', parameter(ask, 'event_id')), editablePerson(ask))),
  )
  on.get(`${root}/people/:id/alerts`, (ask) => {
    // Called for its check alone; the result is not needed.
    editablePerson(ask)
    // A room without an alert gives an empty list, and so does no room at all.
    return ask.list(alertsOf(ask.store.find('CheckInLocation', parameter(ask, 'location_id'))))
  })
  on.get(`${root}/locations/:id/options`, (ask) =>
    ask.list(ask.store.owned('CheckInOption', 'location', ask.find('CheckInLocation'))),
  )
  on.post(`${root}/build_recommended_check_in_times`, (ask) => {
    const { person_veru, event_id, event_time_id } = ask.input.attributes
    const event = ask.find('CheckInEvent', String(event_id))
    const person = editablePerson(ask, String(person_veru))
    // Without a time the empty text is passed, which makes recommendedTimes take the event's usual
    // ones. Turning a missing value straight into a text would give "undefined" and match no time.
    return ask.list(recommendedTimes(ask.world, event, person, String(event_time_id ?? '')))
  })
}

function groupRoutes(on: Routes): void {
  const group = `${root}/me/pre_check_groups/:id`
  // Here the id is the event's, while in the routes for a single group it is the group's. Groups
  // of any household of the asker are listed.
  on.get(`${root}/events/:id/pre_check_groups`, (ask) =>
    ask.list(ofEvent(ask, 'PreCheckGroup').filter((one) => isOwnHousehold(ask, idOf(one, 'household')))),
  )
  on.post(`${root}/events/:id/pre_check_groups`, (ask) => {
    const { attributes, relationships } = ask.input
    const householdId = (relationships['household'] as Reference | undefined)?.id ?? ''
    // Comes before the people are checked and the group is made, so a refused request leaves
    // nothing behind.
    if (!isOwnHousehold(ask, householdId)) throw new Refusal(403, 'This is not your household')
    const by = attributes['checked_in_by_account_center_id'] as string | undefined
    // The arguments are worked out first: an unknown event or a person whom the asker may not edit
    // stops the request before the group is added.
    const added = addPreCheckGroup(ask.world, ask.find('CheckInEvent'), householdId, sentPreChecks(ask), by)
    return ask.show(added, { status: 201 })
  })
  on.get(group, (ask) => ask.show(ownGroup(ask)))
  on.patch(group, (ask) => {
    // Ownership is checked before the people, and both before the saving.
    savePreChecks(ask.world, ownGroup(ask), sentPreChecks(ask))
    // Looked up again, so that the answer is made from the group as it stands after saving.
    return ask.show(ownGroup(ask))
  })
  // The result is dropped, so the handler returns nothing to show.
  on.delete(group, (ask) => void endPreCheckGroup(ask.world, ownGroup(ask)))
  on.get(`${group}/vexo_channel`, (ask) =>
    jsonApi({ data: { type: 'VexoChannel', id: channelOf(ownGroup(ask)), attributes: {} } }),
  )
  // Gives a token for the channel of this one group, and goes through the same check of ownership
  // as the group itself.
  on.subscribeTokens(`${group}/vexo_channel/subscribe`, (ask) => [channelOf(ownGroup(ask))])

  on.get(`${root}/events/:id/check_in_groups`, (ask) => {
    const householdId = parameter(ask, 'household_id')
    if (!isOwnHousehold(ask, householdId)) throw new Refusal(403, 'This is not your household')
    // Asks for one exact household, whereas the list of pre-check groups covers all of the
    // asker's.
    return ask.list(ofEvent(ask, 'CheckInGroup').filter((one) => idOf(one, 'household') === householdId))
  })
  on.get(`${root}/check_ins/:id`, (ask) => ask.show(ask.find('CheckIn')))
}

/** What the app asks at its start when it holds a prepared check-in. */
function preparedRoutes(on: Routes): void {
  // The church's own id serves as the id of its check-in organization.
  on.get(root, (ask) => ask.show(ask.find('CheckInOrganization', ask.church.id)))
  on.get(`${root}/events/:id/event_times`, (ask) => ask.list(ofEvent(ask, 'CheckInEventTime')))
  on.get(`${root}/people/:person/prepared_check_in_groups/:id`, (ask) => {
    const prepared = ask.find('PreparedCheckInGroup')
    // The person in the path must be the one who prepared the group; knowing its id is not enough.
    if (idOf(prepared, 'person') !== addressedPerson(ask).id) throw new Refusal(404, 'Somebody else has prepared it')
    return ask.show(prepared)
  })
  on.get(`${root}/events/:id/check_ins`, (ask) => {
    // A check-in is reached through its group, which is what holds the household. So the groups
    // are narrowed to the asker's first, and their check-ins are then gathered into one list.
    const groups = ofEvent(ask, 'CheckInGroup').filter((one) => isOwnHousehold(ask, idOf(one, 'household')))
    return ask.list(groups.flatMap((one) => ask.store.owned('CheckIn', 'check_in_group', one)))
  })
}

interface Coming {
  people: string[]
  event?: string
  household?: string
  /** Ids, in place of the recommended times. */
  times?: string[]
}

/**
 * Turns a short description into the pre-checks that the app would send. The default of one empty
 * time makes a single round with the event's usual times. Given ids are taken one by one: two
 * people and two times make four pre-checks, the first person's before the second's.
 */
function recommendedFor(world: World, { people, event: eventId = checkInEventIds.sundayKids, times = [''] }: Coming) {
  const event = world.store.get('CheckInEvent', eventId)
  const preChecks = people.flatMap((person_id) =>
    times
      .flatMap((timeId) => recommendedTimes(world, event, world.store.get('Person', person_id), timeId))
      .map((time) => ({
        person_id,
        event_time_id: idOf(time, 'event_time') ?? '',
        location_id: idOf(time, 'location'),
      })),
  )
  return { event, preChecks }
}

/**
 * Declared with "satisfies", so the object is checked as an Area while its controls keep their
 * exact types for whoever calls them.
 */
export const checkIns = {
  types: checkInTypes,
  routes: (on) => {
    choiceRoutes(on)
    groupRoutes(on)
    preparedRoutes(on)
  },
  samples: addSampleCheckIns,
  scenarios: checkInScenarios,
  // Lets a caller act from outside the app, without a request. The pre-checks made here therefore
  // don't pass the checks of household and person that the routes make.
  controls: (world) => ({
    /** Checks people in or out, and tells the phones. */
    kiosk: (visit: KioskVisit) => kiosk(world, visit),
    /** A pre-check on another phone. Gives the id of its group. */
    preCheck: (coming: Coming): string => {
      const { event, preChecks } = recommendedFor(world, coming)
      // Without a household the Smiths' is taken, whoever the people are, so somebody from another
      // one needs it to be given.
      return addPreCheckGroup(world, event, coming.household ?? householdIds.smith, preChecks).id
    },
    /** A check-in that Ann has prepared the older way. Gives the record that her phone would hold. */
    prepareCheckIn: (coming: Coming): StoredRecord => {
      const { event, preChecks } = recommendedFor(world, coming)
      // The older form names the person differently and nests the times. Every pre-check becomes a
      // check-in of its own with one time, so a person who comes at two times appears twice.
      const check_ins_attributes = preChecks.map(({ person_id, ...time }) => ({
        account_center_person_id: person_id,
        event_id: event.id,
        check_in_times_attributes: [time],
      }))
      // Belongs to Ann, whoever is coming, so the route for prepared groups shows it under her id
      // and refuses it under another.
      return world.store.add({
        type: 'PreparedCheckInGroup',
        church: event.church,
        attributes: { check_ins_attributes },
        relationships: { person: refer(world.store.get('Person', cast.ann)) },
      })
    },
  }),
} satisfies Area
