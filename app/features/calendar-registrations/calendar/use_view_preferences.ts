import { useState } from 'react'
import { useAsyncStorage } from '@/core-services/stored-values/use_async_storage'
import { useCalendarConfiguration } from './calendar_api'
import { type CalendarView, chooseView } from './view_choice'

const icons = { gallery: 'calendar#roomsReverse', list: 'calendar#listView' }

/** Waits for what is stored: else the church's default would be fetched and drawn first. */
export const useStoredView = () => useAsyncStorage<CalendarView | null>('@MyKirkway:calendarSelectedView', null, true)

/** The view that a link asks for counts until the person switches. */
export function useViewPreferences(viewOfLink: string | undefined) {
  const configuration = useCalendarConfiguration()
  const [storedView, setStoredView] = useStoredView()
  const [hasSwitched, setHasSwitched] = useState(false)
  const { view, hasMultipleViews } = chooseView(configuration, hasSwitched ? [storedView] : [viewOfLink, storedView])
  const nextView = view === 'list' ? 'gallery' : 'list'
  return {
    view,
    hasMultipleViews,
    nextIcon: icons[nextView],
    goToNextView() {
      setStoredView(nextView)
      setHasSwitched(true)
    },
  }
}

export type ViewPreferences = ReturnType<typeof useViewPreferences>
