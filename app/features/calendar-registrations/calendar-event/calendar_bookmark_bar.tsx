import { Button, type ButtonProps, Spinner, space, useTheme } from 'brindo'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { appEvents, MY_SCHEDULE_CHANGED } from '@/core-services/app-state/app_events'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { useWrite } from '@/core-services/query-cache/writes'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { offerActions } from '@/ui-foundation/offer_actions'
import { useArrival } from '@/ui-foundation/use_arrival'
import type { CalendarEvent } from '../calendar/calendar_records'
import { bookmarkChange } from './bookmark_change'
import { type BookmarkTarget, bookmarkSheet } from './bookmark_choices'

interface BookmarkProps {
  event: CalendarEvent
  /** Reads the event again: only the service says what is bookmarked. */
  refreshHandler: () => Promise<unknown>
}

export function CalendarBookmarkBar(props: BookmarkProps) {
  const { isInGuestMode } = useGlobalsFor('auth')
  return isInGuestMode ? null : <CalendarBookmarkButton {...props} />
}

function CalendarBookmarkButton({ event, refreshHandler }: BookmarkProps) {
  const { bookmarked } = event.attributes
  const { isSending, send } = useWrite({
    ...bookmarkChange(event),
    thenRead() {
      appEvents.emit(MY_SCHEDULE_CHANGED)
      return refreshHandler()
    },
  })
  // A second tap on "Add bookmark" doesn't ask about removing it.
  useArrival(isSending)
  // What the press has begun: the event may be read before that ends.
  const [verb, setVerb] = useState('')
  const busyText = isSending ? verb : undefined
  const look = useLook(Boolean(bookmarked), busyText)

  function change(target: BookmarkTarget) {
    if (!isSending) setVerb(bookmarked ? 'Removing...' : 'Adding...')
    send(target)
  }

  function press() {
    if (isSending) return
    const sheet = bookmarkSheet(event)
    if (!sheet) return change('current')
    const actions = sheet.choices.map(({ label, target }) => ({
      label,
      action: () => (target === 'schedule' ? proposeVisit('/view-my-schedule') : change(target)),
    }))
    offerActions(actions, sheet.title)
  }

  return (
    <View style={styles.row}>
      {busyText && (
        <View style={styles.spinner}>
          <Spinner size={20} />
        </View>
      )}
      <Button secondary adjustsFontSizeToFit {...look} onPress={press} />
    </View>
  )
}

function useLook(bookmarked: boolean, busyText: string | undefined): ButtonProps {
  const { brand, textSuccess, text3 } = useTheme()
  if (!bookmarked && !busyText) {
    return { minor: true, text: 'Add bookmark', iconRight: 'general#down-chevron', iconRightStyle: { color: brand } }
  }
  const plain = { plain: true, buttonInnerStyle: styles.plainInside, textStyle: { fontSize: 14, color: textSuccess } }
  if (busyText) return { ...plain, text: busyText }
  return {
    ...plain,
    text: 'Bookmarked',
    icon: 'check',
    iconType: 'FontAwesome6',
    iconStyle: { color: textSuccess },
    iconRight: 'general#outlined-dots',
    iconRightStyle: { color: text3 },
  }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginTop: space(1) },
  spinner: { width: 20, height: 20, marginRight: space(1) },
  plainInside: { paddingHorizontal: 0, minHeight: 20 },
})
