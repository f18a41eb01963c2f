/*
 * Builds the general glyphs, many straight from Bootstrap and the rest from bars, strokes, discs
 * and shared marks on a field of 16 by 16. Directional shapes are drawn once, pointing right, and
 * mirrored or turned for the other directions. Marks used both solid and outlined are constants
 * above the table, so the two versions stay alike. Those constants are worked out in order as the
 * module loads, so each has to follow the ones it uses.
 */
import { calendarPage } from '../calendar_page.ts'
import type { Point } from '../curves.ts'
import {
  area,
  bar,
  common,
  cut,
  disc,
  flip,
  flipOver,
  fromBootstrap,
  grow,
  join,
  move,
  polygon,
  ring,
  rotate,
  roundedRect,
  scale,
  stroke,
} from '../outline.ts'
import {
  badge,
  check,
  cross,
  frame,
  heart,
  openShackle,
  over,
  place,
  plus,
  star,
  textBubble,
  textMessage,
} from '../shapes.ts'

/**
 * The common weight of arrows, chevrons and plain signs, and of many marks cut from discs. A
 * change here alters them all together.
 */
const LINE = 1.75
/**
 * Serves the thick check and the thick x only. The thick arrows carry their own 2.25.
 */
const THICK = 3

const rightChevron = stroke('M5 2.5L10.5 8L5 13.5', LINE)
/**
 * The shaft ends at 14,8, exactly where the two strokes of the head meet, so the tip has no notch.
 */
const rightArrow = join(bar([2, 8], [14, 8], LINE), stroke('M9 3L14 8L9 13', LINE))
/**
 * Leaves the field's middle inside it: 5.75 to 10.25 across is centred on 8, so mirrored and
 * turned carets stay in place.
 */
const rightCaret = polygon(
  [
    [5.75, 3.5],
    [10.25, 8],
    [5.75, 12.5],
  ],
  0.75,
)
/**
 * With y growing downward a positive turn is clockwise, so a quarter turn back takes a tip on the
 * right to the top.
 */
const upwards = (shape: string) => rotate(shape, -90)
const downwards = (shape: string) => rotate(shape, 90)

/**
 * The dot grows with the line: weight 1.75 gives a radius of about 1.09. questionCircle asks for
 * 2.2 because it shrinks the mark to 0.68, which brings the line to about 1.5.
 */
const questionMark = (weight: number) =>
  join(stroke('M4.9 5.1C5 3.3 6.2 2.2 8 2.2s3.1 1.1 3.1 2.8C11.1 7.4 8 7.5 8 10', weight), disc(8, 13.6, weight * 0.62))

/**
 * The step is the distance between centres: 5 puts the dots at 3, 8 and 13, while 3.25 keeps them
 * at 4.75, 8 and 11.25, inside a ring.
 */
const dots = (y: number, step: number, radius: number) =>
  join(disc(8 - step, y, radius), disc(8, y, radius), disc(8 + step, y, radius))

/**
 * Two rows, each 2.75 from the middle at 8. The solid checklist has them cut out and the outlined
 * one has them joined to its frame.
 */
const list = join(
  check(4.9, 5.25, 1.5, 1.1),
  check(4.9, 10.75, 1.5, 1.1),
  bar([8.5, 5.25], [12.25, 5.25], 1.1),
  bar([8.5, 10.75], [12.25, 10.75], 1.1),
)

/**
 * Kept as a bare path, since celebrate fills it and outlinedCelebrate draws only its line.
 */
const popper = 'M5.1 6L1.6 13.7a.6.6 0 0 0 .8.8L10 11.1C9.6 8.7 7.5 6.5 5.1 6z'
/**
 * Lies outside the popper's path, so the same pieces can join the filled and the outlined version.
 */
const confetti = join(
  stroke('M7.5 4.75C8.5 3.75 8.4 2.5 7.75 1.25', 1.1),
  stroke('M11.25 8.5c1-1 2.25-.9 3.5-.25', 1.1),
  stroke('M9.5 6.5L13 3', 1.1),
  disc(11, 1.5, 0.8),
  disc(14.5, 5.25, 0.8),
  disc(4.25, 2.5, 0.8),
  disc(13.5, 11.75, 0.8),
)

// A link torn apart, with sparks beside the gap.
const tornEnd = stroke('M5.75 5H4a3 3 0 0 0 0 6H5.75', 1.5)
/**
 * The two strokes mirror each other around x = 8, so turning them upside down is enough to get the
 * pair on the other side of the gap.
 */
