import { useState } from 'react'

/** For what has another look without its picture: gives the address until the picture has failed to load. */
export function usePicture(address: string | null | undefined) {
  const [broken, setBroken] = useState<typeof address>()
  return { picture: address && address !== broken ? address : undefined, onError: () => setBroken(address) }
}
