/*
 * Draws the calendar and room glyphs from a shared calendar page, simple shapes and a few
 * Bootstrap icons. Layouts used more than once are kept as data above the table.
 */
import { calendarPage } from '../calendar_page.ts'
import { bar, cut, disc, fromBootstrap, join, move, rotate, roundedRect, scale, stroke } from '../outline.ts'
import { badge, check, duplicate, frame, over, person, place, star } from '../shapes.ts'

/**
 * Left, top, width and height of each room. The gaps are 1.5 both ways: the left column ends at
 * 7.25 and the right begins at 8.75. Outlined and solid rooms share these numbers.
 */
const tiles = [
  [1, 1, 6.25, 8],
  [1, 10.5, 6.25, 4.5],
  [8.75, 1, 6.25, 4.5],
  [8.75, 7, 6.25, 8],
] as const

/**
 * One seat above the table, turned to the other sides. It ends at 2.75 and the table begins at
 * 4.25, so 1.5 stays free between them.
 */
const seats = [0, 90, 180, 270].map((turn) => rotate(bar([5.75, 1.75], [10.25, 1.75], 2), turn))

export const glyphs = {
  approvalGroup: badge(fromBootstrap('people-fill'), 12, 12, 3.75, cut(disc(12, 12, 3.75), check(12, 12, 1.75, 1))),
  connections: join(
    disc(8, 8, 2.5),
    ...[45, 135, 225, 315].map((turn) => rotate(join(disc(8, 0.9, 1.9), bar([8, 1], [8, 8], 1)), turn)),
  ),
  duplicate,
  eventTemplate: join(move(scale(calendarPage, 0.8, [0, 0]), 3.2, 0), stroke('M1.25 5v8.25a2 2 0 0 0 2 2H12', 1.25)),
  kiosk: join(
    cut(roundedRect(3, 0.5, 10, 9, 1.5), roundedRect(4.5, 2, 7, 6, 0.25)),
    bar([8, 9], [8, 14], 2),
    bar([4.5, 14.5], [11.5, 14.5], 1.75),
  ),
  listView: join(
    ...[1, 6, 11].flatMap((y) => [roundedRect(1, y, 4, 4, 0.75), bar([7.25, y + 2], [14.25, y + 2], 1.5)]),
  ),
  people: over(join(person(3.4, 3.5, 1.8), person(12.6, 3.5, 1.8)), person(8, 2.5, 2.75), 0.75),
  primaryRoom: over(join(frame(2, 0.75, 9.5, 14.5, 1.25, 1.4), disc(5.25, 8, 1)), place(star, 11.25, 11.25, 0.58), 0.9),
  reservationBlock: join(calendarPage, roundedRect(4, 8, 8, 3.75, 0.75)),
  resources: fromBootstrap('box-seam'),
  resourcesReverse: fromBootstrap('box-seam-fill'),
  roomSetup: join(disc(8, 8, 3.75), ...seats),
  rooms: join(...tiles.map(([x, y, width, height]) => frame(x, y, width, height, 1.25, 1.1))),
  roomsReverse: join(...tiles.map(([x, y, width, height]) => roundedRect(x, y, width, height, 1.25))),
}
