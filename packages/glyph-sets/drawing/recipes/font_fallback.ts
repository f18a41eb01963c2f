/*
 * Draws a waving hand from simple shapes and takes the other glyphs from Bootstrap.
 */
import { bar, fromBootstrap, join, rotate, roundedRect, stroke } from '../outline.ts'

/**
 * The fingers run down to 10, well into the palm that begins at 7.
 */
const hand = rotate(
  join(
    roundedRect(4.5, 7, 8, 7.5, 3),
    ...[
      [5.5, 3.75],
      [7.5, 2.5],
      [9.5, 2.75],
      [11.5, 4.5],
    ].map(([x = 0, top = 0]) => bar([x, top], [x, 10], 1.6)),
    bar([2.6, 8.75], [6, 11.5], 1.7),
  ),
  -20,
)

export const glyphs = {
  'hand-wave': join(hand, stroke('M11.5 1c1.7.5 3 1.8 3.5 3.5', 1), stroke('M1 11.5c.5 1.7 1.8 3 3.5 3.5', 1)),
  megaphone: fromBootstrap('megaphone-fill'),
  sparkles: fromBootstrap('stars'),
}
