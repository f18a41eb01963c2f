/*
 * Fills the inboxes of Ann's two accounts with notifications. The lists hold texts without times,
 * from the newest to the oldest; `addInbox` works out the time from the place in the list, takes
 * the first few as unread and hands each to `addNotification`. The unread ones therefore have to
 * stand at the front. `fillInbox` adds to what `addSampleNotifications` has stored, so its numbers
 * depend on the length of the lists here.
 */
import type { World } from '../../frame/world.ts'
import { groupIds } from '../../samples/cast.ts'
import { ann } from '../../samples/sample_people.ts'
import { addNotification, type NewNotification } from './records.ts'

const alpha = `/my/groups/${groupIds.alpha}`

/**
 * The length of this list is the unread count of the usual inbox, so one more entry here also
 * changes the total that `fillInbox` arrives at. The last entry has no kind and no key and gets
 * the defaults of `addNotification`.
 */
const unread: NewNotification[] = [
  {
    kind: 'SCHEDULE_MESSAGES',
    key: 'services.schedule_message.88',
    title: 'You are scheduled',
    subtitle: 'Welcome team',
    body: 'Can you help with the welcome team on Sunday?',
    message_id: 91,
    link: '/me',
  },
  {
    kind: 'GROUPS_EVENT_REMINDER',
    key: 'groups.event_reminder.77',
    title: 'Small group tonight',
    subtitle: 'Alpha',
    body: 'We meet at Ben’s place at 7.',
    link: `${alpha}/events`,
  },
  {
    title: 'Soup supper for the neighborhood',
    body: 'On Friday we open the hall to everybody on our street. Bring a pot, a loaf or just yourself: there is a place for you at the table.',
    button_1_text: 'See the calendar',
    button_1_link: '/calendar',
  },
]

/**
 * `EVENT_CANCELED` with the place "events" becomes the kind `GROUPS_EVENT_CANCELED`, with a link
 * to the events of that group.
 */
const ofAlpha = (kind: string, title: string, body: string, place: string): NewNotification => ({
  kind: `GROUPS_${kind}`,
  title,
  subtitle: 'Alpha',
  body,
  link: `${alpha}/${place}`,
})

const read: NewNotification[] = [
  ofAlpha('EVENT_CANCELED', 'Game night is canceled', 'Too much snow: stay warm!', 'events'),
  ofAlpha('ATTENDANCE_REQUEST', 'Who was there?', 'Please take attendance for your last meeting.', 'events/past'),
  { kind: 'REMINDERS', title: 'You serve on Sunday', body: 'Drums, at the morning service.', link: '/me' },
  ofAlpha('RESOURCE_CREATED', 'A new resource', 'Ruth has added the questions for next week.', 'resources'),
  ofAlpha('GROUP_APPLICATION_CREATED', 'Eva would like to join', 'Have a look at her request.', 'applications'),
  { kind: 'PEOPLE_NOTIFICATION', title: 'Is your profile up to date?', body: 'It takes a minute.', link: '/profile' },
  ofAlpha('MEMBERSHIP_CREATED', 'Dan has joined', 'Say hello to him.', 'members'),
  { kind: 'GENERAL_MESSAGES', title: 'A note from Ruth', body: 'Thank you all for last Sunday.', message_id: 91 },
  ofAlpha('GROUP_APPLICATION_APPROVED', 'Welcome to the group', 'Your request was approved.', 'dashboard'),
  { title: 'The parking lot is open again', body: 'Thank you for your patience.' },
]

/**
 * The first has no payload at all. The second has one that parses, but the alert inside it is JSON
 * that breaks off.
 */
const unreadable: NewNotification[] = [{ content: null }, { content: JSON.stringify({ alert: '{"title": "Cut o' }) }]

/**
 * Goes round the ten entries of `read`: place 10 is the first one again. None of them has a key,
 * so each repeat gets one from its own record's id.
 */
const inTurn = (count: number): NewNotification[] =>
  Array.from({ length: count }, (_, place) => ({ ...read[place % read.length] }))

/** Adds them from the newest to the oldest, `hoursApart` from each other. */
function addInbox(world: World, personId: string, all: NewNotification[], unreadCount: number, hoursApart: number) {
  const person = world.store.get('Person', personId)
  const now = world.clock.now().getTime()
  for (const [place, given] of all.entries()) {
    // The first is two hours old. With 21 hours between them the next are 23 and 44 hours old.
    const created_at = new Date(now - (2 + place * hoursApart) * 3_600_000).toISOString()
    // A read one was read the moment it was created. `given` comes last, so an entry with times of
    // its own would keep them.
    addNotification(world, person, { created_at, read_at: place < unreadCount ? null : created_at, ...given })
  }
}

export function addSampleNotifications(world: World): void {
  const oldest = { title: 'Welcome to Kirkway' }
  // 3 unread, 10 read, 2 unreadable, 89 repeats and the oldest make 105 notifications, 3 of them
  // unread.
  addInbox(world, ann.atGrace, [...unread, ...read, ...unreadable, ...inTurn(89), oldest], unread.length, 21)
  const atRiverside = [
    { title: 'Evening prayer moves to the chapel', body: 'The hall is being painted.' },
    { title: 'Thank you for the coats', body: 'We could give away 140 of them.' },
    oldest,
  ]
  addInbox(world, ann.atRiverside, atRiverside, 0, 100)
}

/** On top of her usual ones it makes 2,000, of which 300 are unread. */
export function fillInbox(world: World): void {
  // 1,895 and the usual 105 make 2,000, and 297 with the usual 3 make 300 unread. The number in
  // the title tells the repeats apart.
  const many = inTurn(1895).map((given, place) => ({ ...given, title: `${given.title} (${place + 1})` }))
  addInbox(world, ann.atGrace, many, 297, 1)
}
