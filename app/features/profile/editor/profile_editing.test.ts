/*
 * Checks that `isComplete` waits for a photo pick that is still open, and what ends up among the
 * changes to be sent.
 */
import type { PersonRecord } from '@/core-services/session/person_record'
import { PersonStore } from '@/core-services/session/person_store'
import { ProfileEditing } from './profile_editing'

/**
 * The lists are there because `ProfileEditing` builds its contact lists from them.
 */
const ann = { id: '1001', type: 'Person', attributes: {}, phoneNumbers: [], emails: [], addresses: [] }

test.each([
  ['waits for a photo that the phone is still fetching', 'file:///me.jpg', { avatar: '7' }],
  ['goes on without one that was not chosen', undefined, {}],
])('"Update" %s', async (_, uri, changes) => {
  // `uploadPhoto` reads the id of the first entry, so '7' becomes the `avatar`.
  const answer = new Response(JSON.stringify({ data: [{ id: '7' }] }))
  jest.spyOn(PersonStore, 'uploadProfilePhoto').mockResolvedValue(answer)
  const editing = new ProfileEditing(ann as unknown as PersonRecord)
  const picked = Promise.withResolvers<string | undefined>()
  editing.photo.pick(picked.promise)
  // Called before the pick resolves; the other way round, the waiting wouldn't be tested.
  const isComplete = editing.isComplete()
  picked.resolve(uri)
  expect(await isComplete).toBe(true)
  // `avatar_url` is missing here because the draft shows it without recording it as a change.
  expect(editing.draft.changes.attributes).toEqual(changes)
})
