import { compareStructural } from 'mobx'
import { useContext, useEffect, useState } from 'react'
import { Alert } from '@/platform/windows/alert'
import { ModalContext } from './modal_context'

interface Unsaved {
  place: 'sheet' | 'screen' | 'chat'
}

const unsaved = new Set<Unsaved>()

interface Options {
  /** What it is compared with: without it, the first value. */
  saved?: unknown
  isInChat?: boolean
}

/** Keeps links, pushes and tabs from throwing away unasked what somebody has typed or chosen. Tells if there is any. */
export function useUnsavedChanges(value: unknown, { saved, isInChat }: Options = {}): boolean {
  const [firstValue] = useState(value)
  const hasChanges = !compareStructural(value, saved ?? firstValue)
  const isInSheet = useContext(ModalContext) !== undefined
  const place = isInChat ? 'chat' : isInSheet ? 'sheet' : 'screen'
  useEffect(() => {
    if (!hasChanges) return undefined
    const changes: Unsaved = { place }
    unsaved.add(changes)
    return () => void unsaved.delete(changes)
  }, [hasChanges, place])
  return hasChanges
}

export const askToDiscard = (discard: () => void): void =>
  Alert.alert(
    'Discard changes?',
    'You have unsaved changes. Are you sure you want to discard them and leave the screen?',
    [
      { text: "Don't leave", style: 'cancel' },
      { text: 'Discard', style: 'destructive', onPress: discard },
    ],
  )

/** Leads elsewhere, which closes all sheets, and perhaps the screens and the chat. Asks before anything is lost. */
export function leaveFor(visit: () => void, { screensStay = false, chatStays = false } = {}): void {
  const stays = { sheet: false, screen: screensStay, chat: chatStays }
  if ([...unsaved].every(({ place }) => stays[place])) visit()
  else askToDiscard(visit)
}
