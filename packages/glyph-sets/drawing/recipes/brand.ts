/*
 * Gives brand names their glyphs. Many come unchanged from the Simple Icons or Bootstrap sets, and
 * the others are drawn here from strokes, plain shapes and lettering. Shared parts are made first
 * and then combined in the exported table, which also takes one mark from the logomark recipes and
 * shrinks it into a disc.
 */
import { word } from '../lettering.ts'
import {
  area,
  bar,
  common,
  cut,
  disc,
  fromBootstrap,
  fromSimpleIcon,
  join,
  move,
  polygon,
  ring,
  rotate,
  roundedRect,
  scale,
  stroke,
} from '../outline.ts'
import { frame, over, place } from '../shapes.ts'
import { glyphs as logomarks } from './logomark.ts'

/**
 * Used whole for the solid glyph. For the ringed one it is cut from a disc of 7, exactly the
 * inside of the ring, so only what the icon leaves uncovered remains.
 */
const spotify = fromSimpleIcon('spotify')
const note = fromBootstrap('music-note')

/**
 * The arc takes the long way round, up and over the left, and stops at the lower right to leave
 * the letter open. The bar joins its start at 12.6,8.25.
 */
const explorerE = join(stroke('M12.6 8.25A4.6 4.6 0 1 0 11.7 11.1', 2.5), bar([4, 8.25], [12.6, 8.25], 2))
/**
 * The inner ellipse sits 0.1 right and 0.2 down from the outer one, so the band is 1.1 thick above
 * and 0.7 below. It spans -1 to 17, which is why ie trims it to the field after the turn.
 */
const orbit = rotate(
  cut(area('M-1 8A9 3.4 0 0 1 17 8 9 3.4 0 0 1-1 8z'), area('M.6 8.2A7.5 2.5 0 0 1 15.6 8.2 7.5 2.5 0 0 1 .6 8.2z')),
  -38,
)

/**
 * In rehearsalMix the columns hold 3, 5 and 4 blocks, stacked upward from 11.85 in steps of 2.05,
 * so the tallest column's top block starts at 3.65. In ie the cleared disc of 6.4 leaves 0.55
 * around the letter, whose outer edge lies at 4.6 plus 1.25.
 */
export const glyphs = {
  amazon: fromBootstrap('amazon'),
  androidFull: fromBootstrap('android2'),
  android: fromSimpleIcon('android'),
  appleMusic: join(ring(8, 8, 8, 1), place(fromBootstrap('music-note-beamed'), 7.7, 7.8, 0.62)),
  applePay: fromSimpleIcon('applepay'),
  applePodcasts: fromSimpleIcon('applepodcasts'),
  apple: fromSimpleIcon('apple'),
  chartPro: over(
    join(
      stroke('M9 .5H3A1.5 1.5 0 0 0 1.5 2v12A1.5 1.5 0 0 0 3 15.5h9a1.5 1.5 0 0 0 1.5-1.5V5zV5h4.5', 1),
      bar([4, 5], [6.5, 5], 1),
      bar([4, 7.5], [10.5, 7.5], 1),
      bar([4, 10], [7, 10], 1),
    ),
    place(note, 12.5, 11.75, 0.5),
    0.8,
  ),
  checkr: word('checkr', 0, 8.5, 16),
  chrome: fromSimpleIcon('googlechrome'),
  edge: join(
    stroke(
      'M1.5 7.5C2.3 3.7 5 1.5 8.3 1.5 12 1.5 14.5 4.2 14.5 7.9V9.4H5.4C5.4 12.4 7.7 14.4 10.6 14.4 12.1 14.4 13.3 14 14.3 13.4',
      2.4,
    ),
    stroke('M5.4 9.4C5.4 7.3 6.5 5.8 8.4 5', 1.8),
  ),
  facebookOutline: stroke(
    'M6 15.5V9.5H3.5V6.5H6V4.25C6 1.75 7.5.5 9.75.5H12.5V3.5H10.75C9.75 3.5 9.25 4 9.25 4.9V6.5H12.5L12 9.5H9.25V15.5z',
    1,
  ),
  facebook: fromSimpleIcon('facebook'),
  firefox: fromSimpleIcon('firefoxbrowser'),
  ie: join(cut(common(orbit, roundedRect(0, 0, 16, 16)), disc(8, 8.25, 6.4)), explorerE),
  instagram: fromSimpleIcon('instagram'),
  linkedin: fromBootstrap('linkedin'),
  linux: fromBootstrap('tux'),
  mailchimp: join(move(scale(fromSimpleIcon('mailchimp'), 0.25, [0, 0]), 0, 6), word('mailchimp', 4.5, 8.3, 11.5, 1.8)),
  praiseCharts: join(
    ring(8, 8, 8, 1.25),
    polygon(
      [
        [6.25, 4.75],
        [11.5, 8],
        [6.25, 11.25],
      ],
      0.5,
    ),
  ),
  rehearsalMix: join(
    frame(0, 0, 16, 16, 3, 1.25),
    ...[3, 5, 4].flatMap((height, column) =>
      Array.from({ length: height }, (_, step) => roundedRect(3 + column * 3.6, 11.85 - step * 2.05, 2.8, 1.15, 0.3)),
    ),
  ),
  safari: join(
    ring(8, 8, 8, 1.75),
    cut(
      polygon(
        [
          [4, 4],
          [9.6, 6.4],
          [12, 12],
          [6.4, 9.6],
        ],
        0.25,
      ),
      disc(8, 8, 1),
    ),
  ),
  songSelect: cut(
    disc(8, 8, 8),
    stroke('M-1 10.5C4 10.5 3.5 2.5 12 .5', 1),
    stroke('M17 5.5C12 5.5 12.5 13.5 4 15.5', 1),
    stroke('M2.5 13C7 12 5 5 9.5 5a2 2 0 0 1 0 4', 1),
  ),
  spotifySolid: spotify,
  spotify: join(ring(8, 8, 8, 1), cut(disc(8, 8, 7), spotify)),
  stripe: word('stripe', 0, 8, 16, 3),
  tiktok: fromSimpleIcon('tiktok'),
  twilio: join(
    ring(2.5, 8, 2.5, 0.8),
    ...[
      [1.9, 7.4],
      [3.1, 7.4],
      [1.9, 8.6],
      [3.1, 8.6],
    ].map(([x = 0, y = 0]) => disc(x, y, 0.42)),
    word('twilio', 6, 8.5, 10),
  ),
  twitter: fromSimpleIcon('x'),
  vimeo: fromSimpleIcon('vimeo'),
  windows: fromBootstrap('windows'),
  youtube: fromSimpleIcon('youtube'),
  corvane: cut(disc(8, 8, 8), place(logomarks.corvane, 8, 8, 0.62)),
}
