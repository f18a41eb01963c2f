import { useRef, useState } from 'react'
import type { Household } from '../directory_records'

export interface PhotoChoice {
  householdId: string
  /** Of a photo that was uploaded in this sheet. */
  newPhotoId: string | null
  /** What to show: the new photo, the stored one, or none. */
  avatarURL: string | null
}

export interface PhotoReport {
  newPhotoId: string | null
  newPhotoURL: string | null
}

export const storedPhoto = ({ id, attributes }: Household): PhotoChoice => ({
  householdId: id,
  newPhotoId: null,
  avatarURL: attributes.avatar_url || null,
})

export const changesPhoto = ({ attributes }: Household, { newPhotoId, avatarURL }: PhotoChoice): boolean =>
  Boolean(newPhotoId || (attributes.avatar_url && !avatarURL))

/** Holds the photo of a household while it is edited. */
export function usePhotoChoice(initial: PhotoChoice) {
  const [shown, setShown] = useState(initial)
  const latest = useRef(initial)
  const runningUpload = useRef<Promise<boolean>>(undefined)

  return {
    avatarURL: shown.avatarURL,

    photoUploadedHandler({ newPhotoId, newPhotoURL }: PhotoReport) {
      latest.current = { householdId: initial.householdId, newPhotoId, avatarURL: newPhotoURL }
      setShown(latest.current)
    },

    onUploadStart(succeeds: Promise<boolean>) {
      runningUpload.current = succeeds.finally(() => {
        runningUpload.current = undefined
      })
    },

    /** The choice once a running upload is over; nothing if that fails. */
    async settled(): Promise<PhotoChoice | undefined> {
      return (await runningUpload.current) === false ? undefined : latest.current
    },
  }
}
