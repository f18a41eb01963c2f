// The sample churches' pictures, drawn from a word: the same word always gives the same picture.
import { escapeHtml } from '../frame/html_text.ts'

type Choose = <T>(options: readonly T[]) => T

/**
 * Turns the word into a 32-bit state and returns a function that moves this state on with each
 * pick. A pick therefore depends on the word and on how many picks came before it: adding,
 * removing or moving a call changes what follows it in every picture.
 */
function chooser(word: string): Choose {
  let state = 2166136261
  // Math.imul keeps the product within 32 bits; plain multiplication would lose the low digits of
  // such large numbers.
  for (const character of word) state = Math.imul(state ^ character.charCodeAt(0), 16777619)
  return (options) => {
    state = Math.imul(state ^ (state >>> 15), 2246822519) ^ (state >>> 13)
    // The state can be negative after the bitwise steps. ">>> 0" reads it as unsigned, so that the
    // remainder is an index from 0 to length - 1. The list mustn't be empty.
    return options[(state >>> 0) % options.length] as (typeof options)[number]
  }
}

/**
 * The body is drawn in the units of width and height, and shownWidth only scales it: 800 by 400
 * shown 640 wide becomes 640 by 320.
 */
const drawing = (width: number, height: number, body: string, shownWidth = width): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${shownWidth}" height="${Math.round((shownWidth * height) / width)}">${body}</svg>`

/**
 * The text is escaped, because a name may hold "&" or "<". What comes in "more" is written as it
 * is, so pass only fixed attributes there.
 */
const letters = (text: string, x: number, y: number, size: number, fill: string, more = ''): string =>
  `<text x="${x}" y="${y}" font-family="system-ui, Helvetica, Arial, sans-serif" font-size="${size}" fill="${fill}" ${more}>${escapeHtml(text)}</text>`

/**
 * Keeps the first three characters at most, which is what fits into the square at this letter
 * size.
 */
export const initialsPicture = (text: string, size: number): string =>
  drawing(
    120,
    120,
    `<rect width="120" height="120" fill="#6c6c6c"/>${letters(text.slice(0, 3), 60, 62, 46, '#fff', 'text-anchor="middle" dominant-baseline="central"')}`,
    size,
  )

export const noPhotoPicture = (): string =>
  drawing(
    120,
    120,
    '<rect width="120" height="120" fill="#cbcbcb"/><g fill="#fff"><circle cx="60" cy="46" r="21"/><path d="M17 120c0-30 19-45 43-45s43 15 43 45z"/></g>',
  )

/**
 * The chooser picks by remainder, so the length and order of these lists are part of the result.
 * One more colour gives many existing words another face.
 */
const skins = ['#f6d3b8', '#eec09b', '#dba27a', '#b97a52', '#8a5636', '#64402b'] as const
const hairs = ['#2c2320', '#4b3223', '#7a4f2b', '#b9803f', '#d9b063', '#8f8a86', '#a4472b'] as const
const shirts = ['#2f6f8f', '#c8553d', '#4f7d5c', '#7a5c99', '#e0a458', '#37475a', '#b5566f'] as const
const walls = ['#dcebf2', '#f4e3d7', '#e3efdf', '#ece4f3', '#f7edcf', '#dfe4ea'] as const

/** Hair that lies behind the head, and hair that lies over the forehead. */
const hairCuts = [
  { behind: '', over: 'M37 52c-2-20 8-32 23-32s25 12 23 32c-3-9-8-15-14-17-8 3-21 4-27 5-2 3-4 7-5 12z' },
  {
    behind: 'M34 50c0-22 10-33 26-33s26 11 26 33v34H34z',
    over: 'M38 52c0-16 8-26 22-26s22 10 22 26c-6-5-12-12-14-18-6 9-19 15-30 18z',
  },
  {
    behind: 'M60 6a11 11 0 1 1 0 22 11 11 0 0 1 0-22z',
    over: 'M38 50c-1-19 8-29 22-29s23 10 22 29c-5-12-13-17-22-17s-17 5-22 17z',
  },
  {
    behind: 'M33 46c-4-20 10-32 27-32s31 12 27 32c5 8 3 18-4 22H37c-7-4-9-14-4-22z',
    over: 'M39 48c2-16 10-22 21-22s19 6 21 22c-8-8-14-10-21-10s-13 2-21 10z',
  },
  { behind: '', over: 'M38 46c0-15 9-24 22-24s22 9 22 24c-4-5-6-8-8-11H46c-2 3-4 6-8 11z' },
] as const

