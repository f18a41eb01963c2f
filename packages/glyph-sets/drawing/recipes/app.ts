/*
 * Builds the glyphs as path strings on a field of 16 by 16, with y growing downward. Pieces that
 * several glyphs share, such as the calendar page, the house and the banknote, are made once when
 * the module loads, and the exported table combines them with marks of its own. A piece must
 * therefore stand above the first constant that uses it, and a change to it shows in each glyph
 * built on it. Solid glyphs tend to cut their marks out of the body, while outlined ones join them
 * to it.
 */
import {
  area,
  bar,
  common,
  cut,
  disc,
  flip,
  fromBootstrap,
  grow,
  join,
  move,
  polygon,
  ring,
  rotate,
  roundedRect,
  stroke,
} from '../outline.ts'
import {
  arrowHead,
  badge,
  check,
  clock,
  cross,
  dollar,
  frame,
  heart,
  outlinedPerson,
  over,
  person,
  place,
  plus,
  star,
} from '../shapes.ts'

/**
 * The ring fills the field and is 1 thick, so a mark has to stay within 7 of the centre. The
 * caller scales it to fit.
 */
const inRing = (mark: string) => join(ring(8, 8, 8, 1), mark)

// Banknotes: a heart in the middle, a quarter circle in each corner.
const noteHeart = place(heart, 8, 8.25, 0.36)
/**
 * Each arc is centred on its own inset corner and bulges into the note, which is why the sweep
 * flag differs between neighbours. With inset 0.5 and radius 2.75 the first runs from 3.25,3 to
 * 0.5,5.75, around 0.5,3. The 2.5 and 13.5 are the top and bottom of the note, so they must follow
 * the frame when it moves.
 */
const cornerMarks = (inset: number, radius: number, weight: number) =>
  [
    `M${inset + radius} ${2.5 + inset}a${radius} ${radius} 0 0 1 ${-radius} ${radius}`,
    `M${16 - inset - radius} ${2.5 + inset}a${radius} ${radius} 0 0 0 ${radius} ${radius}`,
    `M${inset + radius} ${13.5 - inset}a${radius} ${radius} 0 0 0 ${-radius} ${-radius}`,
    `M${16 - inset - radius} ${13.5 - inset}a${radius} ${radius} 0 0 1 ${radius} ${-radius}`,
  ].map((mark) => stroke(mark, weight))
/**
 * Also serves givingHistoryO, where it moves up by 1.5 to make room for the clock at the lower
 * right.
 */
const banknote = join(frame(0, 2.5, 16, 11, 2), ...cornerMarks(0.5, 2.75, 1), noteHeart)

// Calendars: two hanger tabs, a header, and a mark on the page.
const tabs = join(bar([4.5, 0.75], [4.5, 3], 1.5), bar([11.5, 0.75], [11.5, 3], 1.5))
const calendarFrame = join(frame(0.5, 1.5, 15, 14.5, 2.25), tabs)
/**
 * The band for the header runs from 0 to 16, past the page's sides at 0.5 and 15.5, so that common
 * leaves it the page's own rounded upper corners. Both rectangles for the page must keep the same
 * numbers.
 */
const pageWithHeader = join(calendarFrame, common(roundedRect(0.5, 1.5, 15, 14.5, 2.25), roundedRect(0, 1.5, 16, 4)))
const calendarStar = place(star, 8, 10.25, 0.42)
/**
 * The line lies at 5.5, where the solid header of the other calendar ends, so both kinds divide
 * the page at the same height.
 */
const thinCalendar = join(calendarFrame, bar([1, 5.5], [15, 5.5], 1))

// Three people in a circle, at ten, two and six o'clock.
const centre = [8, 7.5] as const
/**
 * Each seat lies about 6.25 from the centre, the radius of the circle's line: for the first, 5.45
 * across and 3 up make 6.22.
 */
const seats = [
  [2.55, 4.5],
  [13.45, 4.5],
  [8, 13.75],
] as const
/**
 * Half the weight is added to the radius so that the middle of the line stays at 6.25: weight 1
 * covers 5.75 to 6.75, weight 1.9 covers 5.3 to 7.2. The line is cleared for 3.4 around each seat
 * before the people are joined, as they would otherwise be cut away too. People of radius 2.25 are
 * left with a gap of 1.15.
 */
