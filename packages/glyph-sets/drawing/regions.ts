import {
  backwards,
  box,
  type Contour,
  type Curve,
  corners,
  crossings,
  directionAt,
  distance,
  isStraight,
  type Point,
  part,
  pointAt,
  positionOf,
  straight,
} from './curves.ts'

/** How often closed contours run clockwise around a point. */
export function windingCounter(contours: readonly Contour[]): (point: Point) => number {
  const lines = contours.flat().map((curve) => {
    const points = [...corners(curve), curve[3]]
    return { points, bounds: box(points) }
  })
  return ([x, y]) => {
    let turns = 0
    for (const { points, bounds } of lines) {
      const [, top, right, bottom] = bounds
      if (y < top || y > bottom || x > right) continue
      points.forEach((to, index) => {
        const from = points[index - 1] ?? to
        if (from[1] <= y === to[1] <= y) return
        if (from[0] + ((y - from[1]) / (to[1] - from[1])) * (to[0] - from[0]) > x) turns += from[1] <= y ? 1 : -1
      })
    }
    return turns
  }
}

/** Two points this close are one. */
const SAME = 5e-5
/** Smaller than anybody sees. */
const SPECK = 0.02
/** How far beside an edge to look whether that side is filled. */
const BESIDE = 1e-5

type Piece = { source: Curve; reverse: Curve; from: number; to: number; curve: Curve }

/**
 * The outline of an area: `filled` says what belongs to it, and its border runs along the given contours.
 * Outer borders run clockwise on screen and holes counter-clockwise, and nothing overlaps.
 */
export function border(contours: readonly Contour[], filled: (point: Point) => boolean): Contour[] {
  const edges = contours
    .flat()
    .filter((curve) => distance(curve[0], curve[3]) > 1e-6 || distance(curve[0], curve[1]) > 1e-6)
  const kept: Piece[] = []
  for (const piece of cutAtMeetings(edges)) {
    const [x, y] = pointAt(piece.curve, 0.5)
    const [dx, dy] = directionAt(piece.curve, 0.5)
    const right = filled([x - dy * BESIDE, y + dx * BESIDE])
    const left = filled([x + dy * BESIDE, y - dx * BESIDE])
    if (right === left) continue
    const turned = right ? piece : turnRound(piece)
    if (!kept.some((other) => sameWay(other.curve, turned.curve))) kept.push(turned)
  }
  return link(withoutLooseSpecks(kept))
}

/** Edges that run almost into each other leave tiny pieces which lead nowhere. */
function withoutLooseSpecks(pieces: Piece[]): Piece[] {
  const tied = pieces.filter(({ curve }) => {
    if (distance(curve[0], curve[3]) > SPECK) return true
    const meets = (end: Point, otherEnd: 0 | 3) =>
      pieces.some((other) => distance(other.curve[otherEnd], end) <= 2 * SAME)
    return meets(curve[0], 3) && meets(curve[3], 0)
  })
  return tied.length === pieces.length ? pieces : withoutLooseSpecks(tied)
}

function turnRound({ source, reverse, from, to, curve }: Piece): Piece {
  return { source: reverse, reverse: source, from: 1 - to, to: 1 - from, curve: backwards(curve) }
}

function sameWay(a: Curve, b: Curve) {
  return (
    distance(a[0], b[0]) < SAME && distance(a[3], b[3]) < SAME && distance(pointAt(a, 0.5), pointAt(b, 0.5)) < 2 * SAME
  )
}

