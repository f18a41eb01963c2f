import { useEffect, useRef, useState } from 'react'
import type { CalendarDate } from '@/date-formatting/calendar_dates'
import { fetchStartDates } from '../service/giving_reads'
import type { DonationSchedule } from '../service/giving_records'

interface Answer {
  of: DonationSchedule
  /** Null after a failure. */
  dates: CalendarDate[] | null
  failure?: unknown
}

const ask = (schedule: DonationSchedule): Promise<Answer> =>
  fetchStartDates.load(schedule).then(
    (dates) => ({ of: schedule, dates }),
    (failure) => ({ of: schedule, dates: null, failure }),
  )

/** The coming dates of the schedule that is shown, and of no other. */
export function useStartDates(schedule: DonationSchedule) {
  const [answer, setAnswer] = useState<Answer>()
  const asking = useRef<{ answer: Promise<Answer>; isAwaited: boolean }>(undefined)

  useEffect(() => {
    const request = { answer: ask(schedule), isAwaited: false }
    asking.current = request
    request.answer.then((given) => {
      if (asking.current !== request) return
      setAnswer(given)
      if (!given.dates && !request.isAwaited) fetchStartDates.whenFailed(given.failure)
    })
    return () => {
      asking.current = undefined
    }
  }, [schedule])

  /** Waits for the dates, and without any asks once more. Null when that fails too, which has been told. */
  async function ensureDates(): Promise<CalendarDate[] | null> {
    const request = asking.current
    if (!request) return null
    request.isAwaited = true
    const first = await request.answer
    if (first.dates?.length) return first.dates
    request.answer = ask(schedule)
    const second = await request.answer
    if (asking.current === request) setAnswer(second)
    return second.dates ?? fetchStartDates.whenFailed(second.failure)
  }

  return { dates: answer?.of === schedule ? answer.dates : undefined, ensureDates }
}
