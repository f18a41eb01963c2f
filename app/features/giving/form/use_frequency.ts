import { useEffect, useState } from 'react'
import type { CalendarDate } from '@/date-formatting/calendar_dates'
import type { FormChoices } from '../donations_state'
import { churchToday, type Rhythm } from '../rules/schedules'
import { occurrenceFetchErrorAlert } from '../service/giving_alerts'
import { DONATION_FREQUENCIES } from '../service/giving_constants'
import { fetchOccurrences } from '../service/giving_reads'

interface StartDates {
  /** Each choice is an object of its own: the same one made anew asks for its dates again. */
  of: Rhythm
  occurrences: CalendarDate[]
  loadedOn: CalendarDate
}

const anew = (rhythm: Rhythm): Rhythm => ({ ...rhythm })

/** How often the gift repeats, and from when. Only the dates of the choice that is shown count. */
export function useFrequency(choices: FormChoices) {
  const [rhythm, setRhythm] = useState(choices.rhythm ?? { frequency: DONATION_FREQUENCIES.once, day: null })
  const [loaded, setLoaded] = useState<StartDates>()
  const [picked, setPicked] = useState(choices.startDate)
  useEffect(() => void Object.assign(choices, { rhythm, startDate: picked }), [choices, rhythm, picked])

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
  const startDate = dates?.occurrences.find((date) => date === picked) ?? dates?.occurrences[0] ?? null

  // The form may lie open for days, and a gift begins on a later day than that on which its dates were asked for.
  function isTooLate(): boolean {
    const today = churchToday()
    return !!dates && !!startDate && startDate <= today && dates.loadedOn < today
  }
  const hasPassed = isTooLate()
  useEffect(() => {
    if (hasPassed) setRhythm(anew)
  }, [hasPassed])

  return {
    ...rhythm,
    occurrences: dates?.occurrences ?? [],
    startDate,
    setRhythm(next: Rhythm) {
      // The checked entry changes nothing, but after a failure it asks for the dates once more.
      const isSame = next.frequency === rhythm.frequency && next.day?.name === rhythm.day?.name
      if (isSame && dates) return
      setRhythm(next)
      if (!isSame) setPicked(undefined)
    },
    pickStartDate: setPicked,
    /** At the press: midnight may have passed since it was shown. */
    startDateNow() {
      if (!isTooLate()) return startDate
      setRhythm(anew)
      return null
    },
  }
}

export type Frequency = ReturnType<typeof useFrequency>
