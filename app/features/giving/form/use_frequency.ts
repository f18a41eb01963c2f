import { useEffect, useState } from 'react'
import type { CalendarDate } from '@/date-formatting/calendar_dates'
import { churchToday, type FrequencyDateOption } from '../rules/schedules'
import { occurrenceFetchErrorAlert } from '../service/giving_alerts'
import { DONATION_FREQUENCIES } from '../service/giving_constants'
import { fetchOccurrences } from '../service/giving_reads'

/** Each choice is an object of its own, so that the same one made again asks for its dates again. */
interface Rhythm {
  frequency: string
  day: FrequencyDateOption | null
}

interface StartDates {
  of: Rhythm
  occurrences: CalendarDate[]
  loadedOn: CalendarDate
  picked?: CalendarDate
}

/** How often the gift repeats, and from when. Only the dates of the choice that is shown count. */
export function useFrequency() {
  const [rhythm, setRhythm] = useState<Rhythm>({ frequency: DONATION_FREQUENCIES.once, day: null })
  const [loaded, setLoaded] = useState<StartDates>()

  useEffect(() => {
    if (!rhythm.day) return
    let isShown = true
    fetchOccurrences(rhythm.frequency, rhythm.day).then(
      (occurrences) => isShown && setLoaded({ of: rhythm, occurrences, loadedOn: churchToday() }),
      (error) => isShown && occurrenceFetchErrorAlert(error),
    )
    return () => {
      isShown = false
    }
  }, [rhythm])

  const dates = loaded?.of === rhythm ? loaded : undefined
  const startDate = dates?.picked ?? dates?.occurrences[0] ?? null

  // The form may lie open for days.
  const today = churchToday()
  const hasPassed = !!dates && !!startDate && startDate < today && dates.loadedOn < today
  useEffect(() => {
    if (hasPassed) setRhythm((before) => ({ ...before }))
  }, [hasPassed])

  return {
    ...rhythm,
    occurrences: dates?.occurrences ?? [],
    startDate,
    setRhythm,
    pickStartDate: (picked: CalendarDate) => dates && setLoaded({ ...dates, picked }),
  }
}

export type Frequency = ReturnType<typeof useFrequency>
