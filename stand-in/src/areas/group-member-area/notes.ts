// What leaders write down about an event.
import { Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { refer, refersTo, type StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { groupOf } from '../group-discovery/index.ts'
import { personOf } from '../group-discovery/members.ts'
import { addressedEvent, eventPath, recordOf } from './event_view.ts'

/**
 * The church and the group are taken from the event, not from the caller, so a note cannot
 * disagree with its event about where it belongs.
 */
export const addEventNote = (world: World, event: StoredRecord, person: StoredRecord, body: string): StoredRecord =>
  world.store.add({
    type: 'GroupEventNote',
    church: event.church,
    attributes: { body },
    relationships: { event: refer(event), person: refer(person), group: refer(groupOf(world, event)) },
  })

/**
 * The gate for all the note routes: it finds the event and refuses an asker who may not read
 * notes, so reading and writing need the same ability.
 */
const notedEvent = (ask: Ask) => addressedEvent(ask, ({ notes }) => notes.can_read)

function ownNote(ask: Ask): StoredRecord {
  const own = recordOf(ask, 'GroupEventNote', notedEvent(ask), ask.person)
  // Compared as objects, not by id, which relies on the store handing out the same object for a
  // record each time. An asker with no note has `own` undefined, which also ends in the 403, so
  // past this line `own` is a real record.
  if (ask.find('GroupEventNote', ask.params['note']) !== own) throw new Refusal(403, "The note is somebody else's")
  return own
}

/**
 * An empty, null or missing body is refused, but one of spaces alone passes. A number is stored as
 * text.
 */
function bodyOf(ask: Ask): string {
  const { body } = ask.input.attributes
  if (!body) throw new Refusal(422, "can't be blank", 'body')
  return String(body)
}

export const groupEventNotes: Area = {
  types: {
    GroupEventNote: {
      called: 'Note',
      self: '/groups/v2/me/groups/:group/events/:event/notes/:id',
      attributes: ({ relationships }, { asker }) => ({
        abilities: { can_update: refersTo(relationships['person'], asker?.id ?? '') },
      }),
      relationships: { owner: (note, view) => ({ ...personOf(view, note), type: 'GroupNoteOwner' }) },
    },
    GroupNoteOwner: {
      shows: 'Person',
      called: 'Owner',
      attributes: ({ attributes: { first_name, avatar_url } }) => ({ first_name, avatar_url }),
    },
  },
  routes: (on) => {
    // Lists the notes of every author on the event, whereas my_note picks out the asker's.
    on.get(`${eventPath}/notes`, (ask) => ask.list(ask.store.owned('GroupEventNote', 'event', notedEvent(ask))))
    on.get(`${eventPath}/my_note`, (ask) => {
      const note = recordOf(ask, 'GroupEventNote', notedEvent(ask), ask.person)
      if (!note) throw new Refusal(404, 'You have no note on this event')
      return ask.show(note)
    })
    // Arguments run from left to right: notedEvent refuses before bodyOf reads the input, so an
    // asker without the right gets 403 or 404 rather than 422, and a blank body stores nothing.
    on.post(`${eventPath}/notes`, (ask) =>
      ask.show(addEventNote(ask.world, notedEvent(ask), ask.person, bodyOf(ask)), { status: 201 }),
    )
    // ownNote runs before bodyOf, so ownership is settled before the text is judged.
    on.patch(`${eventPath}/notes/:note`, (ask) =>
      ask.show(ask.store.change(ownNote(ask), { attributes: { body: bodyOf(ask) } })),
    )
    on.delete(`${eventPath}/notes/:note`, (ask) => void ask.store.remove(ownNote(ask)))
  },
}
