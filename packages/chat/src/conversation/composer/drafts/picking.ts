import { useEffect, useEffectEvent, useState } from 'react'
import type { ImagePickerResult } from '../../../host/adapter_kinds'
import { ImagePicker } from '../../../host/adapters'
import { chatHost, showAlert } from '../../../host/host'
import { type PickedFile, pickedFilesOf } from '../../../messages/attachments/uploads/picked_files'

/** Under it lies the place of the draft that waits for a photo, and since when. */
const PICKING_KEY = 'chat_picking_for'

const changeWaiting = (change: (place: unknown) => unknown) => chatHost().changeStoredValue(PICKING_KEY, change)

/** Hands over what the person picks. Android may end the app behind the camera: then it comes at the next start. */
export function usePicking(place: string, onPicked: (files: PickedFile[]) => void) {
  /** The phone may still fetch photos when its own window has gone. */
  const [running, setRunning] = useState(0)
  async function pick(open: () => Promise<ImagePickerResult>): Promise<void> {
    setRunning((before) => before + 1)
    changeWaiting(() => ({ place, since: Date.now() }))
    try {
      const result = await open()
      const files = pickedFilesOf(result)
      onPicked(files)
      if (files.length < (result.assets?.length ?? 0)) throw new Error('A file has no size or no type')
    } catch {
      showAlert('Oops', 'We were unable to get this photo. Please try again.')
    }
    changeWaiting(() => undefined)
    setRunning((before) => before - 1)
  }

  const takeInterrupted = useEffectEvent((waiting: unknown) => {
    const { place: waitingPlace, since = 0 } = (waiting ?? {}) as { place?: string; since?: number }
    if (waitingPlace === place) pick(() => ImagePicker.getInterruptedAsync(since))
  })
  useEffect(
    () =>
      changeWaiting((waiting) => {
        takeInterrupted(waiting)
        return waiting
      }),
    [],
  )
  return { pick, isPicking: running > 0 }
}
