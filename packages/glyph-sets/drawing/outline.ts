/**
 * Draws glyphs. Every function gives a path text in the form that the sets hold: one filled outline within 0 to 16,
 * y growing downward, holes empty, nothing overlapping. Texts can be fed to each other freely.
 *
 *   fromBootstrap('bell-fill')          an icon of bootstrap-icons as it is
 *   fromSimpleIcon('youtube')           a brand of simple-icons, brought from its 24 grid to 16
 *   fromSvg(text)                       a whole svg file, its view box brought to 16 and what lies outside cut off
 *   area('M1 1h4v4H1z')                 any SVG path text, filled
 *   disc(8, 8, 7)                       centre and radius
 *   ring(8, 8, 7, 1)                    centre, outer radius, width inwards
 *   bar([2, 8], [14, 8], 1.5)           a bar with round ends between two points, and its width
 *   line([[3, 8], [7, 12], [13, 4]], 1.5)   the same through several points
 *   stroke('M2 8a6 6 0 0 1 12 0', 1)    any SVG path text as a line of that width with round ends and joints
 *   roundedRect(1, 3, 14, 10, 2)        left, top, width, height, radius
 *   polygon([[8, 2], [14, 14], [2, 14]], 0.5)   corners, and how far to round them outwards
 *   join(a, b, ...)   cut(shape, hole, ...)   common(a, b)      all of them, without the holes, what both cover
 *   move(shape, x, y)   scale(shape, factor)   rotate(shape, degrees)   flip(shape)   flipOver(shape)
 *                                       scale and rotate keep the middle (8, 8) or the point given last;
 *                                       flip swaps left and right, flipOver top and bottom
 *   grow(shape, 0.5)                    the shape with a border of that width: cut it out to leave a gap around a badge
 *
 * A set is drawn in recipes/<set>.ts, as `export const glyphs = { name: shape, ... }`, and written by write_sets.ts.
 */
import { box, type Contour, type Curve, directionAt, distance, type Point, part, pointAt } from './curves.ts'
import { readPath, subpaths, writePath } from './path_text.ts'
import { border, windingCounter } from './regions.ts'
import { readIcon } from './sources.ts'

const MIDDLE: Point = [8, 8]

const covers = (text: string) => {
  const count = windingCounter(readPath(text))
  return (point: Point) => count(point) !== 0
}

const contoursOf = (shapes: readonly string[]) => shapes.flatMap(readPath)

export function join(...shapes: string[]): string {
  const areas = shapes.map(covers)
  return writePath(border(contoursOf(shapes), (point) => areas.some((covered) => covered(point))))
}

export function cut(shape: string, ...holes: string[]): string {
  const covered = covers(shape)
  const cutAway = holes.map(covers)
  return writePath(
    border(contoursOf([shape, ...holes]), (point) => covered(point) && !cutAway.some((hole) => hole(point))),
  )
}

export function common(...shapes: string[]): string {
  const areas = shapes.map(covers)
  return writePath(border(contoursOf(shapes), (point) => areas.every((covered) => covered(point))))
}

export const area = (path: string) => join(path)

const circle = (x: number, y: number, rx: number, ry = rx) =>
  `M${x - rx} ${y}a${rx} ${ry} 0 0 1 ${2 * rx} 0a${rx} ${ry} 0 0 1 ${-2 * rx} 0z`

export const disc = (x: number, y: number, radius: number) => area(circle(x, y, radius))

export const ring = (x: number, y: number, radius: number, width: number) =>
  cut(disc(x, y, radius), disc(x, y, radius - width))

export function roundedRect(x: number, y: number, width: number, height: number, radius = 0): string {
  const [across, down] = [width - 2 * radius, height - 2 * radius]
  const corner = (dx: number, dy: number) => `a${radius} ${radius} 0 0 1 ${dx * radius} ${dy * radius}`
  return area(
    `M${x + radius} ${y}h${across}${corner(1, 1)}v${down}${corner(-1, 1)}h${-across}${corner(-1, -1)}v${-down}${corner(1, -1)}z`,
  )
}

export const bar = (from: Point, to: Point, width: number) => line([from, to], width)

export const line = (points: readonly Point[], width: number) => stroke(`M${points.join('L')}`, width)

export function polygon(points: readonly Point[], rounding = 0): string {
  const path = `M${points.join('L')}z`
  return rounding > 0 ? grow(path, rounding) : area(path)
}

export const grow = (shape: string, width: number) => join(shape, stroke(shape, 2 * width))

export function stroke(path: string, width: number): string {
  const curves = subpaths(path).flat()
  const joints = new Set(curves.flatMap(([from, , , to]) => [String(from), String(to)]))
  const discs = [...joints].map((joint) => {
    const [x = 0, y = 0] = joint.split(',').map(Number)
    return circle(x, y, width / 2)
  })
  const bands = curves.flatMap((curve) => {
    const count = Math.max(1, Math.ceil(turnOf(curve) / (Math.PI / 4)))
    return Array.from({ length: count }, (_, index) => band(part(curve, index / count, (index + 1) / count), width / 2))
  })
  return join(...discs, ...bands)
}

