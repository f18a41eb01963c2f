/*
 * Draws a set of glyphs as outline strings on a 16 by 16 box, built once when the module loads, so
 * the shared parts have to stand above the record that uses them. Families of glyphs share one
 * base and differ in the mark: an open bust with a sign at its lower right, a shield with a sign
 * cut out, a folded card or page with a sign joined on. `join` adds a mark in free space, `cut`
 * makes it a hole, and `over` first clears a gap in the shape below.
 */
import { calendarPage } from '../calendar_page.ts'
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
  polygon,
  ring,
  roundedRect,
  stroke,
} from '../outline.ts'
import {
  arrowHead,
  check,
  cross,
  dollar,
  duplicate,
  frame,
  heart,
  outlinedPerson,
  over,
  person,
  place,
  plus,
  stackedSquares,
  textBubble,
  textMessage,
} from '../shapes.ts'

// Open at the lower right, where the mark stands.
const openBust = join(
  ring(7, 4, 3.75, 1),
  stroke('M8.25 15.25H1.5a.75.75 0 0 1-.75-.75C.75 11.3 3.2 9.35 7 9.35c.8 0 1.5.1 2.2.25', 1),
)
/**
 * Follows the same path as `pencil`, so a change to one belongs in the other too. `forms` shifts
 * it by 1 in both directions before laying it over the page.
 */
const outlinedPencil = stroke('M12.4 1.9a1.2 1.2 0 0 1 1.7 1.7L6 11.7l-2.5.8.8-2.5z', 1)
/**
 * Growing the filled path by 0.5 brings its edge to where a line of weight 1 along that path would
 * end. `personPencil` then shrinks it to 0.52 around the box's middle and moves that middle to
 * (12.3, 13.1).
 */
const pencil = grow(area('M12.4 1.9a1.2 1.2 0 0 1 1.7 1.7L6 11.7l-2.5.8.8-2.5z'), 0.5)

/**
 * Base of the five `bgcheck` glyphs. Four centre their sign at y 7.75; `bgcheckExpired` cuts out a
 * triangle and joins a bar and a dot back into the hole, so these read as solid.
 */
const shield = fromBootstrap('shield-fill')
/**
 * The `z` draws the slanted corner from (15.5, 7.5) back to the start at (10.5, 2.5). Drawing goes
 * on from that start, so `v5h5` adds the fold down to (10.5, 7.5) and across to (15.5, 7.5).
 * Moving the start therefore moves the fold as well.
 */
const cardWithFold = stroke(
  'M10.5 2.5H2A1.5 1.5 0 0 0 .5 4v8A1.5 1.5 0 0 0 2 13.5h12a1.5 1.5 0 0 0 1.5-1.5V7.5zv5h5',
  1,
)
/**
 * Built like the card: after `z` the pen is back at (9, .5), and `v5h5` draws the fold through (9,
 * 5.5) to (14, 5.5).
 */
const pageWithFold = stroke('M9 .5H3.5A1.5 1.5 0 0 0 2 2v12a1.5 1.5 0 0 0 1.5 1.5h9A1.5 1.5 0 0 0 14 14V5.5zv5h5', 1)

/**
 * `distance` runs from centre to centre, so it must exceed twice the radius to keep the dots
 * apart. With radius 1 and distance 3 the centres lie at 5, 8 and 11, leaving gaps of 1.
 */
const dots = (y: number, radius: number, distance: number) =>
  join(disc(8 - distance, y, radius), disc(8, y, radius), disc(8 + distance, y, radius))
/**
 * Kept as a bare path because `comment` grows it by 0.5 and `commentOutline` strokes it with
 * weight 1, which gives both the same outer edge. The body runs from y 1.5 to 12.5, so dots at y 7
 * sit in its middle.
 */
const commentBubble = 'M4.5 1.5h7a4 4 0 0 1 4 4v3a4 4 0 0 1-4 4H6.25L2 15v-3.4A4 4 0 0 1 .5 8.5v-3a4 4 0 0 1 4-4z'
/**
 * `noTextMessage` lays a slash of weight 1.5 over this with a gap of 0.8 on either side, so a band
 * 3.1 wide is cleared from the line.
 */
const squareBubble = stroke(
  'M2 1.5h12A1.5 1.5 0 0 1 15.5 3v8a1.5 1.5 0 0 1-1.5 1.5H8L4.5 15.5v-3H2A1.5 1.5 0 0 1 .5 11V3A1.5 1.5 0 0 1 2 1.5z',
  1,
)

/**
 * Yields a flat list of six outlines, a bar and a flame for each x, which `birthday` spreads into
 * `join`. The bars end at y 7, exactly the top edge of the cake.
 */
const candles = [4, 8, 12].flatMap((x) => [bar([x, 4.5], [x, 7], 1.25), area(`M${x} .1q1.4 1.6 0 2.9-1.4-1.3 0-2.9z`)])

