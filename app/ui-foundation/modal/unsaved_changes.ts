import { compareStructural } from 'mobx'
import { useContext, useEffect, useEffectEvent, useState } from 'react'
import { Alert } from '@/platform/windows/alert'
import { ModalContext } from './modal_context'

interface Unsaved {
  isInSheet: boolean
  discard: () => void
}

const unsaved = new Set<Unsaved>()

interface Options {
  /** What it is compared with: without it, the first value. */
  saved?: unknown
  /** Closes a sheet that would stay otherwise, since it asks before it goes. */
  discard?: () => void
}

/** Keeps links, pushes and tabs from throwing away unasked what somebody has typed or chosen. */
export function useUnsavedChanges(value: unknown, { saved, discard = () => {} }: Options = {}): void {
  const [firstValue] = useState(value)
  const hasChanges = !compareStructural(value, saved ?? firstValue)
  const isInSheet = useContext(ModalContext) !== undefined
  const onDiscard = useEffectEvent(discard)
  useEffect(() => {
    if (!hasChanges) return undefined
    const changes = { isInSheet, discard: () => onDiscard() }
    unsaved.add(changes)
    return () => void unsaved.delete(changes)
  }, [hasChanges, isInSheet])
}

/** Leads elsewhere, which closes all sheets, and perhaps the screens that are open. Asks before anything is lost. */
export function leaveFor(visit: () => void, { screensStay = false } = {}): void {
  const lost = [...unsaved].filter(({ isInSheet }) => isInSheet || !screensStay)
  const discard = () => {
    for (const changes of lost) changes.discard()
    visit()
  }
  if (lost.length === 0) {
    visit()
    return
  }
  Alert.alert(
    'Discard changes?',
    'You have unsaved changes. Are you sure you want to discard them and leave the screen?',
    [
      { text: "Don't leave", style: 'cancel' },
      { text: 'Discard', style: 'destructive', onPress: discard },
    ],
  )
}