/** How far a curve turns, roughly. */
function turnOf(curve: Curve) {
  const directions = Array.from({ length: 9 }, (_, step) => directionAt(curve, step / 8))
  return directions.slice(1).reduce((sum, [x, y], step) => {
    const [px, py] = directions[step] ?? [x, y]
    return sum + Math.abs(Math.atan2(px * y - py * x, px * x + py * y))
  }, 0)
}

/** A short curve as an area of even width. */
function band(curve: Curve, radius: number): string {
  const side = (offset: number): Curve => {
    const beside = (t: number): Point => {
      const [x, y] = pointAt(curve, t)
      const [dx, dy] = directionAt(curve, t)
      return [x - dy * offset, y + dx * offset]
    }
    const [a, d] = [beside(0), beside(1)]
    const stretch = distance(a, d) / distance(curve[0], curve[3])
    const along = (from: Point, start: Point, end: Point): Point => [
      from[0] + (end[0] - start[0]) * stretch,
      from[1] + (end[1] - start[1]) * stretch,
    ]
    return [a, along(a, curve[0], curve[1]), along(d, curve[3], curve[2]), d]
  }
  const [upper, lower] = [side(-radius), side(radius)]
  return `M${upper[0]}C${upper.slice(1).join(' ')}L${lower[3]}C${lower[2]} ${lower[1]} ${lower[0]}z`
}

function reshape(shape: string, place: (point: Point) => Point): string {
  const contours = readPath(shape).map(
    (contour): Contour => contour.map(([a, b, c, d]) => [place(a), place(b), place(c), place(d)]),
  )
  return area(writePath(contours))
}

export const move = (shape: string, x: number, y: number) => reshape(shape, (point) => [point[0] + x, point[1] + y])

export const scale = (shape: string, factor: number, [x, y] = MIDDLE) =>
  reshape(shape, (point) => [x + (point[0] - x) * factor, y + (point[1] - y) * factor])

export function rotate(shape: string, degrees: number, [x, y] = MIDDLE): string {
  const [cos, sin] = [Math.cos((degrees * Math.PI) / 180), Math.sin((degrees * Math.PI) / 180)]
  return reshape(shape, ([px, py]) => [x + (px - x) * cos - (py - y) * sin, y + (px - x) * sin + (py - y) * cos])
}

export const flip = (shape: string) => reshape(shape, ([x, y]) => [16 - x, y])
export const flipOver = (shape: string) => reshape(shape, ([x, y]) => [x, 16 - y])

export const fromBootstrap = (name: string) => fromSvg(readIcon('bootstrap-icons', name))
export const fromSimpleIcon = (slug: string) => fromSvg(readIcon('simple-icons', slug))

function fromSvg(svg: string): string {
  if (/\s(transform|stroke)=/.test(svg)) throw new Error(`Only plain filled shapes can be read: ${svg}`)
  const [left = 0, top = 0, width = 16] = (/viewBox="([^"]*)"/.exec(svg)?.[1] ?? '').split(/[\s,]+/).map(Number)
  const size = 16 / width
  const shapes: Contour[] = []
  const areas: ((point: Point) => boolean)[] = []
  for (const [, element = '', attributes = ''] of svg.matchAll(/<(path|circle|ellipse|rect|polygon)\b([^>]*)>/g)) {
    const contours = readPath(pathOf(element, attributes)).map((contour): Contour => {
      const place = (point: Point): Point => [(point[0] - left) * size, (point[1] - top) * size]
      return contour.map(([a, b, c, d]) => [place(a), place(b), place(c), place(d)])
    })
    const count = windingCounter(contours)
    const evenOdd = /fill-rule="evenodd"/.test(attributes)
    areas.push((point) => (evenOdd ? count(point) % 2 !== 0 : count(point) !== 0))
    shapes.push(...contours)
  }
  const drawn = writePath(border(shapes, (point) => areas.some((covered) => covered(point))))
  const isWithinBox = box(shapes.flat(2)).every((side) => side > -0.005 && side < 16.005)
  return isWithinBox ? drawn : common(drawn, roundedRect(0, 0, 16, 16))
}

function pathOf(element: string, attributes: string): string {
  const text = (name: string) => new RegExp(`\\s${name}="([^"]*)"`).exec(attributes)?.[1]
  const value = (name: string) => Number(text(name) ?? 0)
  if (element === 'path') return text('d') ?? ''
  if (element === 'polygon') return `M${text('points')}z`
  if (element === 'rect') {
    return roundedRect(value('x'), value('y'), value('width'), value('height'), value('rx') || value('ry'))
  }
  const [rx, ry] = element === 'circle' ? [value('r'), value('r')] : [value('rx'), value('ry')]
  return circle(value('cx'), value('cy'), rx, ry)
}
