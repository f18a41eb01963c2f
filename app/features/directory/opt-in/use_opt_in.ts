import { useState } from 'react'
import { useWrite } from '@/core-services/query-cache/writes'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { DirectoryHelper } from '../directory_helper'
import { holdMyStatus, reloadDirectory } from '../directory_queries'
import { makePatchPayload, makeRemoveProfilePatchPayload } from '../opt_in_payloads'
import type { HouseholdPeopleData } from '../opt_in_records'
import { type OptInPeople, type OptInSource, peopleToSend } from './opt_in_people'
import type { PhotoChoice } from './photo_choice'

interface Order {
  edited: OptInPeople
  /** Then nobody is listed any more. */
  isRemoval?: boolean
  /** The changed photos of households. */
  photos?: PhotoChoice[]
}

class PhotoNotSaved extends Error {}

async function carryToService(source: OptInSource, { edited, isRemoval, photos = [] }: Order): Promise<void> {
  const people = await peopleToSend(source, edited)
  await DirectoryHelper.updateDirectoryProfile(
    isRemoval ? makeRemoveProfilePatchPayload(people) : makePatchPayload(people),
  )
  holdMyStatus(!isRemoval && edited.me.includePerson ? 'participant' : 'viewer')
  const outcomes = await Promise.allSettled(
    photos.map(({ householdId, newPhotoId }) => DirectoryHelper.updateHouseholdAvatar(householdId, newPhotoId)),
  )
  const failed = outcomes.find((outcome) => outcome.status === 'rejected')
  if (failed) throw new PhotoNotSaved('A household photo was not saved', { cause: failed.reason })
}

function failure(error: unknown): string {
  const what = error instanceof PhotoNotSaved ? 'saving your household photo' : 'updating your directory profile'
  return `There was an error ${what}. Please try again.`
}

/** What the sheet edits, and the one write for all of it: no save overtakes a removal. */
export function useOptIn(source: OptInSource, onSaved: () => void) {
  const [me, updateMe] = useState(source.me)
  const [others, setOthers] = useState(source.others)
  const saving = useWrite<Order>(
    {
      name: 'directory profile',
      send: (order) => carryToService(source, order),
      ifLost: 'sendAgain',
      failure,
      // Nobody waits for that: the sheet closes once the service has accepted.
      thenRead: () => void reloadDirectory(),
    },
    onSaved,
  )
  const edited = { me, others }
  useUnsavedChanges(edited)
  return {
    me,
    updateMe,
    others,
    updateOthers: (members: HouseholdPeopleData) => setOthers((people) => ({ ...people, ...members })),
    saving,
    save: (photos: PhotoChoice[] = []) => saving.send({ edited, photos }),
    remove: () => saving.send({ edited, isRemoval: true }),
  }
}
