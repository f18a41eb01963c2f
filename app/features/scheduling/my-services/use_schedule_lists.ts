/*
 * Keeps the four lists of the screen up to date from three sources: fetches on focus or by pull,
 * an event after answers, and a repeated background read. All loads draw on the same beginLoad, so
 * an older one cannot overwrite what a newer one has brought.
 */
import { useFocusEffect, useIsFocused } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { useNewestLoad } from '@/app-shell/hooks/use_newest_load'
import { appEvents, MY_SCHEDULE_CHANGED } from '@/core-services/app-state/app_events'
import { usePersistentWork } from '@/core-services/requests/persistent_work'
import type { Schedule } from '../schedule_records'
import { useCurrentOrganizationTimeZone } from '../screen_hooks'
import {
  fetchServicesBlockoutDates,
  fetchServicesSchedules,
  fetchSignupSheets,
  readScheduleLists,
} from '../services_reads'
import type { ScheduleLists } from './schedule_rows'

const noLists: ScheduleLists = { pendingSchedules: [], confirmedSchedules: [], blockoutDates: [], signups: [] }

/** Loaded whenever the screen comes to the front. Each list changes with its own answer, if that is the newest. */
export function useScheduleLists(isServicesUser: boolean) {
  const timeZone = useCurrentOrganizationTimeZone()
  const [lists, setLists] = useState(noLists)
  // Starts as a quiet load, so the first render already counts as waiting and not as an empty
  // schedule.
  const [loading, setLoading] = useState<'quietly' | 'by pull' | false>('quietly')
  const beginLoad = useNewestLoad()

  const load = useCallback(
    async (how: 'quietly' | 'by pull') => {
      const isNewest = beginLoad()
      // Merges into what is shown, so a list whose answer is still out keeps its old rows.
      const take = (loaded: Partial<ScheduleLists>) => isNewest() && setLists((shown) => ({ ...shown, ...loaded }))
      if (isServicesUser) {
        setLoading(how)
        await Promise.all([
          fetchServicesSchedules().then(take),
          fetchServicesBlockoutDates(timeZone).then((blockoutDates) => take({ blockoutDates })),
          fetchSignupSheets().then((signups) => take({ signups })),
        ])
      }
      if (isNewest()) setLoading(false)
    },
    [isServicesUser, timeZone, beginLoad],
  )
  const refresh = useCallback(() => void load('quietly'), [load])
  useFocusEffect(refresh)
  useEffect(
    () =>
      appEvents.on(MY_SCHEDULE_CHANGED, (answeredIds = []) => {
        // Answered requests disappear at once, before the reload confirms it. An event without ids
        // removes nothing and just reloads.
        const isOpen = ({ id }: Schedule) => !answeredIds.includes(id)
        setLists((shown) => ({ ...shown, pendingSchedules: shown.pendingSchedules.filter(isOpen) }))
        refresh()
      }),
    [refresh],
  )

  const isInFront = useIsFocused()
  usePersistentWork(async () => {
    // Stays out of the way of a running load, which it would otherwise make outdated by beginning
    // a newer one.
    if (!isServicesUser || !isInFront || loading) return
    const isNewest = beginLoad()
    const loaded = await readScheduleLists(timeZone)
    if (isNewest()) setLists(loaded)
  })

  // Waiting holds only while there is nothing to show; a quiet reload over existing rows goes
  // unseen.
  return {
    lists,
    userRefresh: () => load('by pull'),
    isPulled: loading === 'by pull',
    isWaiting: loading === 'quietly' && Object.values(lists).every((list) => list.length === 0),
  }
}
