import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { DirectoryHelper, reloadSessionPerson } from '../directory_helper'
import type { DirectoryPayload } from '../opt_in_payloads'
import type { PhotoChoice } from './photo_choice'

function tellOfFailure(error: unknown, doing: string): false {
  alertOops(`There was an error ${doing}. Please try again.`, error)
  return false
}

/** Sends the profiles, then the changed photos. Tells the person of a failure, and the caller whether all went well. */
export async function saveOptIn(payload: DirectoryPayload, photos: PhotoChoice[] = []): Promise<boolean> {
  try {
    await DirectoryHelper.updateDirectoryProfile(payload)
  } catch (error) {
    return tellOfFailure(error, 'updating your directory profile')
  }
  const outcomes = await Promise.allSettled(
    photos.map(({ householdId, newPhotoId }) => DirectoryHelper.updateHouseholdAvatar(householdId, newPhotoId)),
  )
  const failed = outcomes.find((outcome) => outcome.status === 'rejected')
  if (!failed) return true
  // The profiles are saved, though the host won't hear of it.
  reloadSessionPerson()
  return tellOfFailure(failed.reason, 'saving your household photo')
}
