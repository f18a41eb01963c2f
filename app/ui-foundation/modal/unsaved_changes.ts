import { compareStructural } from 'mobx'
import { useContext, useEffect, useState } from 'react'
import { Alert, type AlertButton } from '@/platform/windows/alert'
import { ModalContext, type ModalContextValue } from './modal_context'

interface Unsaved {
  /** A sheet is told from others by its `hold`. */
  place: 'screen' | 'chat' | NonNullable<ModalContextValue['hold']>
}

const unsaved = new Set<Unsaved>()
const beingSent = new Set<Unsaved>()

const usePlace = () => useContext(ModalContext)?.hold ?? 'screen'

interface Options {
  /** What it is compared with: without it, the first value. */
  saved?: unknown
  /** Then all of it is saved. */
  isSent?: boolean | undefined
  isInChat?: boolean
}

/** Keeps links, pushes and tabs from throwing away unasked what somebody has typed or chosen. Tells if there is any. */
export function useUnsavedChanges(value: unknown, { saved, isSent, isInChat }: Options = {}): boolean {
  const [firstValue] = useState(value)
  const hasChanges = !isSent && !compareStructural(value, saved ?? firstValue)
  const isClosed = useContext(ModalContext)?.isClosed
  const around = usePlace()
  const place = isInChat ? 'chat' : around
  useEffect(() => {
    if (!hasChanges || isClosed) return undefined
    const changes: Unsaved = { place }
    unsaved.add(changes)
    return () => void unsaved.delete(changes)
  }, [hasChanges, isClosed, place])
  return hasChanges
}

/**
 * Nobody can discard any more what is on its way to the service. `SendingForm` says so of what is held inside of it; for
 * what the screen around a sheet holds, call it there.
 */
export function useChangesBeingSent(isSending: boolean): void {
  const place = usePlace()
  useEffect(() => {
    if (!isSending) return undefined
    const changes: Unsaved = { place }
    beingSent.add(changes)
    return () => void beingSent.delete(changes)
  }, [isSending, place])
}

let leaving: (() => void) | undefined
/** Of the question that is open: whether the person stays. */
let answer: Promise<boolean> | undefined

/** For work that is about to send the changes: nothing is sent while somebody reads the question, nor after a "Discard". */
export const isStillKept = async (): Promise<boolean> => (await answer) ?? true

/** Who opens a link while the question is open means that one, and has nothing left to discard after it. */
function askOnce(title: string, message: string, { leave, ...button }: AlertButton & { leave: () => void }): void {
  const isAsked = leaving !== undefined
  leaving = leave
  if (isAsked) return
  const { promise, resolve } = Promise.withResolvers<boolean>()
  answer = promise
  const end = (stays: boolean) => {
    const chosen = leaving
    leaving = undefined
    answer = undefined
    resolve(stays)
    return chosen
  }
  Alert.alert(title, message, [
    { text: "Don't leave", style: 'cancel', onPress: () => void end(true) },
    { ...button, onPress: () => end(false)?.() },
  ])
}

const askToLeaveSending = (leave: () => void): void =>
  askOnce(
    'Leave the screen?',
    'Your changes are still being saved. If that fails, you will have to enter them again.',
    { text: 'Leave', leave },
  )

export const askToDiscard = (discard: () => void): void =>
  askOnce('Discard changes?', 'You have unsaved changes. Are you sure you want to discard them and leave the screen?', {
    text: 'Discard',
    style: 'destructive',
    leave: discard,
  })

/** Leads elsewhere, which closes all sheets, and perhaps the screens and the chat. Asks before anything is lost. */
export function leaveFor(visit: () => void, { screensStay = false, chatStays = false } = {}): void {
  const stays = ({ place }: Unsaved) => (place === 'screen' && screensStay) || (place === 'chat' && chatStays)
  const isBeingSent = ({ place }: Unsaved) => [...beingSent].some((sent) => sent.place === place)
  const left = [...unsaved].filter((changes) => !stays(changes))
  if (left.length === 0) visit()
  else if (left.every(isBeingSent)) askToLeaveSending(visit)
  else askToDiscard(visit)
}

/** Closes one sheet. Asks before anything that was changed in it is lost. */
export function leaveSheet(sheet: Unsaved['place'], close: () => void): void {
  if ([...unsaved].some(({ place }) => place === sheet)) askToDiscard(close)
  else close()
}
