/** The geometry below `outline.ts`: every edge is a cubic curve; a straight edge has its control points at the thirds. */
export type Point = readonly [x: number, y: number]
export type Curve = readonly [Point, Point, Point, Point]
export type Contour = Curve[]

export const between = (a: Point, b: Point, t: number): Point => [a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t]
export const distance = (a: Point, b: Point) => Math.hypot(a[0] - b[0], a[1] - b[1])

export const straight = (a: Point, b: Point): Curve => [a, between(a, b, 1 / 3), between(a, b, 2 / 3), b]

/** How far the curve is from running straight and evenly between its ends. */
function bend([a, b, c, d]: Curve) {
  return Math.max(distance(b, between(a, d, 1 / 3)), distance(c, between(a, d, 2 / 3)))
}

export const isStraight = (curve: Curve) => bend(curve) < 1e-7

/** A curve whose control points lie on the way between its ends becomes a straight edge. */
export function curved(a: Point, b: Point, c: Point, d: Point): Curve {
  const length = distance(a, d)
  const detour = distance(a, b) + distance(b, c) + distance(c, d)
  return detour - length < 1e-7 ? straight(a, d) : [a, b, c, d]
}

function halves([a, b, c, d]: Curve, t: number): [Curve, Curve] {
  const [ab, bc, cd] = [between(a, b, t), between(b, c, t), between(c, d, t)]
  const [abc, bcd] = [between(ab, bc, t), between(bc, cd, t)]
  const middle = between(abc, bcd, t)
  return [
    [a, ab, abc, middle],
    [middle, bcd, cd, d],
  ]
}

export const pointAt = (curve: Curve, t: number): Point => halves(curve, t)[0][3]

/** The direction in which the curve runs at `t`, of length 1. */
export function directionAt(curve: Curve, t: number): Point {
  const [a, b, c, d] = curve
  const slope = (axis: 0 | 1) =>
    (1 - t) ** 2 * (b[axis] - a[axis]) + 2 * t * (1 - t) * (c[axis] - b[axis]) + t ** 2 * (d[axis] - c[axis])
  const [x, y] = [slope(0), slope(1)]
  const length = Math.hypot(x, y)
  if (length > 1e-6) return [x / length, y / length]
  // A control point lies on its end: look a little further inside.
  return directionAt(curve, t < 0.5 ? t + 1e-3 : t - 1e-3)
}

export function part(curve: Curve, from: number, to: number): Curve {
  const tail = from === 0 ? curve : halves(curve, from)[1]
  return to === 1 ? tail : halves(tail, (to - from) / (1 - from))[0]
}

export const backwards = ([a, b, c, d]: Curve): Curve => [d, c, b, a]

type Box = readonly [left: number, top: number, right: number, bottom: number]

export function box(points: readonly Point[]): Box {
  const [xs, ys] = [points.map((point) => point[0]), points.map((point) => point[1])]
  return [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)]
}

function meet(a: Box, b: Box, margin: number) {
  return a[0] <= b[2] + margin && b[0] <= a[2] + margin && a[1] <= b[3] + margin && b[1] <= a[3] + margin
}

const FLAT = 1e-5

/** Where two curves cross, as pairs of positions on the first and the second. Curves that run along each other don't. */
export function crossings(first: Curve, second: Curve): [number, number][] {
  const found: [number, number][] = []
  const search = (a: Curve, b: Curve, fromA: number, toA: number, fromB: number, toB: number) => {
    if (!meet(box(a), box(b), FLAT)) return
    const [flatA, flatB] = [bend(a) < FLAT, bend(b) < FLAT]
    if (flatA && flatB) {
      const [ux, uy] = [a[3][0] - a[0][0], a[3][1] - a[0][1]]
      const [vx, vy] = [b[3][0] - b[0][0], b[3][1] - b[0][1]]
      const [wx, wy] = [b[0][0] - a[0][0], b[0][1] - a[0][1]]
      const turn = ux * vy - uy * vx
      if (Math.abs(turn) < 1e-3 * Math.hypot(ux, uy) * Math.hypot(vx, vy)) return
      const [s, t] = [(wx * vy - wy * vx) / turn, (wx * uy - wy * ux) / turn]
      const margin = 1e-6
      if (s < -margin || s > 1 + margin || t < -margin || t > 1 + margin) return
      found.push([fromA + (toA - fromA) * s, fromB + (toB - fromB) * t])
      return
    }
    const halfA = (fromA + toA) / 2
    const halfB = (fromB + toB) / 2
    const piecesA = flatA ? [{ curve: a, from: fromA, to: toA }] : split(a, fromA, halfA, toA)
    const piecesB = flatB ? [{ curve: b, from: fromB, to: toB }] : split(b, fromB, halfB, toB)
    for (const one of piecesA) {
      for (const other of piecesB) search(one.curve, other.curve, one.from, one.to, other.from, other.to)
    }
  }
  search(first, second, 0, 1, 0, 1)
  return found
}

function split(curve: Curve, from: number, middle: number, to: number) {
  const [start, end] = halves(curve, 0.5)
  return [
    { curve: start, from, to: middle },
    { curve: end, from: middle, to },
  ]
}

/** Where on the curve a point lies, if it lies on it. */
export function positionOf(point: Point, curve: Curve, tolerance: number): number | undefined {
  const search = (piece: Curve, from: number, to: number): number | undefined => {
    if (!meet(box(piece), [point[0], point[1], point[0], point[1]], tolerance)) return undefined
    if (bend(piece) >= FLAT) {
      const middle = (from + to) / 2
      const [start, end] = halves(piece, 0.5)
      return search(start, from, middle) ?? search(end, middle, to)
    }
    const [a, d] = [piece[0], piece[3]]
    const [ux, uy] = [d[0] - a[0], d[1] - a[1]]
    const along = ((point[0] - a[0]) * ux + (point[1] - a[1]) * uy) / (ux * ux + uy * uy || 1)
    const t = Math.min(1, Math.max(0, along))
    return distance(between(a, d, t), point) <= tolerance ? from + (to - from) * t : undefined
  }
  return search(curve, 0, 1)
}

/** The curve as the corners of a line that follows it closely, without its last point. */
export function corners(curve: Curve): Point[] {
  const steps = isStraight(curve) ? 1 : Math.ceil(Math.sqrt(bend(curve) / 3e-6))
  return Array.from({ length: steps }, (_, step) => pointAt(curve, step / steps))
}
