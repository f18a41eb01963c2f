import {
  between,
  type Contour,
  type Curve,
  directionAt,
  distance,
  isStraight,
  type Point,
  pointAt,
  positionOf,
} from './curves.ts'
import { withoutSpecks } from './path_text.ts'

/** Too little to see at any size in which icons are drawn. */
const INVISIBLE = 0.003

/** Draws with fewer curves what looks the same. */
export const smooth = (contours: Contour[]) => withoutSpecks(contours, 0.01).map(joinCurves)

function joinCurves(contour: Contour): Contour {
  const result: Contour = []
  for (const curve of contour) {
    const before = result.at(-1)
    const both = before && asOne(before, curve)
    if (both) result[result.length - 1] = both
    else result.push(curve)
  }
  return result
}

/** The one curve that two smoothly joined ones were cut from, or nearly. */
function asOne(before: Curve, next: Curve): Curve | undefined {
  if (isStraight(before) || isStraight(next)) return undefined
  const [ax, ay] = directionAt(before, 1)
  const [bx, by] = directionAt(next, 0)
  if (ax * bx + ay * by < 0.999) return undefined
  const [into, outOf] = [distance(before[2], before[3]), distance(next[0], next[1])]
  const share = into / (into + outOf)
  if (!(share > 0.01 && share < 0.99)) return undefined
  const lengthen = (from: Point, to: Point, by: number): Point => [
    from[0] + (to[0] - from[0]) / by,
    from[1] + (to[1] - from[1]) / by,
  ]
  const both = through(before[3], share, [
    before[0],
    lengthen(before[0], before[1], share),
    lengthen(next[3], next[2], 1 - share),
    next[3],
  ])
  const looksSame = [before, next].every((curve) =>
    [0.25, 0.5, 0.75, 1].every((t) => positionOf(pointAt(curve, t), both, INVISIBLE) !== undefined),
  )
  return looksSame ? both : undefined
}

/** Lengthens or shortens both handles alike until the curve passes the point at `t`: two eighths become a true quarter circle. */
function through(point: Point, t: number, [a, b, c, d]: Curve): Curve {
  const [early, late] = [3 * (1 - t) ** 2 * t, 3 * (1 - t) * t ** 2]
  const passes = pointAt([a, a, d, d], t)
  const pull: Point = [early * (b[0] - a[0]) + late * (c[0] - d[0]), early * (b[1] - a[1]) + late * (c[1] - d[1])]
  const missing: Point = [point[0] - passes[0], point[1] - passes[1]]
  const length = (missing[0] * pull[0] + missing[1] * pull[1]) / (pull[0] ** 2 + pull[1] ** 2 || 1)
  return [a, between(a, b, length), between(d, c, length), d]
}
