// On which days a blockout repeats. All times here are those of its own clock (see frame/wall_time.ts).

import type { Attributes } from '../../frame/record_store.ts'
import { wholeDay } from '../../frame/wall_time.ts'

function monthsLater(start: Date, months: number, interval: string): number | undefined {
  const on = (date: number, later = months) => Date.UTC(start.getUTCFullYear(), start.getUTCMonth() + later, date)
  const last = on(0, months + 1)
  const timeOfDay = start.getTime() % wholeDay
  const week = /^week_of_month_(\d|last)$/.exec(interval)?.[1]
  const from = week === 'last' ? last - 6 * wholeDay : on(week ? Number(week) * 7 - 6 : start.getUTCDate())
  const found = week ? from + ((start.getUTCDay() - new Date(from).getUTCDay() + 7) % 7) * wholeDay : from
  // A month without a 31st is passed over.
  return found <= last ? found + timeOfDay : undefined
}

/** The starts of all dates, up to a year ahead. */
export function startsOfRepetition(start: number, attributes: Attributes): number[] {
  const { repeat_frequency, repeat_period, repeat_interval, repeat_until } = attributes
  const every = Number(/^every_([1-8])$/.exec(String(repeat_frequency))?.[1])
  if (!every) return [start]
  const until = repeat_until ? Date.parse(String(repeat_until).slice(0, 10)) + wholeDay : Infinity
  const end = Math.min(start + 367 * wholeDay, until)
  const startAfter = (periods: number) => {
    if (repeat_period === 'daily') return start + periods * wholeDay
    if (repeat_period === 'weekly') return start + periods * 7 * wholeDay
    return monthsLater(new Date(start), repeat_period === 'yearly' ? periods * 12 : periods, String(repeat_interval))
  }
  const later = Array.from({ length: 366 }, (_, index) => startAfter((index + 1) * every) ?? Infinity)
  return [start, ...later.filter((time) => time < end)]
}
