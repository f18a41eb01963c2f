/*
 * Builds the chat that the sample world begins with, and on request a much larger one. Both go
 * through one seeding function, which makes a conversation, writes its messages from the oldest on
 * and marks them as read at the point that leaves the wanted number unread. Times are counted back
 * from the world's clock. The groups, teams and people of the basic samples must already be in the
 * store, because they are looked up by their ids.
 */
import type { StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { cast, groupIds, teamIds } from '../../samples/cast.ts'
import { addCrowd } from '../../samples/crowd.ts'
import { grace as church } from '../../samples/sample_churches.ts'
import { addGroup, addMembership } from '../group-discovery/index.ts'
import { addServiceType, addTeam, addTeamLeader } from '../scheduling/teams.ts'
import { sourcesOf } from './chat_groups.ts'
import {
  addConversation,
  addMessage,
  conversationsOf,
  markRead,
  membershipIn,
  membersOfConversation,
} from './conversation_records.ts'
import { addAlphaHistory } from './message_samples.ts'

/** Ann is in all of them, and Ben in all but the one of the group "Recovery". */
export const conversationIds = {
  /** Of the group "Alpha", which Ann leads. Two messages are unread. */
  alpha: '12',
  /** Of the team "Worship". */
  worship: '13',
  /** Ann has made it and not written yet. */
  empty: '14',
  /** With three unread messages. */
  muted: '15',
  hundredUnread: '16',
  /** Ann is a plain member. */
  recovery: '17',
  /** Of "Recovery" too. Only its leaders may write. */
  frozen: '18',
}

const lines = [
  'Thanks, everyone!',
  'I can bring the coffee.',
  'Running ten minutes late, start without me.',
  'Does anybody have a spare folding table?',
  'That was a lovely evening. Let us do it again before the summer, and bring the neighbours along next time.',
  'Count me in.',
  'The side door will be open from six.',
]

/**
 * The place in this list matters: it decides the age, the source and, for the first, the id. The
 * second title is never used, because the conversation "Welcome" takes its place.
 */
const topics = (
  'Book club,Car sharing,Coffee rota,Summer picnic,Lost and found,Reading plan,Weekend away,Birthdays,Meal train,' +
  'Moving day,Recipes,Photos,Newcomers,Christmas,Easter breakfast,Garden day,Questions,Film night,Thank you'
).split(',')

interface Seed {
  id?: string
  title: string
  source: StoredRecord
  /** Since its last message. */
  hours: number
  /**
   * If left out, as many as are unread, but at least one. An empty conversation has to ask for 0.
   */
  messages?: number
  unread?: number
  /** Adds what was written before. */
  history?: (conversation: StoredRecord) => void
}

/** Another member writes all of its messages, a minute apart. */
function seed(
  world: World,
  { id, title, source, hours, history, unread = 0, messages = Math.max(unread, 1) }: Seed,
): StoredRecord {
  const ann = world.store.get('Person', cast.ann)
  // Counts back from the time of the last message: with 1 hour and 2 messages, they are 62 and 61
  // minutes old.
  const minutesAgo = (minutes: number) =>
    new Date(world.clock.now().getTime() - (hours * 60 + minutes) * 60_000).toISOString()
  // Made 4320 minutes, or three days, before the first message written here. That also leaves room
  // for the Alpha history, whose oldest message is 59 hours old.
  const conversation = addConversation(world, {
    id,
    title,
    sources: [source],
    creator: ann,
    created_at: minutesAgo(messages + 4320),
  })
  // Runs before the loop, so that the older messages are added first.
  history?.(conversation)
  const members = membersOfConversation(world, conversation)
  // The first member who is not Ann, or Ann herself if she is alone.
  const author = members.find((member) => member !== ann) ?? ann
  for (let left = messages; left > 0; left--) {
    addMessage(world, {
      conversation,
      author,
      text: lines[(hours + left) % lines.length] ?? '',
      created_at: minutesAgo(left),
    })
    // Marks as read when just the unread ones are still to come. With 0 unread that is after the
    // last message. If all are unread, as with 3 of 3, the count never reaches 4 and nothing is
    // marked here.
    if (left === unread + 1) for (const member of members) markRead(world, conversation, member)
  }
  return conversation
}

export function addChatSamples(world: World): void {
  const { store } = world
  const [alpha, recovery] = [store.get('Group', groupIds.alpha), store.get('Group', groupIds.recovery)]
  const [worship, welcome] = [store.get('Team', teamIds.worship), store.get('Team', teamIds.welcome)]
  // Stands in place of "qualified", which people without a stored status are shown with.
  store.change(store.get('Person', cast.nan), { attributes: { age_qualification_status: 'unknown' } })

  const history = (conversation: StoredRecord) => addAlphaHistory(world, conversation, lines)
  seed(world, { id: conversationIds.alpha, title: 'Tuesday evenings', source: alpha, hours: 1, unread: 2, history })
  seed(world, { id: conversationIds.worship, title: 'Worship', source: worship, hours: 3 })
  // The 0 is needed, since leaving it out would write one message.
  seed(world, { id: conversationIds.empty, title: 'Autumn retreat', source: alpha, hours: 0, messages: 0 })
  const muted = seed(world, { id: conversationIds.muted, title: 'Jokes and memes', source: alpha, hours: 5, unread: 3 })
  // Muting belongs to Ann's membership, so the conversation stays unmuted for the others.
  store.change(membershipIn(world, muted, store.get('Person', cast.ann)), { attributes: { muted: true } })
  seed(world, { id: conversationIds.hundredUnread, title: 'Prayer requests', source: alpha, hours: 26, unread: 100 })
  seed(world, { id: conversationIds.recovery, title: 'Checking in', source: recovery, hours: 30 })
  for (const [index, title] of topics.entries()) {
    // The gaps grow with the index: 50, 80 and 170 hours, up to 9770 for the last, which is more
    // than a year.
    const hours = 50 + 30 * index ** 2
    // Index 0 gets the fixed id and, as a multiple of three, the source "Recovery". Index 1 is the
    // one conversation of the team "Welcome". Of the rest, multiples of three belong to "Recovery"
    // and the others to "Alpha".
    seed(
      world,
      index === 1
        ? { title: 'Welcome', source: welcome, hours }
        : { ...(index === 0 && { id: conversationIds.frozen }), title, source: index % 3 ? alpha : recovery, hours },
    )
  }
  // Has to follow the loop, which makes this conversation in its first round.
  store.change({ type: 'Conversation', id: conversationIds.frozen }, { attributes: { replies_disabled: true } })
}

/** Ann has 300 conversations and chats in 7 groups. She leads all the teams of two further service types. */
export function addManyConversations(world: World): void {
  const { store } = world
  const person = (id: string) => store.get('Person', id)
  const ann = person(cast.ann)
  // A function and not a value, because it is asked again after groups have been added.
  const groups = () => sourcesOf(world, ann).filter(({ type }) => type === 'Group')

  // Adds what is missing to make seven: if Ann chats in four groups already, the first three names
  // are used. The number is settled before the loop begins.
  for (const name of ['Big Table', 'Cyclists', 'Dads', 'Elders', 'Young adults'].slice(0, 7 - groups().length)) {
    const group = addGroup(world, { church, name })
    addMembership(world, group, ann, { role: 'leader' })
    // Gives one group 120 members: these 118 with Ann and Ben. The others have just the two of
    // them.
    const crowd =
      name === 'Big Table' ? [person(cast.cleo), person(cast.eli), ...addCrowd(world, { church, size: 116 })] : []
    for (const member of [person(cast.ben), ...crowd]) addMembership(world, group, member)
  }

  for (const [name, word, size] of [
    ['Youth Night', 'Youth', 10],
    ['Camp Week', 'Camp', 11],
  ] as const) {
    const serviceTypes = [addServiceType(world, { church, name })]
    for (let number = 1; number <= size; number++) {
      addTeamLeader(world, addTeam(world, { church, name: `${word} ${number}`, serviceTypes }), ann)
    }
  }

  const sources = groups()
  // Goes on from the conversations she already has. With 24 of them, the new ones are numbered 25
  // to 300, and the total is 300.
  for (let number = conversationsOf(world, ann).length + 1; number <= 300; number++) {
    // Takes the groups in turn, so that the topics are spread evenly. Without any group there is
    // no source, and nothing is added.
    const source = sources[number % sources.length]
    if (source) seed(world, { title: `Topic ${number}`, source, hours: 40 + number })
  }
}