const circleOfPeople = (person: (x: number, y: number) => string, weight: number) =>
  join(
    cut(ring(...centre, 6.25 + weight / 2, weight), ...seats.map(([x, y]) => disc(x, y, 3.4))),
    ...seats.map(([x, y]) => person(x, y)),
  )

/**
 * The middle of the outline, mirrored around x = 8. homeO walks the same walls and roof the other
 * way round with a doorway added, so a change of the house has to be made in both.
 */
const houseLine =
  'M1.5 7.2a1 1 0 0 1 .37-.78l5.5-4.5a1 1 0 0 1 1.26 0l5.5 4.5a1 1 0 0 1 .37.78v7.3a1 1 0 0 1-1 1h-11a1 1 0 0 1-1-1z'
/**
 * Growing by 0.5 matches half the line of weight 1 in myKwO, so the solid and the outlined house
 * reach equally far.
 */
const house = grow(houseLine, 0.5)
const houseStar = place(star, 8, 9.25, 0.5)

const bolt = fromBootstrap('lightning-fill')
const planeOutline = 'M1.2 1.6L15 8 1.2 14.4 3.4 8z'

/**
 * The rows lie 3.5 apart around the middle at 8, each a bullet and then its bar from one x to the
 * other. The result is one shape, so it can be cut out of a solid square or joined to a frame.
 */
const list = (bullet: (y: number) => string, weight: number, from: number, to: number) =>
  join(...[4.5, 8, 11.5].flatMap((y) => [bullet(y), bar([from, y], [to, y], weight)]))

/**
 * Reaches from 2 to 15 across. The frame in directoryO repeats these numbers, and the binding bars
 * cross the left edge at 2.
 */
const book = roundedRect(2, 0, 13, 16, 2)
const binding = [4, 8, 12].map((y) => bar([1.25, y], [3.25, y], 1.25))
const bookPerson = person(8.75, 4, 2)

/**
 * The disc trims the shoulders, whose lower corners at 2,15.5 lie about 9.6 from the centre. Where
 * the bust joins a ring, its radius must exceed the ring's inner one, or a gap would show: 7
 * against 6.25 in profileHeader, 7.5 against 7 in profileO. In profile, 6.75 leaves a rim of 1.25.
 */
const discBust = (radius: number) =>
  common(disc(8, 8, radius), join(disc(8, 6.25, 2.75), area('M2 15.5c0-3.6 2.7-5.5 6-5.5s6 1.9 6 5.5z')))

const solidPencil = area('M13.1.9a1.4 1.4 0 0 1 2 2L7.9 10.1l-3 1 1-3z')
/**
 * Has its point at 4.9,11.1 like the solid pencil, but slightly smaller sides, since the line adds
 * half its weight outside the path.
 */
const outlinedPencil = stroke('M12.9 1.3a1.27 1.27 0 0 1 1.8 1.8L7.6 10.2l-2.7.9.9-2.7z', 1)
/**
 * Left open from 8,2 around to 14,8, so that the pencil has the upper right corner to itself. A
 * closing z would draw a line across that gap.
 */
const openSquare = 'M8 2H2.5A1.5 1.5 0 0 0 1 3.5v10A1.5 1.5 0 0 0 2.5 15h10a1.5 1.5 0 0 0 1.5-1.5V8'

/**
 * Runs from 1 to 15 and down to 15, under the frame of photosIos that is 1.75 thick, so no gap
 * shows between them.
 */
const hills = 'M1 13.5l4.2-4.6a1.2 1.2 0 0 1 1.7 0l2.1 2.1 1.3-1.4a1.2 1.2 0 0 1 1.7 0L15 12.5V15H1z'

/**
 * addReaction gets its outlined heart by cutting a copy at 0.76 out of one at 0.9. paperPlane
 * lists the same corners as planeOutline, so the two have to change together. flashOff clears a
 * disc of 4.5 from the bolt before a ring of 3.5 goes in at the same centre, which leaves a gap of
 * 1 around the ring.
 */
