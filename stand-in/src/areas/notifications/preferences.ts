// What a person wants to be told of, and in which app.
import { Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { refer, type StoredRecord } from '../../frame/record_store.ts'
import { groupsOf } from '../group-discovery/index.ts'
import { groupNotifiable, personNotifiable } from './notifiables.ts'

/**
 * Worked out anew at each request, so the list follows the groups that `groupsOf` gives at that
 * moment.
 */
const groupNotifiables = (ask: Ask) => groupsOf(ask, ask.person).map((group) => groupNotifiable(ask.store, group))

/** Stores what the body says, in place of the asker's former choice of the same names. */
function storeChoice(ask: Ask, type: string, names: string[], value: string) {
  const { attributes } = ask.input
  // All checks come before the store is touched, so a refused request leaves the former choice in
  // force.
  for (const name of names) if (!attributes[name]) throw new Refusal(422, "can't be blank", name)
  // Tests the type and not the truth of the value, since false is a choice too.
  if (typeof attributes[value] !== 'boolean') throw new Refusal(422, 'must be true or false', value)
  // The names make the id, so the same names lead to the same record. Person 7 with app "a", key
  // `Group-12` and option "events" gives `7-a-Group-12-events`.
  const id = [ask.person.id, ...names.map((name) => attributes[name])].join('-')
  const relationships = { person: refer(ask.person) }
  // `partition` is null unless the body brings one: the body's attributes are spread after it.
  return ask.show(ask.store.add({ type, id, attributes: { partition: null, ...attributes }, relationships }))
}

const preferenceNames = ['app_id', 'notifiable_key', 'option_key']

/** The app that the asker has chosen for something, such as their schedule. */
const chosenApp = (ask: Ask, topic: string) =>
  ask.store.find('AppChoice', `${ask.person.id}-${topic}`)?.attributes['app']

function chooseApp(ask: Ask, topic: string, attribute: string, options: string[]): void {
  // A missing attribute becomes the text "undefined", which is in none of the lists of options and
  // so is refused.
  const app = String(ask.input.attributes[attribute])
  if (!options.includes(app)) throw new Refusal(422, 'is not known', attribute)
  // One id for each person and topic, the same that `chosenApp` looks up. The two have to be
  // changed together.
  ask.store.add({ type: 'AppChoice', id: `${ask.person.id}-${topic}`, attributes: { app } })
}

/**
 * Made for the answer and not stored, so it shows a choice that was saved just before.
 */
const volunteer = (ask: Ask): StoredRecord => ({
  type: 'NotifiedVolunteer',
  id: ask.person.id,
  attributes: { preferred_app: chosenApp(ask, 'schedule') ?? 'kirkway' },
  relationships: {},
})

/**
 * Both what is offered and what `chooseApp` accepts for a chat type.
 */
const chatApps = ['Didivizo', 'Kirkway']

/**
 * The `id` is taken out of the attributes and serves as the topic too: person 7's choice for
 * "team" is kept as `7-team`.
 */
const chatTypes = (ask: Ask): StoredRecord[] =>
  [
    { id: 'group', title: 'Group', source_app_name: 'Groups' },
    { id: 'team', title: 'Team', source_app_name: 'Didivizo' },
  ].map(({ id, ...attributes }) => ({
    type: 'ChatType',
    id,
    attributes: { ...attributes, preferred_app: chosenApp(ask, id) ?? 'Kirkway', preferred_app_options: chatApps },
    relationships: {},
  }))

/**
 * Searches the list it is given instead of the store, so the id of a group that is not the asker's
 * ends in a 404.
 */
function named(records: StoredRecord[], { params: { id } }: Ask): StoredRecord {
  const record = records.find((one) => one.id === id)
  if (!record) throw new Refusal(404, `There is no ${id} of yours`)
  return record
}

export const notificationPreferences: Area = {
  types: { NotifiablePreference: { called: 'Preference' }, NotifiedVolunteer: { called: 'Person' } },
  routes: (on) => {
    on.get('/groups/v2/me/notifiables', (ask) => ask.list(groupNotifiables(ask)))
    on.get('/groups/v2/me/notifiables/:id', (ask) => ask.show(named(groupNotifiables(ask), ask)))
    on.get('/services/v2/me/notifiables', (ask) => ask.list([personNotifiable(ask.store, ask.person)]))

    on.get('/notifications/v2/me/delivery_preferences', (ask) =>
      ask.list(ask.store.owned('DeliveryPreference', 'person', ask.person)),
    )
    on.post('/notifications/v2/me/set_delivery_preference', (ask) =>
      storeChoice(ask, 'DeliveryPreference', preferenceNames, 'enabled'),
    )
    on.get('/notifications/v2/me/delivery_preference_filters', (ask) =>
      ask.list(ask.store.owned('DeliveryPreferenceFilter', 'person', ask.person)),
    )
    // With `key` among the names, each filter of an option has a record of its own: reminders can
    // be on while cancellations are off.
    on.post('/notifications/v2/me/set_delivery_preference_filter', (ask) =>
      storeChoice(ask, 'DeliveryPreferenceFilter', [...preferenceNames, 'key'], 'value'),
    )

    on.get('/services/v2/me', (ask) => ask.show(volunteer(ask)))
    on.patch('/services/v2/me', (ask) => {
      chooseApp(ask, 'schedule', 'preferred_app', ['kirkway', 'services'])
      return ask.show(volunteer(ask))
    })

    on.get('/chat/v2/me/chat_types', (ask) => ask.list(chatTypes(ask)))
    on.post('/chat/v2/me/chat_types/:id/set_preferred_app', (ask) => {
      // `named` runs first, so an unknown chat type is a 404 and stores nothing. It also keeps the
      // topic "schedule" out of reach of this path.
      chooseApp(ask, named(chatTypes(ask), ask).id, 'app', chatApps)
      // The list has to be made again, as the one above was made before the choice.
      return ask.show(named(chatTypes(ask), ask))
    })
  },
}