/**
 * Some coordinates depend on others. The wave in `birthday` runs from x -1 to 17 so that it cuts
 * through both sides of the cake. The bars in `forms` end at 7, 6 and 5, getting shorter towards
 * the pencil's tip. The bar of `groupsRemoved` spans 12.75 ± 2.6, the same reach as the plus of
 * `groupsAdded`, so the pair match.
 */
export const glyphs = {
  activityRegis: join(openBust, check(12.6, 12.9, 2.6, 1.25)),
  advance: join(
    ring(2.75, 12, 2.75, 1),
    disc(13.25, 12.5, 2.75),
    stroke('M2.75 7.25C3.4 4.4 5.4 2.75 8 2.75c2.7 0 4.7 1.8 5.25 4.75', 1),
    arrowHead([13.25, 8], 'down', 2, 1),
  ),
  anniversary: join(calendarPage, place(heart, 8, 10.1, 0.4)),
  apple: join(
    area(
      'M8 5.4c1-.6 2.2-1 3.4-.9 2.3.2 3.8 2 3.8 4.7 0 3.2-2.2 6.8-4.6 6.8-1 0-1.7-.5-2.6-.5s-1.6.5-2.6.5C3 16 .8 12.4.8 9.2c0-2.7 1.5-4.5 3.8-4.7 1.2-.1 2.4.3 3.4.9z',
    ),
    stroke('M8 5.5C8 4 7.6 2.6 6.6 1.5', 1),
    area('M8.6 3.6C8.7 1.6 10.2.2 12.6.1 12.6 2.3 11 3.7 8.6 3.6z'),
  ),
  bars: join(
    roundedRect(0.5, 9, 3, 6, 0.5),
    roundedRect(4.5, 4, 3, 11, 0.5),
    roundedRect(8.5, 7, 3, 8, 0.5),
    roundedRect(12.5, 1, 3, 14, 0.5),
  ),
  bgcheckClear: cut(shield, check(8, 7.75, 3, 1.5)),
  bgcheckExpired: join(
    cut(
      shield,
      polygon(
        [
          [8, 4],
          [11.75, 10.75],
          [4.25, 10.75],
        ],
        0.5,
      ),
    ),
    bar([8, 6.25], [8, 8.25], 1),
    disc(8, 9.9, 0.6),
  ),
  bgcheckNone: cut(shield, ring(8, 7.75, 3.75, 1.1), bar([5.75, 5.5], [10.25, 10], 1.1)),
  bgcheckNotclear: cut(shield, cross(8, 7.75, 2.25, 1.5)),
  bgcheckPending: cut(shield, dots(7.75, 1, 3)),
  birthday: join(
    ...candles,
    cut(
      roundedRect(0.5, 7, 15, 9, 1.5),
      stroke('M-1 11c1.5 0 1.5 1.25 3 1.25S3.5 11 5 11s1.5 1.25 3 1.25S9.5 11 11 11s1.5 1.25 3 1.25S15.5 11 17 11', 1),
    ),
  ),
  bulkActions: stackedSquares(place(fromBootstrap('gear-fill'), 10, 6, 0.5)),
  cardComplete: join(cardWithFold, check(7.25, 8.5, 2.5, 1)),
  cardRemoved: join(cardWithFold, cross(7, 8.75, 1.6, 1)),
  comment: cut(grow(commentBubble, 0.5), dots(7, 1.1, 3.5)),
  commentOutline: join(stroke(commentBubble, 1), dots(7, 1, 3.5)),
  duplicate,
  errorUploading: join(pageWithFold, cross(8, 10.5, 1.6, 1)),
  formCheckbox: over(frame(0.5, 2, 13, 13, 2), check(9, 7, 5.5, 1.25), 0.9),
  formDropdown: join(
    frame(1, 1, 14, 14, 2),
    polygon(
      [
        [5, 6.75],
        [11, 6.75],
        [8, 10],
      ],
      0.5,
    ),
  ),
  formNumber: join(
    line(
      [
        [1, 5.75],
        [2.75, 4.5],
        [2.75, 11.5],
      ],
      1.5,
    ),
    stroke('M5.6 6.2C5.8 5 6.7 4.4 7.8 4.4c1.3 0 2.2.8 2.2 2 0 1.9-2.3 2.7-4.3 5.1h4.4', 1.5),
    stroke('M12 4.5h2.9l-1.9 2.5c1.3 0 2.1.9 2.1 2.2 0 1.4-1 2.4-2.2 2.4-.8 0-1.4-.3-1.9-.9', 1.5),
  ),
  formParagraph: join(bar([1, 3.5], [15, 3.5], 1.5), bar([1, 8], [15, 8], 1.5), bar([1, 12.5], [9, 12.5], 1.5)),
  formText: join(
    line(
      [
        [1, 12.5],
        [4.5, 3.5],
        [8, 12.5],
      ],
      1.6,
    ),
    bar([2.3, 9.5], [6.7, 9.5], 1.6),
    ring(12.25, 9.75, 3.5, 1.6),
    bar([15, 7], [15, 12.5], 1.6),
  ),
  forms: over(
    join(frame(0.5, 0.5, 12.5, 15, 1.75), ...[4, 6.5, 9].map((y, row) => bar([3.25, y], [7 - row, y], 1))),
    move(outlinedPencil, 1, 1),
    0.8,
  ),
  groupsAdded: join(openBust, plus(12.75, 12.75, 2.6, 1.25)),
  groupsRemoved: join(openBust, bar([10.15, 12.75], [15.35, 12.75], 1.25)),
  history: join(
    stroke('M2.87 11.25A6.5 6.5 0 1 0 2 7.5', 1),
    polygon(
      [
        [0.4, 7.25],
        [3.6, 7.25],
        [2, 9.25],
      ],
      0.25,
    ),
    line(
      [
        [8.5, 4.25],
        [8.5, 8.25],
        [11, 10],
      ],
      1,
    ),
  ),
  idCardOutline: join(
    frame(0, 2, 16, 12, 2),
    person(5, 4.75, 1.6),
    bar([9.5, 5.5], [13, 5.5], 1),
    bar([9.5, 8], [13, 8], 1),
    bar([9.5, 10.5], [11.5, 10.5], 1),
  ),
  importProgress: dots(8, 1.5, 5),
  logic: join(
    ring(2.5, 8, 2.5, 1),
    stroke(
      'M5 8h1.5a1.5 1.5 0 0 0 1.5-1.5v-2A1.5 1.5 0 0 1 9.5 3H11M5 8h1.5A1.5 1.5 0 0 1 8 9.5v2A1.5 1.5 0 0 0 9.5 13H11',
      1,
    ),
    roundedRect(11, 0.5, 5, 5, 0.75),
    roundedRect(11, 10.5, 5, 5, 0.75),
  ),
  mixGender: join(
    outlinedPerson(3.85, 4.5, 2.1),
    over(
      outlinedPerson(12.15, 4.5, 2.1),
      polygon(
        [
          [12.15, 3.25],
          [14.25, 2],
          [14.25, 4.5],
          [12.15, 3.25],
          [10.05, 4.5],
          [10.05, 2],
        ],
        0.25,
      ),
      0.5,
    ),
  ),
  moneyCircle: cut(disc(8, 8, 8), place(dollar(1.5), 8, 8, 0.9)),
  noActivity: line(
    [
      [0.75, 8.5],
      [3.5, 8.5],
      [5.75, 2.5],
      [9.5, 13.5],
      [11.75, 8.5],
      [15.25, 8.5],
    ],
    1.25,
  ),
  noTextMessage: over(squareBubble, bar([1.25, 1.25], [14.75, 14.75], 1.5), 0.8),
  personArrow: join(openBust, bar([10.25, 12.75], [15.25, 12.75], 1), arrowHead([15.25, 12.75], 'right', 2.25, 1)),
  personOutline: outlinedPerson(8, 0, 4),
  personPencil: join(openBust, place(pencil, 12.3, 13.1, 0.52)),
  photoOutline: join(
    frame(0, 1.5, 16, 13, 2),
    ring(4.5, 5.5, 1.5, 0.9),
    line(
      [
        [1, 12.5],
        [5.25, 8.75],
        [7.75, 11],
        [11, 6.75],
        [15, 11],
      ],
      1,
    ),
  ),
  school: join(
    stroke(
      'M6 15.5v-2.25a2 2 0 0 1 4 0v2.25h3.5a1 1 0 0 0 1-1V10.3a1 1 0 0 0-.4-.8L8 5.5 1.9 9.5a1 1 0 0 0-.4.8v4.2a1 1 0 0 0 1 1z',
      1,
    ),
    bar([8, 0.75], [8, 5.5], 1),
    polygon(
      [
        [8, 0.75],
        [12.5, 2.25],
        [8, 3.75],
      ],
      0.25,
    ),
  ),
  skipStep: join(
    line(
      [
        [2.5, 2.5],
        [7.5, 8],
        [2.5, 13.5],
      ],
      2,
    ),
    line(
      [
        [8.5, 2.5],
        [13.5, 8],
        [8.5, 13.5],
      ],
      2,
    ),
  ),
  stepBack: join(bar([3, 8], [14.5, 8], 2), arrowHead([1.75, 8], 'left', 5, 2)),
  textMessage,
  textMessageOutline: stroke(textBubble, 1),
  unsubscribed: fromBootstrap('envelope-dash'),
  workflows: join(
    check(3.25, 4.25, 2.5, 1.25),
    check(3.25, 11.75, 2.5, 1.25),
    bar([8.5, 4.25], [15, 4.25], 1.5),
    bar([8.5, 11.75], [15, 11.75], 1.5),
  ),
}
