import { Button, type ButtonProps, Spinner, space, useTheme } from 'brindo'
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { offerActions } from '@/ui-foundation/offer_actions'
import type { CalendarEvent } from '../calendar/calendar_records'
import { type BookmarkTarget, bookmarkSheet } from './bookmark_choices'
import { updateBookmark } from './update_bookmark'

interface BookmarkProps {
  event: CalendarEvent
  /** Reads the event again: only the service says what is bookmarked. */
  refreshHandler: () => Promise<void>
}

export function CalendarBookmarkBar(props: BookmarkProps) {
  const { isInGuestMode } = useGlobalsFor('auth')
  return isInGuestMode ? null : <CalendarBookmarkButton {...props} />
}

function CalendarBookmarkButton({ event, refreshHandler }: BookmarkProps) {
  const isChanging = useRef(false)
  const [busyText, setBusyText] = useState<string>()
  const { bookmarked } = event.attributes
  const look = useLook(Boolean(bookmarked), busyText)

  async function change(target: BookmarkTarget) {
    if (isChanging.current) return
    isChanging.current = true
    setBusyText(bookmarked ? 'Removing...' : 'Adding...')
    await updateBookmark(event, target)
    await refreshHandler()
    isChanging.current = false
    setBusyText(undefined)
  }

  function press() {
    if (isChanging.current) return
    const sheet = bookmarkSheet(event)
    if (!sheet) return void change('current')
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
