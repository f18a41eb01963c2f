/** Shapes that glyphs of several sets are put together from. */
import type { Point } from './curves.ts'
import {
  area,
  bar,
  cut,
  disc,
  fromBootstrap,
  grow,
  join,
  line,
  move,
  ring,
  roundedRect,
  scale,
  stroke,
} from './outline.ts'

/** Places a shape drawn around the middle of the box: its new centre, and its size beside the drawn one. */
export const place = (shape: string, x: number, y: number, size = 1) => move(scale(shape, size), x - 8, y - 8)

/** A rounded rectangle in outline; the line lies inside the given bounds. */
export const frame = (x: number, y: number, width: number, height: number, radius: number, weight = 1) =>
  cut(
    roundedRect(x, y, width, height, radius),
    roundedRect(x + weight, y + weight, width - 2 * weight, height - 2 * weight, Math.max(0, radius - weight)),
  )

/** Lays a mark over a shape and leaves a gap around it. */
export const over = (shape: string, mark: string, gap = 1) => join(cut(shape, grow(mark, gap)), mark)

export const heart = fromBootstrap('heart-fill')
export const star = fromBootstrap('star-fill')

export const plus = (x: number, y: number, reach: number, weight: number) =>
  join(bar([x - reach, y], [x + reach, y], weight), bar([x, y - reach], [x, y + reach], weight))

export const cross = (x: number, y: number, reach: number, weight: number) =>
  join(
    bar([x - reach, y - reach], [x + reach, y + reach], weight),
    bar([x - reach, y + reach], [x + reach, y - reach], weight),
  )

/** A check mark; the point is the middle of its box, `reach` half its width. */
export const check = (x: number, y: number, reach: number, weight: number) =>
  line(
    [
      [x - reach, y + reach * 0.1],
      [x - reach * 0.3, y + reach * 0.75],
      [x + reach, y - reach * 0.75],
    ],
    weight,
  )

/** A dollar sign, 12 high around the middle of the box. */
export const dollar = (weight: number) =>
  join(
    stroke(
      'M11.1 5.9C10.8 4.5 9.6 3.75 8 3.75 6.2 3.75 4.9 4.6 4.9 5.9 4.9 8.9 11.2 7 11.2 10.1 11.2 11.4 9.9 12.25 8 12.25 6.2 12.25 5 11.4 4.7 10',
      weight,
    ),
    bar([8, 2], [8, 14], weight),
  )

/** A clock in outline, its hands at three. */
export const clock = (x: number, y: number, radius: number, weight = 1) =>
  join(
    ring(x, y, radius, weight),
    line(
      [
        [x, y - radius * 0.5],
        [x, y + 0.1],
        [x + radius * 0.4, y + 0.1],
      ],
      weight * 0.9,
    ),
  )

/** An arrow head whose tip is at the point, opened by 90 degrees towards where the arrow comes from. */
export function arrowHead([x, y]: Point, direction: 'up' | 'down' | 'left' | 'right', reach: number, weight: number) {
  const [dx, dy] = { up: [0, -1], down: [0, 1], left: [-1, 0], right: [1, 0] }[direction] as [number, number]
  const back = (side: number): Point => [x - reach * (dx - side * dy), y - reach * (dy + side * dx)]
  return line([back(1), [x, y], back(-1)], weight)
}

/** A badge at a corner of a shape, which keeps a gap around it. */
export const badge = (shape: string, x: number, y: number, radius: number, mark: string, gap = 0.75) =>
  join(cut(shape, disc(x, y, radius + gap)), mark)

const shoulders = (x: number, top: number, half: number, bottom: number, corner: number) =>
  `M${x - half} ${bottom - corner}C${x - half} ${top + (bottom - top) * 0.32} ${x - half * 0.58} ${top} ${x} ${top}` +
  `S${x + half} ${top + (bottom - top) * 0.32} ${x + half} ${bottom - corner}a${corner} ${corner} 0 0 1 ${-corner} ${corner}` +
  `H${x - half + corner}a${corner} ${corner} 0 0 1 ${-corner} ${-corner}z`

/** A person from the shoulders up: the middle, the top of the head and its radius. Four radiuses high, 3.6 wide. */
export const person = (x: number, top: number, radius: number) =>
  join(
    disc(x, top + radius, radius),
    area(shoulders(x, top + radius * 2.3, radius * 1.8, top + radius * 4, radius * 0.35)),
  )

/** The same person in outline. */
export const outlinedPerson = (x: number, top: number, radius: number, weight = 1) =>
  join(
    ring(x, top + radius, radius, weight),
    stroke(
      shoulders(
        x,
        top + radius * 2.3 + weight / 2,
        radius * 1.8 - weight / 2,
        top + radius * 4 - weight / 2,
        radius * 0.25,
      ),
      weight,
    ),
  )

/** A rounded speech bubble with its tail at the bottom centre. */
export const textBubble =
  'M4.5 1h7a4 4 0 0 1 4 4v3.5a4 4 0 0 1-4 4h-1.25L8 15.5l-2.25-3H4.5a4 4 0 0 1-4-4V5a4 4 0 0 1 4-4z'
export const textMessage = grow(textBubble, 0.5)

/** Two stacked squares, the front one solid with a sign cut out of its middle at (10, 6). */
export const stackedSquares = (sign: string) =>
  join(cut(roundedRect(4, 0, 12, 12, 1.75), sign), stroke('M.75 4.5v9a1.75 1.75 0 0 0 1.75 1.75h9', 1.5))
export const duplicate = stackedSquares(plus(10, 6, 3, 1.5))

/** The open shackle of a lock whose body begins 7 from the top. */
export const openShackle = 'M5.25 7.5V4A2.9 2.9 0 0 1 11 3.25'
