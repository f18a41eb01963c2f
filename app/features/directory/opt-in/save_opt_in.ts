import { useRef, useState } from 'react'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { DirectoryHelper, reloadSessionPerson } from '../directory_helper'
import type { DirectoryPayload } from '../opt_in_payloads'
import type { PhotoChoice } from './photo_choice'

function tellOfFailure(error: unknown, doing: string): false {
  uILogAlert({ type: 'error', error, title: 'Oops!', message: `There was an error ${doing}. Please try again.` })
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

/** One try at a time. After one that has succeeded it stays busy: the sheet is about to close. */
export function useSubmit(attempt: () => Promise<boolean>, onSuccess?: () => void) {
  const isRunning = useRef(false)
  const [isBusy, setIsBusy] = useState(false)

  async function submit() {
    if (isRunning.current) return
    isRunning.current = true
    setIsBusy(true)
    if (await attempt()) return onSuccess?.()
    isRunning.current = false
    setIsBusy(false)
  }
  return { isBusy, submit }
}