/**
 * The kind of picture goes before the word, so that "ann" as a portrait and "ann" as a scene make
 * their choices apart. The size isn't part of it: a face stays the same at every size.
 */
export function portrait(word: string, size: number): string {
  const choose = chooser(`portrait ${word}`)
  // The picks run from left to right, and this order belongs to the picture as much as the lists
  // do.
  const [skin, hair, shirt, wall, cut] = [choose(skins), choose(hairs), choose(shirts), choose(walls), choose(hairCuts)]
  const smile = choose(['M51 65q9 8 18 0', 'M52 65q8 6 16 0', 'M50 64q10 11 20 0'])
  // Painted from back to front: wall, hair behind, shirt, neck, face, hair over the forehead,
  // eyes, mouth. Moving the face before the hair behind would hide it under long hair. The neck is
  // the skin colour, slightly darkened, to set it off from the face.
  return drawing(
    120,
    120,
    `<rect width="120" height="120" fill="${wall}"/><path d="${cut.behind}" fill="${hair}"/>` +
      `<path d="M14 124c0-24 20-34 46-34s46 10 46 34z" fill="${shirt}"/><path d="M50 74h20v18c-5 7-15 7-20 0z" fill="${skin}" style="filter:brightness(.92)"/>` +
      `<path d="M38 50c0-17 9-26 22-26s22 9 22 26c0 18-9 30-22 30S38 68 38 50z" fill="${skin}"/>` +
      `<path d="${cut.over}" fill="${hair}"/><g fill="#33261f"><circle cx="51.500" cy="53" r="2.300"/><circle cx="68.500" cy="53" r="2.300"/></g>` +
      `<path d="${smile}" fill="none" stroke="#33261f" stroke-width="2.200" stroke-linecap="round"/>`,
    size,
  )
}

/**
 * The colour at the top of the sky, then the one at the bottom.
 */
const skies = [
  ['#f9d9a8', '#e8907a'],
  ['#bfe3f2', '#7fb8d6'],
  ['#fbe6c4', '#9cc9c4'],
  ['#d7d3ee', '#8d86c2'],
  ['#fde2d4', '#d98ba0'],
] as const
/**
 * Three colours for three ridges, from the farthest and lightest to the nearest and darkest. Their
 * number decides how many ridges are drawn.
 */
const hills = [
  ['#8fae8b', '#5f8a6b', '#34594b'],
  ['#d49a6a', '#a8654a', '#5f3a36'],
  ['#88a9bd', '#54788f', '#2c4659'],
] as const

/** Dark enough for white words to lie on it. */
const dusk = [
  ['#1c2b4d', '#6b4a6e'],
  ['#3b4668', '#2b3553', '#1d2740'],
] as const

/**
 * The y is the ground. With a height of 150 the trunk rises 45, and the crown reaches from 30 to
 * 150 above the ground and is 90 wide, so the two overlap by 15. The trunk is a bare line and
 * shows only through its stroke, 12 wide here.
 */
const tree = (x: number, y: number, height: number) =>
  `<path d="M${x} ${y}v${height * -0.3}M${x} ${y - height}l${height * 0.3} ${height * 0.8}h${height * -0.6}z" stroke-width="${height * 0.08}"/>`

