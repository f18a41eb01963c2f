import { compareStructural } from 'mobx'
import { useContext, useEffect, useState } from 'react'
import { Alert } from '@/platform/windows/alert'
import { ModalContext } from './modal_context'

interface Unsaved {
  place: 'sheet' | 'screen' | 'chat'
  /** Which one: each has a `hold` of its own. */
  sheet: unknown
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
  const sheet = useContext(ModalContext)?.hold
  const place = isInChat ? 'chat' : sheet ? 'sheet' : 'screen'
  useEffect(() => {
    if (!hasChanges) return undefined
    const changes: Unsaved = { place, sheet }
    unsaved.add(changes)
    return () => void unsaved.delete(changes)
  }, [hasChanges, place, sheet])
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

/** Closes one sheet. Asks before anything that was changed in it is lost. */
export function leaveSheet(sheet: unknown, close: () => void): void {
  if ([...unsaved].some((changes) => changes.sheet === sheet)) askToDiscard(close)
  else close()
}