function cutAtMeetings(edges: readonly Curve[]): Piece[] {
  const cuts = edges.map(() => [0, 1])
  edges.forEach((edge, index) => {
    edges.forEach((other, otherIndex) => {
      if (otherIndex === index) return
      for (const end of [other[0], other[3]]) {
        const position = positionOf(end, edge, SAME / 2)
        if (position !== undefined) cuts[index]?.push(position)
      }
      if (otherIndex < index) return
      for (const [here, there] of crossings(edge, other)) {
        cuts[index]?.push(here)
        cuts[otherIndex]?.push(there)
      }
    })
  })
  return edges.flatMap((source, index) => {
    const reverse = backwards(source)
    const places = [0]
    for (const place of (cuts[index] ?? []).sort((a, b) => a - b)) {
      if (distance(pointAt(source, place), pointAt(source, places.at(-1) ?? 0)) > SAME) places.push(place)
      else if (place >= 1 && places.length > 1) places[places.length - 1] = 1
    }
    if (places.at(-1) !== 1) places.push(1)
    return places.slice(1).map((to, step) => {
      const from = places[step] ?? 0
      return { source, reverse, from, to, curve: part(source, from, to) }
    })
  })
}

/** Puts the pieces end to end. Where several go on from one point, the sharpest turn to the right keeps areas apart. */
function link(pieces: Piece[]): Contour[] {
  const left = new Set(pieces)
  const contours: Contour[] = []
  for (const first of pieces) {
    if (!left.delete(first)) continue
    const loop = [first]
    for (let last = first; ; ) {
      const next = nextPiece(last, [...left, first])
      if (!next) {
        throw new Error(`An outline stays open at ${last.curve[3].map((value) => value.toFixed(4)).join(', ')}`)
      }
      if (next === first) break
      left.delete(next)
      loop.push(next)
      last = next
    }
    contours.push(rejoin(loop))
  }
  return contours.filter(canBeSeen)
}

function canBeSeen(contour: Contour) {
  const [left, top, right, bottom] = box(contour.flat())
  return Math.max(right - left, bottom - top) > SPECK
}

function nextPiece(from: Piece, candidates: readonly Piece[]): Piece | undefined {
  const end = from.curve[3]
  // Where two edges run almost into each other, the speck between them may be missing.
  for (const reach of [2 * SAME, SPECK]) {
    const near = candidates.filter(({ curve }) => distance(curve[0], end) <= reach)
    if (near.length > 0) return near.sort((a, b) => rightTurn(from, b) - rightTurn(from, a))[0]
  }
  return undefined
}

function rightTurn(from: Piece, to: Piece) {
  const [ax, ay] = directionAt(from.curve, 1)
  const [bx, by] = directionAt(to.curve, 0)
  return Math.atan2(ax * by - ay * bx, ax * bx + ay * by)
}

/** Pieces of one curve that still follow each other become one again. */
function rejoin(loop: Piece[]): Contour {
  const joined: Piece[] = []
  for (const piece of loop) {
    const before = joined.at(-1)
    if (before && before.source === piece.source && before.to === piece.from) before.to = piece.to
    else joined.push({ ...piece })
  }
  const [first, last] = [joined[0], joined.at(-1)]
  if (first && last && first !== last && last.source === first.source && last.to === first.from) {
    first.from = last.from
    joined.pop()
  }
  return straighten(joined.map(({ source, from, to }) => part(source, from, to)))
}

/** Leaves out the corners at which a straight edge just goes on. */
function straighten(contour: Contour): Contour {
  const result: Contour = []
  for (const curve of contour) {
    const before = result.at(-1)
    if (before && goesOn(before, curve)) result[result.length - 1] = straight(before[0], curve[3])
    else result.push(curve)
  }
  const [first, last] = [result[0], result.at(-1)]
  if (first && last && result.length > 2 && goesOn(last, first)) {
    result[0] = straight(last[0], first[3])
    result.pop()
  }
  return result
}

function goesOn(before: Curve, next: Curve) {
  if (!isStraight(before) || !isStraight(next)) return false
  const [ax, ay] = directionAt(before, 0.5)
  const [bx, by] = directionAt(next, 0.5)
  return ax * bx + ay * by > 0 && Math.abs(ax * by - ay * bx) < 1e-4
}