const sparks = join(stroke('M7 3.75L6.25 1.75', 1.1), stroke('M9 3.75L9.75 1.75', 1.1))
/**
 * Put together lying flat and tilted last, because the mirroring only lines up the halves while
 * the link is level. The ends stop at 5.75 and 10.25, which leaves 4.5 between them before the
 * line's own width.
 */
const brokenLink = rotate(join(tornEnd, flip(tornEnd), sparks, flipOver(sparks)), -45)

/**
 * The box is left open from 7,2.75 to 13.25,9, the corner through which the arrow leaves. The
 * shaft stops at 14.25,1.75, just inside the corner of the head at 14.5,1.5.
 */
const newWindow = join(
  stroke('M7 2.75H3.25a1.5 1.5 0 0 0-1.5 1.5v8.5a1.5 1.5 0 0 0 1.5 1.5h8.5a1.5 1.5 0 0 0 1.5-1.5V9', 1.5),
  stroke('M9.75 1.5L14.5 1.5L14.5 6.25', 1.5),
  bar([7.25, 8.75], [14.25, 1.75], 1.5),
)
/**
 * The top edge is open between 5 and 11, and the shaft comes down through the middle of that gap
 * at 8. Closing the path would draw a line across the arrow.
 */
const intoBox = join(
  stroke(
    'M5 4.75H3.25a1.5 1.5 0 0 0-1.5 1.5v6.5a1.5 1.5 0 0 0 1.5 1.5h9.5a1.5 1.5 0 0 0 1.5-1.5v-6.5a1.5 1.5 0 0 0-1.5-1.5H11',
    1.5,
  ),
  bar([8, 1.25], [8, 10], 1.5),
  stroke('M5.25 7.5L8 10.25L10.75 7.5', 1.5),
)
/**
 * Lies at 4.5, above the middle, so that half a turn gives the lower arrow at 11.5, pointing the
 * other way.
 */
const exchangeArrow = join(bar([2, 4.5], [14, 4.5], 1.5), stroke('M10.75 1.25L14 4.5L10.75 7.75', 1.5))

/**
 * Thickened before it is scaled down, as shrinking also thins its lines. The calendar badge, at
 * 0.54, therefore grows it by 0.35, where refresh needs only 0.2.
 */
const arrowLoop = fromBootstrap('arrow-repeat')
/**
 * inTray keeps only the part below 8 and sets a small arrow above it, then moves the whole down by
 * 1.
 */
const tray = fromBootstrap('inbox-fill')
const smallPencil = (x: number, y: number, size: number) => place(fromBootstrap('pencil-fill'), x, y, size)
/**
 * The tip is at 10.5, which leaves room for the bottom bar at 14.25. For the upward arrow it is
 * moved down by 3 before it is turned over: the tip goes to 13.5 and then to 2.5, and the tail
 * from 4.75 to 11.25. The other order would leave the arrow lower, nearer the bar.
 */
const thickDown = join(bar([8, 1.75], [8, 10], 2.25), stroke('M4 6.5L8 10.5L12 6.5', 2.25))

/**
 * The lower edge lies at 6 and the front flap in openFolder begins at 7, so a gap of 1 separates
 * the two. The slanted left side comes from the closing z.
 */
const folderBack =
  'M1 12.5v-9A1.5 1.5 0 0 1 2.5 2h3.4a1.5 1.5 0 0 1 1.1.45l.9.9a.5.5 0 0 0 .35.15H12A1.5 1.5 0 0 1 13.5 5v1H4.6a2 2 0 0 0-1.9 1.35z'

/**
 * Each bar is centred on 8, so a width of 13 runs from 1.5 to 14.5. Rows follow at 3, 8 and 13; a
 * fourth would lie at 18, outside the field.
 */
const wideBars = (...widths: number[]) =>
  join(...widths.map((width, index) => bar([8 - width / 2, 3 + index * 5], [8 + width / 2, 3 + index * 5], LINE)))

/**
 * The arcs of rss share the centre 2.25,13.75, with radii of 6.75 and 11.5, so they stay parallel.
 * In twoBlankFiles the front sheet has the size of the back one, moved 3 left and 3 down.
 */
