import { useEffect, useEffectEvent, useState } from 'react'
import type { ImagePickerResult } from '../../../host/adapter_kinds'
import { ImagePicker } from '../../../host/adapters'
import { chatHost, showAlert } from '../../../host/host'
import { type PickedFile, pickedFilesOf } from '../../../messages/attachments/uploads/picked_files'

/** Under it lies the place of the draft that waits for a photo, and since when. */
const PICKING_KEY = 'chat_picking_for'

const changeWaiting = (change: (place: unknown) => unknown) => chatHost().changeStoredValue(PICKING_KEY, change)

/** The answer to who waits no longer. */
const givenUp: ImagePickerResult = { canceled: true }

function deleteCopies(picked: ImagePickerResult): void {
  for (const { uri } of pickedFilesOf(picked)) chatHost().deleteFile(uri)
}

/** Hands over what the person picks. Android may end the app behind the camera: then it comes at the next start. */
export function usePicking(place: string, onPicked: (files: PickedFile[]) => void) {
  /** What ends each. The phone may still fetch photos when its own window has gone. */
  const [running, setRunning] = useState<(() => void)[]>([])
  async function pick(open: () => Promise<ImagePickerResult>): Promise<void> {
    const { promise: end, resolve } = Promise.withResolvers<ImagePickerResult>()
    const stop = () => resolve(givenUp)
    setRunning((before) => [...before, stop])
    changeWaiting(() => ({ place, since: Date.now() }))
    try {
      const picked = open()
      const result = await Promise.race([picked, end])
      // The phone copies them all the same.
      if (result === givenUp) picked.then(deleteCopies, () => {})
      const files = pickedFilesOf(result)
      onPicked(files)
      if (files.length < (result.assets?.length ?? 0)) throw new Error('A file has no size or no type')
    } catch {
      showAlert('Oops', 'We were unable to get this photo. Please try again.')
    }
    changeWaiting(() => undefined)
    setRunning((before) => before.filter((one) => one !== stop))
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
  const stopPicking = () => {
    for (const stop of running) stop()
  }
  return { pick, isPicking: running.length > 0, stopPicking }
}
