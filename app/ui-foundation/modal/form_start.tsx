import { NavigationContext } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import type { FailureTexts } from '../errors/error_boundary'
import { Loaded } from '../errors/loaded'
import { OverlayView } from '../overlay_view'

interface FirstReadProps<Data> {
  read: () => Promise<Data>
  onRead: (data: Data) => void
}

/** Reads what a sheet's form begins with: past the cache at every opening, and never while somebody types. */
export const FormStart = <Data,>({ read, onRead, ...texts }: FirstReadProps<Data> & FailureTexts) => (
  // The sheet's header leads back, not the stack below.
  <NavigationContext value={undefined}>
    <Loaded {...texts}>
      <FirstRead read={read} onRead={onRead} />
    </Loaded>
  </NavigationContext>
)

function FirstRead<Data>({ read, onRead }: FirstReadProps<Data>) {
  const [failure, setFailure] = useState<unknown>()
  const begin = useEffectEvent(() => void read().then(onRead, setFailure))
  useEffect(() => begin(), [])
  if (failure) throw failure
  return <OverlayView isVisible />
}
