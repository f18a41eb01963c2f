/*
 * Fills two conversations with messages whose times are counted back from the world's clock. The
 * first history is written by hand, with small talk between messages that show replies, deletions,
 * reactions and several kinds of attachment; a countdown gives each message its hour. The second
 * is made by arithmetic on the message's number, which decides author, thread, picture and hearts.
 * Both add messages from the oldest to the newest. The first marks everything as read once its
 * last message is in.
 */
import type { Attributes, StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { cast } from '../../samples/cast.ts'
import { addCrowd } from '../../samples/crowd.ts'
import { grace as church } from '../../samples/sample_churches.ts'
import { addGroup, addMembership } from '../group-discovery/index.ts'
import { fileAttachment, gifRenditions, linkAttachment } from './attachments.ts'
import { addConversation, addMessage, markRead, membersOfConversation } from './conversation_records.ts'

const MINUTE = 60_000

/**
 * The name serves as the attachment's first argument, the file name and the address, so a file of
 * that name has to be among the scenes. The size given is the same for whichever picture it is.
 */
const picture = (name: string) =>
  fileAttachment(name, {
    filename: `${name}.jpg`,
    content_type: 'image/jpeg',
    url: `/uploads/scenes/${name}.jpg`,
    metadata: { width: 4000, height: 3000 },
  })

const clapping = '/uploads/scenes/applause.gif'

const files = {
  gif: {
    type: 'giphy',
    id: 'applause',
    title: 'applause',
    title_link: clapping,
    thumb_url: clapping,
    giphy: gifRenditions(clapping),
  },
  pdf: fileAttachment('plan', {
    filename: 'Reading plan.pdf',
    content_type: 'application/pdf',
    url: '/uploads/documents/Reading%20plan.pdf',
  }),
  text: fileAttachment('shopping', {
    filename: 'shopping.txt',
    content_type: 'text/plain',
    url: '/uploads/chat/shopping.txt',
  }),
  sound: fileAttachment('tune', {
    filename: 'Evening song.wav',
    content_type: 'audio/wav',
    url: '/uploads/chat/tune.wav',
  }),
  video: fileAttachment('sunrise', {
    filename: 'sunrise.webm',
    content_type: 'video/webm',
    url: '/uploads/chat/sunrise.webm',
    metadata: { width: 160, height: 90 },
  }),
}

/** 58 messages of Ann, Ben and Ruth over three days, up to two hours ago, which everybody has read. */
export function addAlphaHistory(world: World, conversation: StoredRecord, smallTalk: string[]): void {
  const people = ['ben', 'ann', 'ruth'] as const
  // Messages still to be written. Both the times and the small talk hang on it, so a message added
  // or removed below must be matched here, or the countdown no longer ends at 0.
  let left = 58
  const say = (name: (typeof people)[number], text: string, more: Attributes & { root?: StoredRecord } = {}) => {
    // Counts down before use: the first message has 57 left and lies 120 + 57 * 60 = 3540 minutes
    // back, which is 59 hours. The last has 0 left and lies two hours back.
    const created_at = new Date(world.clock.now().getTime() - (120 + --left * 60) * MINUTE).toISOString()
    // What the caller adds comes last, so it could also replace the text, the author or the time.
    return addMessage(world, { conversation, author: world.store.get('Person', cast[name]), text, created_at, ...more })
  }
  // Writes small talk until that many messages remain, and nothing if no more than that are left.
  // Author and line are picked before say counts down: with 58 left, 58 % 3 is 1, so Ann begins.
  const chatUntil = (remaining: number) => {
    while (left > remaining) say(people[left % 3] ?? 'ben', smallTalk[left % smallTalk.length] ?? '')
  }
  const deleted_at = world.clock.now().toISOString()

  // Writes 24 messages, from 58 left down to 34. The question about the meal comes next, and its
  // answers are spread over the rest of the history.
  chatUntil(34)
  const meal = say('ben', 'Who cooks next week?')
  say('ann', 'I could make a soup.', { root: meal })
  chatUntil(16)
  say('ruth', 'The song for Tuesday, and what we need.', { attachments: [files.sound, files.text] })
  say('ben', '', { attachments: [files.video] })
  say('ruth', 'Well done, all of you!', { attachments: [files.gif, picture('supper'), files.pdf] })
  say('ann', 'The way there: https://maps.example/grace', {
    attachments: [linkAttachment('https://maps.example/grace')],
  })
  say('ben', 'From our walk', { attachments: ['meadow', 'lake', 'dusk'].map(picture) })
  // Kept in a variable because a later message replies to it, which gives a thread whose root is
  // deleted.
  const gone = say('ruth', 'Sorry, wrong group', { attachments: [picture('garden')], deleted_at })
  chatUntil(9)
  say('ben', 'No harm done.', { root: gone })
  chatUntil(6)
  say('ruth', 'I will bring bread.', { root: meal })
  say('ann', 'And I the bowls.', { root: meal })
  say('ben', 'Forget what I said', { root: meal, deleted_at })
  say('ben', 'Dessert is on me.', { root: meal })
  const { ann, ben, ruth, dan } = cast
  say('ann', 'We start at **seven** sharp.', {
    reactions: { thumbs_up: [ben, ruth], thumbs_down: [dan], pray: [ruth], laugh: [ben], heart: [ann, ben] },
  })
  chatUntil(0)
  // Has to come after the last message, since whatever is added later would not be covered by the
  // mark.
  for (const member of membersOfConversation(world, conversation)) markRead(world, conversation, member)
}

const longConversationId = '20'

/** 2,000 messages over 60 days among 120 people. The newest has a heart from 30 of them. */
export function addLongConversation(world: World): void {
  const ann = world.store.get('Person', cast.ann)
  const others = [world.store.get('Person', cast.ben), ...addCrowd(world, { church, size: 118 })]
  const group = addGroup(world, { church, name: 'Everybody' })
  addMembership(world, group, ann, { role: 'leader' })
  for (const member of others) addMembership(world, group, member)

  // 2000 steps of 43.2 minutes make 60 days. Message 2000 is one step old, and number 0, the
  // making of the conversation, lies one step before message 1.
  const timeOf = (number: number) =>
    new Date(world.clock.now().getTime() - (2001 - number) * 43.2 * MINUTE).toISOString()
  const conversation = addConversation(world, {
    id: longConversationId,
    title: 'All of us',
    sources: [group],
    creator: ann,
    created_at: timeOf(0),
  })
  let root: StoredRecord | undefined
  for (let number = 1; number <= 2000; number++) {
    // The newest gets 30 hearts, other multiples of nine get one, and the rest get an empty list,
    // which is not counted as a reaction.
    const hearts = number === 2000 ? 30 : Number(number % 9 === 0)
    const message = addMessage(world, {
      conversation,
      author: number % 7 === 0 ? ann : (others[number % others.length] ?? ann),
      text: `Message ${number}`,
      created_at: timeOf(number),
      root: [3, 4, 12].includes(number % 20) ? root : undefined,
      attachments: number % 50 === 25 ? [picture(`view-${number}`)] : [],
      reactions: { heart: others.slice(0, hearts).map(({ id }) => id) },
    })
    // Messages 1, 21, 41 and so on begin a thread. It is set after the message is added, so 23, 24
    // and 32 answer message 21.
    if (number % 20 === 1) root = message
  }
}