export const glyphs = {
  addReaction: over(cut(place(heart, 7.25, 8.75, 0.9), place(heart, 7.25, 8.65, 0.76)), plus(13, 3, 2.25, 1), 1),
  bank: join(
    polygon(
      [
        [8, 1],
        [15.25, 5],
        [15.25, 5.5],
        [0.75, 5.5],
        [0.75, 5],
      ],
      0.5,
    ),
    ...[2.25, 7, 11.75].map((x) => roundedRect(x, 7, 2, 5)),
    roundedRect(0.25, 13, 15.5, 2.5, 0.75),
  ),
  bankCheck: over(
    cut(roundedRect(0, 4.5, 16, 10.5, 1.5), bar([2.5, 12.25], [8, 12.25], 1)),
    move(solidPencil, 0.3, 0),
    0.8,
  ),
  bellO: join(
    stroke(
      'M8 1.75A4.5 4.5 0 0 0 3.5 6.25c0 3-.7 4.4-1.8 5.75h12.6c-1.1-1.35-1.8-2.75-1.8-5.75A4.5 4.5 0 0 0 8 1.75z',
      1,
    ),
    stroke('M6.25 14a1.85 1.85 0 0 0 3.5 0', 1),
    bar([8, 0.75], [8, 1.5], 1.5),
  ),
  bookmark: fromBootstrap('bookmark-fill'),
  bookmarkO: fromBootstrap('bookmark'),
  calendarCancel: badge(pageWithHeader, 12.9, 12.9, 3.1, cross(12.9, 12.9, 2.1, 1.5)),
  calendarEvents: join(pageWithHeader, place(star, 8, 10.6, 0.42)),
  cameraReverse: cut(
    join(roundedRect(0, 3.5, 16, 11, 2), area('M4 4l1.2-2a1 1 0 0 1 .9-.5h3.8a1 1 0 0 1 .9.5L12 4z')),
    stroke('M4.9 8.4a3.25 3.25 0 0 1 5.6-1.4', 1),
    stroke('M11.1 9.4a3.25 3.25 0 0 1-5.6 1.4', 1),
    polygon([
      [11.7, 5.6],
      [11.7, 8.4],
      [8.9, 8.4],
    ]),
    polygon([
      [4.3, 12.2],
      [4.3, 9.4],
      [7.1, 9.4],
    ]),
  ),
  checkIns: cut(disc(8, 8, 8), check(8, 8, 3.5, 1.5)),
  checkInsO: join(ring(8, 8, 8, 1), check(8, 8, 3.5, 1.5)),
  circle: disc(8, 8, 8),
  directory: cut(join(book, ...binding), bookPerson),
  directoryO: join(frame(2, 0, 13, 16, 2), ...binding, bookPerson),
  dotCircle: ring(8, 8, 7.5, 4.25),
  eventCircle: inRing(place(star, 8, 7.75, 0.56)),
  exclamationCircle: cut(disc(8, 8, 8), bar([8, 4.25], [8, 8.75], 1.6), disc(8, 11.6, 1)),
  flag: join(
    bar([1.75, 0.75], [1.75, 15.25], 1.5),
    area('M2 1.5h6.5v1.75h6a.75.75 0 0 1 .75.75v7a.75.75 0 0 1-.75.75h-6V10H2z'),
  ),
  flashOff: join(
    cut(place(bolt, 6.75, 8.5, 0.92), disc(12.25, 3.75, 4.5)),
    ring(12.25, 3.75, 3.5, 1),
    bar([10.1, 1.6], [14.4, 5.9], 1),
  ),
  flashOn: bolt,
  giveHeart: cut(heart, place(dollar(1.4), 8, 7.6, 0.66)),
  giveMoney: inRing(place(dollar(1.3), 8, 8, 0.78)),
  giving: cut(roundedRect(0, 2.5, 16, 11, 2), noteHeart, ...cornerMarks(1.6, 2.1, 0.9)),
  givingHistoryO: badge(move(banknote, 0, -1.5), 12, 12, 4, clock(12, 12, 4)),
  givingInKind: join(
    place(heart, 8, 3.25, 0.36),
    cut(area('M2.4 7.5h11.2l1.7 3v3a1 1 0 0 1-1 1H1.75a1 1 0 0 1-1-1v-3z'), bar([5, 10], [11, 10], 1.1)),
  ),
  givingInKindO: join(
    place(heart, 8, 3.25, 0.36),
    stroke('M8 8.5l5-1 2 2.75-5.25 1.25zM8 8.5l-5-1-2 2.75 5.25 1.25z', 0.9),
    stroke('M2.75 11v3.5h10.5V11', 0.9),
  ),
  givingO: banknote,
  givingPledgesO: join(
    stroke('M7.25 3.5H2a1 1 0 0 0-1 1v10a1 1 0 0 0 1 1h8a1 1 0 0 0 1-1V7.25L7.25 3.5v3.75H11', 1),
    stroke('M4.5 1.25a.75.75 0 0 1 .75-.75h6l3.75 3.75v8a.75.75 0 0 1-.75.75H13', 1),
    bar([3, 5.75], [5.25, 5.75], 0.7),
    bar([3, 7.3], [5.25, 7.3], 0.7),
    bar([3, 8.85], [9, 8.85], 0.7),
    bar([3, 10.4], [9, 10.4], 0.7),
    stroke('M3 13.2c.8-1.4 1.4-1.4 1.6-.4.2 1 .8.9 1.4 0 .6-.8 1-.6 1.3 0 .3.5.9.4 1.7.1', 0.75),
  ),
  givingRecurringO: join(
    stroke('M.75 9.5V5a2 2 0 0 1 2-2H15', 1),
    stroke('M15.25 6.5V11a2 2 0 0 1-2 2H1', 1),
    arrowHead([15.25, 3], 'right', 2.25, 1),
    arrowHead([0.75, 13], 'left', 2.25, 1),
    place(heart, 8, 8.2, 0.36),
  ),
  givingStatementsO: join(
    stroke('M2 15V1.5a1 1 0 0 1 1-1h10a1 1 0 0 1 1 1V15l-2-1.5L10 15l-2-1.5L6 15l-2-1.5z', 1),
    bar([4.75, 3.25], [11.25, 3.25], 1.25),
    ...[5.75, 7.5, 9.25, 11].flatMap((y) => [bar([4.5, y], [8.25, y], 0.75), bar([10.25, y], [11.5, y], 0.75)]),
  ),
  globe: join(
    ring(8, 8, 8, 1),
    stroke('M8 .5C5.9.5 4.5 4 4.5 8S5.9 15.5 8 15.5 11.5 12 11.5 8 10.1.5 8 .5z', 1),
    bar([1.25, 5.5], [14.75, 5.5], 1),
    bar([1.25, 10.5], [14.75, 10.5], 1),
  ),
  groups: circleOfPeople((x, y) => disc(x, y, 2.25), 1),
  groupsDashboard: join(
    roundedRect(0, 0, 7, 7, 1.5),
    disc(12.5, 3.5, 3.5),
    disc(3.5, 12.5, 3.5),
    roundedRect(9, 9, 7, 7, 1.5),
  ),
  groupsO: circleOfPeople((x, y) => ring(x, y, 2.25, 1), 1),
  groupsThick: circleOfPeople((x, y) => disc(x, y, 2.25), 1.9),
  home: cut(house, area('M5.75 17v-5a2.25 2.25 0 0 1 4.5 0v5z')),
  homeO: stroke(
    'M5.75 15.5V12a2.25 2.25 0 0 1 4.5 0v3.5h3.25a1 1 0 0 0 1-1V7.2a1 1 0 0 0-.37-.78l-5.5-4.5a1 1 0 0 0-1.26 0l-5.5 4.5a1 1 0 0 0-.37.78v7.3a1 1 0 0 0 1 1z',
    1,
  ),
  householdO: join(cut(outlinedPerson(5, 0.5, 2.6), grow(person(11, 5, 2.7), 0.8)), outlinedPerson(11, 5, 2.7)),
  locationArrow: fromBootstrap('cursor-fill'),
  messageCircle: flip(fromBootstrap('chat-dots')),
  moon: fromBootstrap('moon-fill'),
  myKw: cut(house, houseStar),
  myKwO: join(stroke(houseLine, 1), houseStar),
  paperPlane: cut(
    polygon(
      [
        [1.2, 1.6],
        [15, 8],
        [1.2, 14.4],
        [3.4, 8],
      ],
      0.8,
    ),
    bar([2, 8], [9, 8], 1),
  ),
  paperPlaneO: join(stroke(planeOutline, 1), bar([3.4, 8], [15, 8], 1)),
  paste: join(
    cut(join(frame(0.5, 1.25, 11, 13, 1.75), roundedRect(3.25, 0, 5.5, 3, 1)), roundedRect(5.75, 5.5, 12, 12, 1.5)),
    frame(6.75, 6.5, 8.75, 9, 1.25),
    bar([9.25, 9.75], [13, 9.75], 1),
    bar([9.25, 12.25], [13, 12.25], 1),
  ),
  paymentMethodsO: join(
    cut(frame(0, 2, 15, 12, 2), roundedRect(9.25, 5.25, 8, 5.5, 2.75)),
    frame(9.25, 5.25, 6.75, 5.5, 2.75),
    disc(12, 8, 0.9),
  ),
  people: flip(fromBootstrap('people-fill')),
  photosAndroid: cut(
    roundedRect(0, 2, 16, 12, 2),
    polygon(
      [
        [2.5, 12],
        [5.75, 7.5],
        [8, 10.5],
        [10.5, 6.5],
        [13.5, 12],
      ],
      0.25,
    ),
  ),
  photosIos: join(frame(0, 0, 16, 16, 3, 1.75), disc(5.25, 5.25, 1.6), area(hills)),
  photosO: join(
    cut(rotate(frame(2.5, 1.5, 12, 10, 1.5), 10), roundedRect(-1, 4.25, 14.25, 12, 2)),
    frame(0, 5.25, 12.25, 10, 1.75),
    disc(3.5, 8.5, 1),
    stroke('M.5 13.5c1.4-1.5 2.6-1.6 4-.3 1.8-2.7 4.4-3 7.25-.4', 1),
  ),
  profile: cut(disc(8, 8, 8), discBust(6.75)),
  profileHeader: join(ring(8, 8, 8, 1.75), discBust(7)),
  profileInfoO: join(
    stroke(
      'M2 2.5h12A1.5 1.5 0 0 1 15.5 4v8a1.5 1.5 0 0 1-1.5 1.5h-1a1.25 1.25 0 0 0-2.5 0h-5a1.25 1.25 0 0 0-2.5 0H2A1.5 1.5 0 0 1 .5 12V4A1.5 1.5 0 0 1 2 2.5z',
      1,
    ),
    person(5.1, 4.75, 1.5),
    bar([9.5, 5.5], [13, 5.5], 1),
    bar([9.5, 7.75], [13, 7.75], 1),
    bar([9.5, 10], [11.75, 10], 1),
  ),
  profileO: join(ring(8, 8, 8, 1), discBust(7.5)),
  question: join(stroke('M4.6 5.3C4.6 3.2 6 2 8 2s3.4 1.3 3.4 3.1C11.4 7.5 8 7.5 8 10', 2), disc(8, 13.75, 1.4)),
  radioButtonOff: ring(8, 8, 8, 1),
  registrations: cut(join(roundedRect(0.5, 1.5, 15, 14.5, 2.25), tabs), roundedRect(0, 5, 16, 1), calendarStar),
  registrationsHistoryO: badge(join(thinCalendar, place(star, 6, 9.75, 0.36)), 12, 12, 4, clock(12, 12, 4)),
  registrationsO: join(thinCalendar, calendarStar),
  services: cut(
    roundedRect(0, 0, 16, 16, 3),
    list((y) => disc(4, y, 0.8), 1, 7, 12.5),
  ),
  servicesAlt: cut(
    roundedRect(0, 0, 16, 16, 3),
    list((y) => disc(4.25, y, 1.1), 1.6, 7.75, 11.75),
  ),
  servicesAltO: join(
    frame(0, 0, 16, 16, 3, 1.5),
    list((y) => disc(4.4, y, 1), 1.4, 7.5, 11.75),
  ),
  servicesO: join(
    frame(0, 0, 16, 16, 3),
    list((y) => ring(4, y, 1.1, 0.6), 1, 7, 12.5),
  ),
  shareAndroid: fromBootstrap('share-fill'),
  shareIos: fromBootstrap('box-arrow-up'),
  signups: over(stroke(openSquare, 1.5), solidPencil, 1),
  signupsO: over(stroke(openSquare, 1), outlinedPencil, 1),
  sort: flip(fromBootstrap('arrow-down-up')),
  thinX: cross(8, 8, 5, 1),
  threeDots: join(disc(2, 8, 2), disc(8, 8, 2), disc(14, 8, 2)),
  threeDotsO: join(ring(2, 8, 2, 1), ring(8, 8, 2, 1), ring(14, 8, 2, 1)),
  trash: fromBootstrap('trash'),
}