export const glyphs = {
  bell: fromBootstrap('bell-fill'),
  bellMuted: over(fromBootstrap('bell-fill'), bar([1.5, 14.5], [14.5, 1.5], 1.25), 0.9),
  bill: cut(
    'M2.5.75L4 1.9 5.35.75 6.7 1.9 8 .75 9.3 1.9 10.65.75 12 1.9 13.5.75v14.5L12 14.1l-1.35 1.15L9.3 14.1 8 15.25 6.7 14.1 5.35 15.25 4 14.1 2.5 15.25z',
    place(fromBootstrap('currency-dollar'), 8, 8, 0.68),
  ),
  blankFile: fromBootstrap('file-fill'),
  blockGrid: join(...[1, 6, 11].flatMap((x) => [1, 6, 11].map((y) => roundedRect(x, y, 4, 4, 0.75)))),
  bolt: fromBootstrap('lightning-charge-fill'),
  bracketsCurly: fromBootstrap('braces'),
  brokenLink,
  calendar: join(calendarPage, ...[4.75, 8, 11.25].flatMap((x) => [disc(x, 8.25, 0.9), disc(x, 11.5, 0.9)])),
  calendarRepeat: badge(calendarPage, 11.5, 11.5, 4, place(grow(arrowLoop, 0.35), 11.5, 11.5, 0.54)),
  celebrate: join(area(popper), confetti),
  check: check(8, 8, 5.75, LINE),
  checkCalendar: join(calendarPage, check(8, 10, 2.5, 1.4)),
  checkCircle: cut(disc(8, 8, 8), check(8, 8, 3.5, LINE)),
  checkDouble: join(stroke('M0.9 8.6L4.1 11.9L10.1 4.2', 1.5), stroke('M7.6 10.9L8.6 11.9L15.1 4.2', 1.5)),
  checkPerson: fromBootstrap('person-fill-check'),
  checklist: cut(roundedRect(1, 1, 14, 14, 2.5), list),
  clock: fromBootstrap('clock-fill'),
  closedStar: star,
  cog: fromBootstrap('gear-fill'),
  cogPerson: fromBootstrap('person-fill-gear'),
  creditCard: fromBootstrap('credit-card-fill'),
  downArrow: downwards(rightArrow),
  downCaret: downwards(rightCaret),
  downChevron: downwards(rightChevron),
  dragHandle: join(...[5.5, 10.5].flatMap((x) => [3, 8, 13].map((y) => disc(x, y, 1.4)))),
  envelope: fromBootstrap('envelope-fill'),
  event: join(calendarPage, roundedRect(8.25, 8.5, 3.75, 3.75, 0.5)),
  exchange: join(exchangeArrow, rotate(exchangeArrow, 180)),
  exclamationCircle: fromBootstrap('exclamation-circle-fill'),
  exclamationTriangle: fromBootstrap('exclamation-triangle-fill'),
  faders: fromBootstrap('sliders2-vertical'),
  folder: fromBootstrap('folder-fill'),
  fromCloudArrow: fromBootstrap('cloud-arrow-down-fill'),
  funnel: fromBootstrap('funnel-fill'),
  genericFile: fromBootstrap('file-earmark-fill'),
  hangTag: fromBootstrap('tag-fill'),
  heart,
  hideEye: fromBootstrap('eye-slash-fill'),
  image: fromBootstrap('image-fill'),
  inTray: move(join(common(tray, roundedRect(0, 8, 16, 8)), place(thickDown, 8, 4.5, 0.6)), 0, 1),
  inactive: cut(disc(8, 8, 8), bar([5.25, 10.75], [10.75, 5.25], LINE)),
  infoCircle: fromBootstrap('info-circle-fill'),
  intoBox,
  laptop: fromBootstrap('laptop-fill'),
  leftArrow: flip(rightArrow),
  leftCaret: flip(rightCaret),
  leftChevron: flip(rightChevron),
  link: scale(fromBootstrap('link-45deg'), 1.25),
  locationPin: fromBootstrap('geo-alt-fill'),
  lock: fromBootstrap('lock-fill'),
  magicWand: fromBootstrap('magic'),
  megaphone: fromBootstrap('megaphone-fill'),
  message: fromBootstrap('chat-dots-fill'),
  minus: bar([2.5, 8], [13.5, 8], LINE),
  minusCircle: cut(disc(8, 8, 8), bar([4.75, 8], [11.25, 8], LINE)),
  mobilePhone: fromBootstrap('phone-fill'),
  newWindow,
  openFolder: join(
    area(folderBack),
    area(
      'M4.6 7h10.2a1 1 0 0 1 .95 1.3l-1.4 4.6A1.5 1.5 0 0 1 12.9 14H2.3a.9.9 0 0 1-.85-1.2l1.7-4.8A1.5 1.5 0 0 1 4.6 7z',
    ),
  ),
  openStar: fromBootstrap('star'),
  outlinedBell: fromBootstrap('bell'),
  outlinedBlankFile: fromBootstrap('file'),
  outlinedCelebrate: join(stroke(popper, 1), confetti),
  outlinedChecklist: join(frame(1, 1, 14, 14, 2.5), list),
  outlinedCircleCheck: join(ring(8, 8, 8, 1), check(8, 8, 3.5, 1.25)),
  outlinedClock: fromBootstrap('clock'),
  outlinedCreditCard: fromBootstrap('credit-card'),
  outlinedDots: join(ring(8, 8, 8, 1), dots(8, 3.25, 1.1)),
  outlinedEnvelope: fromBootstrap('envelope'),
  outlinedExclamationCircle: fromBootstrap('exclamation-circle'),
  outlinedGenericFile: fromBootstrap('file-earmark'),
  outlinedHeart: fromBootstrap('heart'),
  outlinedImageFile: fromBootstrap('file-earmark-image'),
  outlinedInfoCircle: fromBootstrap('info-circle'),
  outlinedLocationPin: fromBootstrap('geo-alt'),
  outlinedMessage: fromBootstrap('chat-dots'),
  outlinedMinusCircle: join(ring(8, 8, 8, 1), bar([5, 8], [11, 8], 1.25)),
  outlinedMusicFile: fromBootstrap('file-earmark-music'),
  outlinedNotes: fromBootstrap('journal-text'),
  outlinedOpenEnvelope: fromBootstrap('envelope-open'),
  outlinedPdfFile: fromBootstrap('file-earmark-pdf'),
  outlinedPlusCircle: join(ring(8, 8, 8, 1), plus(8, 8, 3, 1.25)),
  outlinedQuestionCircle: fromBootstrap('question-circle'),
  outlinedSlashCircle: join(ring(8, 8, 8, 1), bar([5.5, 10.5], [10.5, 5.5], 1.25)),
  outlinedStarCircle: join(ring(8, 8, 8, 1), place(star, 8, 7.9, 0.55)),
  outlinedTextFile: fromBootstrap('file-earmark-text'),
  outlinedTextMessage: stroke(textBubble, 1),
  outlinedTwoBlankFiles: fromBootstrap('files'),
  outlinedVideoFile: fromBootstrap('file-earmark-play'),
  outlinedXCircle: join(ring(8, 8, 8, 1), cross(8, 8, 2.25, 1.25)),
  paperclip: fromBootstrap('paperclip'),
  pencil: fromBootstrap('pencil-fill'),
  pencilCircle: cut(disc(8, 8, 8), smallPencil(8, 8, 0.58)),
  pencilPerson: over(fromBootstrap('person-fill'), smallPencil(12, 12, 0.5), 1.2),
  person: fromBootstrap('person-fill'),
  personBadge: fromBootstrap('person-badge-fill'),
  phone: fromBootstrap('telephone-fill'),
  pico: cut(
    polygon(
      [
        [8, 2.75],
        [14.5, 13.5],
        [1.5, 13.5],
      ],
      0.75,
    ),
    stroke('M3.5 8.5L6.25 7L8 8.75L9.75 7L12.5 8.5', 1.1),
  ),
  plus: plus(8, 8, 5.5, LINE),
  plusCircle: cut(disc(8, 8, 8), plus(8, 8, 3.25, LINE)),
  plusPerson: fromBootstrap('person-fill-add'),
  printer: fromBootstrap('printer-fill'),
  pulse: stroke('M1 8L4 8L6 2.5L10 13.5L12 8L15 8', 1.4),
  qrCode: fromBootstrap('qr-code'),
  question: questionMark(LINE),
  questionCircle: cut(disc(8, 8, 8), place(questionMark(2.2), 8, 8, 0.68)),
  refresh: scale(grow(arrowLoop, 0.2), 0.95),
  reload: grow(fromBootstrap('arrow-clockwise'), 0.2),
  rightArrow,
  rightCaret,
  rightChevron,
  rss: join(
    disc(3.25, 12.75, 1.9),
    stroke('M2.25 7A6.75 6.75 0 0 1 9 13.75', 1.75),
    stroke('M2.25 2.25A11.5 11.5 0 0 1 13.75 13.75', 1.75),
  ),
  rssSquare: fromBootstrap('rss-fill'),
  search: join(ring(6.75, 6.75, 5.75, 1.5), bar([10.6, 10.6], [14.25, 14.25], LINE)),
  share: flip(fromBootstrap('reply-fill')),
  shieldExclamation: fromBootstrap('shield-fill-exclamation'),
  showEye: fromBootstrap('eye-fill'),
  smallMinus: bar([5, 8], [11, 8], 1.5),
  smallPlus: plus(8, 8, 3, 1.5),
  smallX: cross(8, 8, 2.75, 1.5),
  star: polygon(
    Array.from({ length: 10 }, (_, index): Point => {
      // Even points are the tips and odd ones the notches between them, so the number of points
      // has to stay even.
      const reach = index % 2 === 0 ? 7.25 : 2.9
      // Ten points share a full turn, 36 degrees each.
      const angle = (index * Math.PI) / 5
      // Angle zero is straight up, and the points go clockwise: the first is 8,1.25 and the second
      // about 9.7,6.15. The centre is at 8.5 because no tip points straight down, so the star
      // reaches only to about 14.37 below.
      return [8 + reach * Math.sin(angle), 8.5 - reach * Math.cos(angle)]
    }),
    0.25,
  ),
  starCircle: cut(disc(8, 8, 8), place(star, 8, 7.9, 0.6)),
  starSquare: cut(roundedRect(1, 1, 14, 14, 2.5), place(star, 8, 7.9, 0.6)),
  textMessage,
  textMessageNotifications: badge(textMessage, 13, 3, 2.75, disc(13, 3, 2.75), 1.1),
  thickCheckmark: check(8, 8, 5.75, THICK),
  thickFromBottomArrow: join(flipOver(move(thickDown, 0, 3)), bar([2, 14.25], [14, 14.25], 2.25)),
  thickToBottomArrow: join(thickDown, bar([2, 14.25], [14, 14.25], 2.25)),
  thickX: cross(8, 8, 4.75, THICK),
  threeDots: dots(8, 5, 1.6),
  threeDotsO: join(ring(2.75, 8, 2, 1), ring(8, 8, 2, 1), ring(13.25, 8, 2, 1)),
  threeHorizontalBars: wideBars(12.5, 12.5, 12.5),
  threeHorizontalBarsDownArrow: join(
    ...[3, 8, 13].map((y, index) => bar([1.5, y], [8 - index * 1.5, y], 1.5)),
    bar([12, 2.75], [12, 13], 1.5),
    stroke('M9.25 10.25L12 13L14.75 10.25', 1.5),
  ),
  threeHorizontalListItems: join(...[3, 8, 13].flatMap((y) => [disc(2.25, y, 1.25), bar([6, y], [14.25, y], 1.5)])),
  threeLineMusicNote: fromBootstrap('music-note-list'),
  threeReducingHorizontalBars: wideBars(13, 8, 3),
  threeVerticalBars: join(...[3, 8, 13].map((x) => bar([x, 2.5], [x, 13.5], 2.25))),
  toCloudArrow: fromBootstrap('cloud-arrow-up-fill'),
  trash: fromBootstrap('trash-fill'),
  tray,
  trendingUp: join(
    stroke('M1.25 12L5.75 7.5L8.75 10.5L14.5 4.75', 1.5),
    stroke('M9.75 4.25L14.75 4.25L14.75 9.25', 1.5),
  ),
  twoBlankFiles: over(roundedRect(5, 0.5, 9, 12, 1.75), roundedRect(2, 3.5, 9, 12, 1.75)),
  twoInwardChevrons: join(stroke('M4 1.75L8 5.75L12 1.75', LINE), stroke('M4 14.25L8 10.25L12 14.25', LINE)),
  twoOutwardChevrons: join(stroke('M4 5.75L8 1.75L12 5.75', LINE), stroke('M4 10.25L8 14.25L12 10.25', LINE)),
  twoPeople: fromBootstrap('people-fill'),
  unlock: join(roundedRect(3, 7, 10, 9, 2), stroke(openShackle, 1.2)),
  upArrow: upwards(rightArrow),
  upCaret: upwards(rightCaret),
  upChevron: upwards(rightChevron),
  videoCamera: fromBootstrap('camera-video-fill'),
  viewCardStack: join(roundedRect(1, 1.5, 14, 6, 1.25), roundedRect(1, 8.5, 14, 6, 1.25)),
  viewTable: fromBootstrap('table'),
  x: cross(8, 8, 5, LINE),
  xCircle: cut(disc(8, 8, 8), cross(8, 8, 2.6, LINE)),
}