/** What stands on the hill in front, drawn dark against the sky, with light in the windows. */
const landmarks = [
  (x: number) =>
    `<path d="M${x} 380v-90l46-34 46 34v90zM${x + 92} 380v-120l17-62 17 62v120z"/><path d="M${x + 34} 380v-34a12 12 0 0 1 24 0v34zM${x + 103} 300h12v24h-12z" fill="#ffe2a0"/>`,
  (x: number) => [tree(x, 360, 150), tree(x + 62, 372, 110), tree(x + 118, 366, 170)].join(''),
  (x: number) =>
    `<path d="M${x} 384l70-96 70 96z"/><path d="M${x + 54} 384l16-44 16 44z" fill="#ffe2a0"/>${tree(x + 190, 374, 120)}`,
  (x: number) =>
    `<path d="M${x} 380v-74h110v74zM${x - 14} 310l69-52 69 52z"/><path d="M${x + 18} 324h22v22h-22zM${x + 66} 324h22v22h-22z" fill="#ffe2a0"/>${tree(x + 160, 372, 140)}`,
] as const

/** A landscape for events, groups, pages and sermons, twice as wide as high. */
export function scene(word: string, width: number): string {
  // As with portraits, the width has no part in the choices, so one word gives one landscape at
  // every size.
  const choose = chooser(`scene ${word}`)
  const isDusk = word === 'dusk'
  // The one word "dusk" has fixed colours, given in the same shape as a picked sky with its hills.
  // The two picks are skipped for it, while the sun, ridges and landmark are still chosen.
  const [[above, below], colours] = isDusk ? dusk : [choose(skies), choose(hills)]
  // Draws one hill line from left to right in two curves that meet at x = 400, then closes it
  // along the bottom edge. The "S" mirrors the control point before it, which keeps the line
  // smooth where they meet. Each call makes eight picks, so no two ridges need look alike.
  const ridge = (height: number) =>
    `M0 400V${height}C${choose([90, 130, 170])} ${height - choose([30, 60, 90])} ${choose([220, 260, 300])} ${height + choose([10, 40])} 400 ${height - choose([10, 30])}S${choose([620, 680])} ${height - choose([40, 70])} 800 ${height + choose([-10, 20])}V400z`
  // The ridges start at heights 230, 285 and 340, and each later one covers the foot of the one
  // before. The landmark comes last to stand in front. Its group has a stroke width of 0, so that
  // only trees, which set their own, get an outline. The parts are built in the order they are
  // written, which fixes the order of the picks.
  return drawing(
    800,
    400,
    `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="${above}"/><stop offset="1" stop-color="${below}"/></linearGradient>` +
      `<rect width="800" height="400" fill="url(#sky)"/><circle cx="${choose([150, 300, 520, 640])}" cy="${choose([90, 130, 160])}" r="${choose([34, 46, 60])}" fill="#fff8e6" opacity="${isDusk ? 0.15 : 0.9}"/>` +
      colours.map((colour, index) => `<path d="${ridge(230 + index * 55)}" fill="${colour}"/>`).join('') +
      `<g fill="#1f2f36" stroke="#1f2f36" stroke-width="0">${choose(landmarks)(choose([90, 240, 420, 540]))}</g>`,
    width,
  )
}

const brands = ['#1f6f78', '#a63d40', '#3d5a99', '#6a4c93', '#4c7a45'] as const

const sign = (colour: string): string =>
  `<rect width="120" height="120" rx="26" fill="${colour}"/><path d="M60 22v76M38 47h44" stroke="#fff" stroke-width="11" stroke-linecap="round"/>`

/**
 * Asks with the same words as churchLogo and takes the first pick too, so a church's mark and logo
 * share one colour. Change both together.
 */
export const churchMark = (word: string): string => drawing(120, 120, sign(chooser(`church ${word}`)(brands)), 480)

/** The sign with the name beside it. */
export function churchLogo(word: string, name: string): string {
  const colour = chooser(`church ${word}`)(brands)
  // Allows 34 units for each letter beside the 150 for the sign. "Grace Church" has 12 characters
  // and gets 558. The logo is always shown 592 wide, so this one is 127 high, and a longer name
  // makes it lower.
  const width = 150 + name.length * 34
  return drawing(
    width,
    120,
    sign(colour) + letters(name, 144, 62, 60, colour, 'font-weight="700" dominant-baseline="central"'),
    592,
  )
}
