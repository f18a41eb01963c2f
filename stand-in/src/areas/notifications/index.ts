// A person's notifications, and the count of the unread ones.
import { json, nothing, Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import { ann } from '../../samples/sample_people.ts'
import { addressedPerson } from '../people/index.ts'
import {
  addNotification,
  addressedNotification,
  addressedNotifications,
  type NewNotification,
  setRead,
} from './records.ts'
import { addSampleNotifications, fillInbox } from './samples.ts'

export { addNotification }

/**
 * The announcing of changes and `vexo_subscribe` both build the name here, so a token is for the
 * very channel on which the changes go out. Person "7" gives `kirkway.notifications.people.7`.
 */
const channelOf = (personId: string): string => `kirkway.notifications.people.${personId}`

const own = '/notifications/v2/people/:person'

export const notifications = {
  samples: addSampleNotifications,
  scenarios: {
    'full-inbox': { about: 'Ann has 2,000 notifications, 300 unread.', signedIn: [ann.atGrace], adds: fillInbox },
  },
  types: {
    Notification: {
      self: `${own}/notifications/:id`,
      announced: {
        area: 'notifications',
        model: 'notification',
        // The relationship can hold one reference, a list or nothing. Wrapping it and flattening
        // by one level makes a list of all three, and the first id in it names the channel.
        channel: ({ relationships: { person } }) => channelOf([person ?? []].flat()[0]?.id ?? ''),
        include: ['native_payloads'],
      },
    },
  },
  routes: (on) => {
    on.get(`${own}/notifications`, (ask) => ask.list(addressedNotifications(ask)))
    on.get(`${own}/notifications/:id`, (ask) => ask.show(addressedNotification(ask)))
    // `setRead` leaves a record that is read already as it is, so a second request keeps the first
    // `read_at` and announces nothing.
    on.post(`${own}/notifications/:id/mark_read`, (ask) =>
      ask.show(setRead(ask.world, addressedNotification(ask), true)),
    )
    on.post(`${own}/notifications/:id/mark_unread`, (ask) =>
      ask.show(setRead(ask.world, addressedNotification(ask), false)),
    )
    on.post(`${own}/bulk_update`, (ask) => {
      const [entry] = (ask.json['included'] ?? []) as { type?: string; id?: string; attributes?: { action?: string } }[]
      // Just the first entry of `included` counts. Without one, `entry` is undefined and the
      // request is refused before any notification is touched.
      const isForAll = entry?.type === 'person' && entry.id === ask.person.id && entry.attributes?.action === 'read'
      if (!isForAll) throw new Refusal(422, 'must name you, with the action "read"', 'included')
      // Each notification that was still unread is announced by itself; those read before keep
      // their time.
      for (const record of addressedNotifications(ask)) setRead(ask.world, record, true)
      return nothing()
    })
    // `addressedPerson` answers 404 for the id of somebody else, so a person gets a token for
    // their own channel alone.
    on.subscribeTokens(`${own}/vexo_subscribe`, (ask) => [channelOf(addressedPerson(ask).id)])

    // The count service has a host of its own beside the churches'.
    on.get(
      '/anonymous/v1/count',
      ({ store, url: { searchParams } }) => {
        // This route takes the person from the query, not from `ask.person`, so it does without
        // `addressedPerson`.
        const all = store.owned('Notification', 'person', { type: 'Person', id: searchParams.get('person_id') ?? '' })
        const ofChurch = all.filter(({ church }) => church === searchParams.get('organization_id'))
        // An unread record has a `read_at` of null, which is also how `setRead` tells the two
        // states apart.
        return json({ kirkway: ofChurch.filter(({ attributes }) => !attributes['read_at']).length })
      },
      { host: 'church' },
    )
  },
  controls: (world) => ({
    /** A notification arrives: for Ann at Grace Church, without a word about it. */
    notify({ person = ann.atGrace, ...given }: NewNotification & { person?: string } = {}) {
      const record = addNotification(world, world.store.get('Person', person), given)
      // `addNotification` stores without announcing. This has to follow it, when the record has
      // its key and its payload.
      world.announce(record, 'created')
      return record
    },
  }),
} satisfies Area
