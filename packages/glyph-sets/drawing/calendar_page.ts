import { bar, cut, join, roundedRect } from './outline.ts'

/** A calendar page with a solid head and two rings, empty below it from 6.5 to 13.5. */
export const calendarPage = join(
  cut(roundedRect(1, 2, 14, 13, 2), roundedRect(2.25, 6, 11.5, 7.75, 0.75)),
  bar([4.75, 1.25], [4.75, 3], 1.5),
  bar([11.25, 1.25], [11.25, 3], 1.5),
)
