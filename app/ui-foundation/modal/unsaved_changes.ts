import { compareStructural } from 'mobx'
import { useContext, useEffect, useEffectEvent, useState } from 'react'
import { Alert } from '@/platform/windows/alert'
import { ModalContext } from './modal_context'

interface Unsaved {
  place: 'sheet' | 'screen' | 'chat'
  discard: () => void
}

const unsaved = new Set<Unsaved>()

interface Options {
  /** What it is compared with: without it, the first value. */
  saved?: unknown
  /** Closes a sheet that would stay otherwise, since it asks before it goes. */
  discard?: () => void
  isInChat?: boolean
}

/** Keeps links, pushes and tabs from throwing away unasked what somebody has typed or chosen. */
export function useUnsavedChanges(value: unknown, { saved, discard = () => {}, isInChat }: Options = {}): void {
  const [firstValue] = useState(value)
  const hasChanges = !compareStructural(value, saved ?? firstValue)
  const isInSheet = useContext(ModalContext) !== undefined
  const place = isInChat ? 'chat' : isInSheet ? 'sheet' : 'screen'
  const onDiscard = useEffectEvent(discard)
  useEffect(() => {
    if (!hasChanges) return undefined
    const changes: Unsaved = { place, discard: () => onDiscard() }
    unsaved.add(changes)
    return () => void unsaved.delete(changes)
  }, [hasChanges, place])
}

/** Leads elsewhere, which closes all sheets, and perhaps the screens and the chat. Asks before anything is lost. */
export function leaveFor(visit: () => void, { screensStay = false, chatStays = false } = {}): void {
  const stays = { sheet: false, screen: screensStay, chat: chatStays }
  const lost = [...unsaved].filter(({ place }) => !stays[place])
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
