/*
 * Tests the written glyph tables without drawing anything anew. A small reader turns a glyph's
 * path text into outlines of points, and geometry on these finds shapes outside the box and holes
 * that would be filled. Further tests look for equal path texts across the app's sets and compare
 * the stamp in a table with one worked out from the drawing scripts and the recipe.
 */
import { globSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { stampOf } from '../drawing/stamp.ts'
import {
  accountsGlyphs,
  appGlyphs,
  brandGlyphs,
  calendarGlyphs,
  chatGlyphs,
  generalGlyphs,
  groupsGlyphs,
  logomarkGlyphs,
  peopleGlyphs,
  publishingGlyphs,
  registrationsGlyphs,
  servicesGlyphs,
} from './index.ts'

type Point = [x: number, y: number]

const sets: [name: string, size: number, glyphs: Record<string, string>][] = [
  ['general', 154, generalGlyphs],
  ['groups', 8, groupsGlyphs],
  ['calendar', 14, calendarGlyphs],
  ['app', 73, appGlyphs],
  ['people', 45, peopleGlyphs],
  ['logomark', 15, logomarkGlyphs],
  ['brand', 33, brandGlyphs],
]

/** The chat's own. They may show what a set of the app shows, too. */
const chatSets: typeof sets = [
  ['accounts', 11, accountsGlyphs],
  ['chat', 2, chatGlyphs],
  ['services', 71, servicesGlyphs],
  ['publishing', 26, publishingGlyphs],
  ['registrations', 16, registrationsGlyphs],
]

const decimal = String.raw`-?(?:\d+(?:\.\d{1,5})?|\.\d{1,5})`
const pair = `${decimal},${decimal}`
/**
 * An absolute M, then relative commands, then z, with nothing between them. `outlines` relies on
 * this form and checks nothing itself.
 */
const wellFormed = new RegExp(`^(?:M${pair}(?:l${pair}|[hv]${decimal}|c${pair} ${pair} ${pair})+z)+$`)

/** The corners of each subpath, curves followed in small steps. */
function outlines(text: string): Point[][] {
  return text
    .split('z')
    .filter(Boolean)
    .map((subpath) => {
      const points: Point[] = []
      for (const [, command, values = ''] of subpath.matchAll(/([Mlhvc])([^Mlhvc]*)/g)) {
        // An M finds no point before it and so counts from 0,0, which makes it absolute. The other
        // commands count from the last point.
        const [x, y] = points.at(-1) ?? [0, 0]
        const numbers = values.split(/[, ]/).map(Number)
        const [a = 0, b = 0, c = 0, d = 0, e = 0, f = 0] = numbers
        if (command === 'h') points.push([x + a, y])
        else if (command === 'v') points.push([x, y + a])
        else if (command !== 'c') points.push([x + a, y + b])
        else {
          // Sixteenths add up exactly in binary, so the last step is exactly 1 and the curve's end
          // is never left out. The handles are relative to the start: `c0,4 4,4 4,0` from 0,0
          // gives 2,3 at t = 0.5.
          for (let t = 1 / 16; t <= 1; t += 1 / 16) {
            const [first, second, third] = [3 * t * (1 - t) ** 2, 3 * t ** 2 * (1 - t), t ** 3]
            points.push([x + first * a + second * c + third * e, y + first * b + second * d + third * f])
          }
        }
      }
      return points
    })
}

/**
 * Of four points, index 0 pairs with `at(-3)`, the second, and index 3 with `at(0)`, the first,
 * which closes the outline.
 */
const edges = (outline: Point[]) =>
  outline.map((from, index) => [from, outline.at(index - outline.length + 1)] as [Point, Point])

/** Positive when the outline runs clockwise on screen. */
const turn = (outline: Point[]) => edges(outline).reduce((sum, [[ax, ay], [bx, by]]) => sum + ax * by - bx * ay, 0)

/**
 * Counts the edges that a ray to the right crosses: an odd number means inside. A level edge has
 * both ends on the same side of y, so it's left out and the division never meets a zero.
 */
const surrounds = (outline: Point[], [x, y]: Point) =>
  edges(outline).filter(([[ax, ay], [bx, by]]) => ay <= y !== by <= y && ax + ((y - ay) / (by - ay)) * (bx - ax) > x)
    .length %
    2 ===
  1

/** Outer outlines run clockwise and holes the other way: otherwise a hole is filled. */
function misdrawnOutlines(all: Point[][]) {
  return all.filter((outline) => {
    const [from = [0, 0], to = [0, 0]] = outline
    const onEdge: Point = [(from[0] + to[0]) / 2, (from[1] + to[1]) / 2]
    // Inside one other outline is a hole, inside two is an island in that hole, which has to run
    // clockwise again.
    const isHole = all.filter((other) => other !== outline && surrounds(other, onEdge)).length % 2 === 1
    return turn(outline) > 0 === isHole
  })
}

describe.each([...sets, ...chatSets])('the %s glyphs', (_name, size, glyphs) => {
  test(`are ${size}, each one well-formed path inside the box whose holes stay empty`, () => {
    expect(Object.keys(glyphs)).toHaveLength(size)
    const faults = Object.entries(glyphs).flatMap(([name, text]) => {
      // Has to come first, as the geometry below makes sense only for well-formed text.
      if (!/^[a-z][A-Za-z\d]*$/.test(name) || !wellFormed.test(text)) return [`${name}: not well-formed`]
      const all = outlines(text)
      // Tests points on the curves, not their handles, which may lie outside the 16 by 16 box. The
      // small margin allows for rounding.
      const isOutside = all.flat(2).some((value) => value < -0.005 || value > 16.005)
      if (isOutside) return [`${name}: outside the box`]
      return misdrawnOutlines(all).length > 0 ? [`${name}: a hole is filled`] : []
    })
    expect(faults).toEqual([])
  })
})

test('no two names show the same picture, but for those shared on purpose', () => {
  const names = new Map<string, string[]>()
  for (const [set, , glyphs] of sets) {
    for (const [name, text] of Object.entries(glyphs)) names.set(text, [...(names.get(text) ?? []), `${set}.${name}`])
  }
  // The order counts: pictures stand as first met in `sets`, and so do the names of each.
  expect([...names.values()].filter((same) => same.length > 1)).toEqual([
    ['general.outlinedTextMessage', 'people.textMessageOutline'],
    ['general.textMessage', 'people.textMessage'],
    ['calendar.duplicate', 'people.duplicate'],
  ])
})

test('every table is what its recipe gives: otherwise run `node packages/glyph-sets/drawing/write_sets.ts`', () => {
  const tables = globSync('*_glyphs.ts', { cwd: __dirname })
  const outdated = tables.filter((file) => {
    const stamp = stampOf(join(__dirname, '../drawing'), file.replace('_glyphs.ts', ''))
    return !readFileSync(join(__dirname, file), 'utf8').includes(`// Stamp: ${stamp}\n`)
  })
  // Without this, a pattern that finds no tables would pass, since nothing would be outdated.
  expect(tables).not.toEqual([])
  expect(outdated).toEqual([])
})
