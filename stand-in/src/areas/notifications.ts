// A person's notifications and the push gateway.
import { nothing } from '../frame/answers.ts'
import type { Area } from '../frame/area.ts'
import { type Attributes, refer, type StoredRecord } from '../frame/record_store.ts'
import type { World } from '../frame/world.ts'
import { ann } from '../samples/sample_people.ts'
import { addressedPerson } from './people.ts'

/**
 * Announcements and subscriptions both take the name from here; if they differed, a subscribed
 * device would not hear of new notifications.
 */
const channelOf = (personId: string): string => `kirkway.notifications.people.${personId}`

/**
 * What is passed in wins over the defaults, so with nothing given the result is an unread welcome
 * from this moment.
 */
export function addNotification(world: World, person: StoredRecord, attributes: Attributes = {}): StoredRecord {
  return world.store.add({
    type: 'Notification',
    church: person.church,
    attributes: {
      title: 'Welcome to Kirkway',
      body: 'Good to have you with us.',
      created_at: world.clock.now().toISOString(),
      read_at: null,
      ...attributes,
    },
    relationships: { person: refer(person) },
  })
}

function addSamples(world: World): void {
  const person = world.store.get('Person', ann.atGrace)
  // Counts back from the world's clock, so the samples keep their age whatever time that clock
  // shows.
  const hoursAgo = (hours: number) => new Date(world.clock.now().getTime() - hours * 3_600_000).toISOString()
  // The one sample that was read, ten hours after it came. The three below keep the default
  // `read_at` of null.
  addNotification(world, person, { created_at: hoursAgo(400), read_at: hoursAgo(390) })
  const unread: [string, string, number][] = [
    ['Your receipt', 'Thank you for your gift.', 50],
    ['Small group tonight', 'We meet at Ben’s place at 7.', 9],
    ['You are scheduled', 'Can you help with the welcome team on Sunday?', 2],
  ]
  for (const [title, body, hours] of unread)
    addNotification(world, person, { title, body, created_at: hoursAgo(hours) })
}

export const notifications: Area = {
  samples: addSamples,
  types: {
    Notification: {
      self: '/notifications/v2/people/:person/notifications/:id',
      announced: {
        area: 'notifications',
        model: 'notification',
        // The relationship may hold one reference, a list or null; wrapping and flattening makes a
        // list of each, and the first counts. With none, the id is empty and the channel ends in
        // "people.".
        channel: ({ relationships: { person } }) => channelOf([person ?? []].flat()[0]?.id ?? ''),
      },
    },
  },
  routes: (on) => {
    // Both this list and the token route below take the person from `addressedPerson`, so they
    // agree on whose notifications are meant.
    on.get('/notifications/v2/people/:person/notifications', (ask) =>
      ask.list(ask.store.owned('Notification', 'person', addressedPerson(ask))),
    )
    // The list holds one channel, so the token covers that person's notifications and no others.
    on.subscribeTokens('/notifications/v2/people/:person/vexo_subscribe', (ask) => [channelOf(addressedPerson(ask).id)])
    // Answers without looking at the token or touching the store.
    on.delete('/push-gateway/v2/devices/:token', nothing)
  },
}
