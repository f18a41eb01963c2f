/*
 * Draws a set of marks as outline strings on a 16 by 16 box. Nearly all pass their sign through
 * `tile`, which removes it from a rounded square, so the sign shows as a hole. The last entry
 * skips the tile and joins its two shapes into a free-standing mark.
 */
import { area, bar, cut, disc, join, polygon, ring, roundedRect, stroke } from '../outline.ts'
import { check, heart, person, place, textBubble } from '../shapes.ts'

// Every product's mark is a sign cut out of the same tile.
const tile = (...signs: string[]) => cut(roundedRect(0, 0, 16, 16, 4.5), ...signs)

/**
 * A `cut` inside a sign turns solid again in the finished mark: the two discs taken from the
 * `registrations` rectangle stay part of the tile and notch its sides. Loops space repeated parts,
 * so the bars of `services` end at 11.75, 9.75 and 7.75 as `row` goes from 0 to 2.
 */
export const glyphs = {
  publishing: tile(
    roundedRect(3.5, 3.5, 9, 3.5, 0.75),
    roundedRect(3.5, 8.5, 4, 4, 0.75),
    bar([9.5, 9.25], [11.75, 9.25], 1.25),
    bar([9.5, 11.75], [11.75, 11.75], 1.25),
  ),
  calendar: tile(
    bar([4.25, 4.5], [11.75, 4.5], 1.75),
    ...[8, 11.25].flatMap((y) => [4.5, 8, 11.5].map((x) => disc(x, y, 1.1))),
  ),
  chat: tile(place(textBubble, 8, 8.25, 0.62)),
  checkIns: tile(check(8, 8, 3.75, 2)),
  directory: tile(ring(7.25, 7.25, 3.75, 1.5), bar([10.25, 10.25], [12, 12], 1.75)),
  giving: tile(place(heart, 8, 8.25, 0.6)),
  groups: tile(disc(8, 4.9, 1.9), disc(4.9, 10.4, 1.9), disc(11.1, 10.4, 1.9)),
  notifications: tile(
    area('M8 3a3.25 3.25 0 0 1 3.25 3.25c0 2.5.75 3.25 1.25 4.25h-9c.5-1 1.25-1.75 1.25-4.25A3.25 3.25 0 0 1 8 3z'),
    bar([7.25, 12.25], [8.75, 12.25], 1.25),
  ),
  people: tile(person(8, 3, 2.5)),
  registrations: tile(cut(roundedRect(3, 4.75, 10, 6.5, 1), disc(3, 8, 1.25), disc(13, 8, 1.25))),
  scheduling: tile(stroke('M8 3.9V8.25L10.9 10', 1.75)),
  sermons: tile(
    polygon(
      [
        [6.25, 4.75],
        [11.5, 8],
        [6.25, 11.25],
      ],
      0.75,
    ),
  ),
  services: tile(...[4.75, 8, 11.25].map((y, row) => bar([4.25, y], [11.75 - row * 2, y], 1.6))),
  kirkway: tile(
    cut(
      area('M3.5 13V7.5a4.5 4.5 0 0 1 9 0V13z'),
      polygon([
        [7.6, 7],
        [8.4, 7],
        [10.5, 13.5],
        [5.5, 13.5],
      ]),
    ),
  ),
  corvane: join(
    stroke('M11.6 3.1A6.25 6.25 0 1 0 11.6 12.9', 2.75),
    polygon(
      [
        [12.5, 5.75],
        [14.75, 8],
        [12.5, 10.25],
        [10.25, 8],
      ],
      0.5,
    ),
  ),
}
