/*
 * Turns the text of an SVG path into cubic curves and writes such curves back as text. The text is
 * first split into commands with their numbers, then walked with a running pen position, so that
 * quadratic curves and arcs also end up as four points each. Reading contours then joins the open
 * ends and drops tiny edges. The writer counts on closed contours, because it leaves a last
 * straight edge to the final z.
 */
import { type Contour, type Curve, curved, distance, isStraight, type Point, straight } from './curves.ts'

/** Reads any SVG path text. Every subpath is closed. */
export function readPath(text: string): Contour[] {
  const closed = subpaths(text).map((curves): Contour => {
    const start = curves[0]?.[0] ?? [0, 0]
    // A subpath that is closed already gets a line of no length here, which withoutSpecks then
    // drops.
    return [...curves, straight(curves.at(-1)?.[3] ?? start, start)]
  })
  return withoutSpecks(closed, 0.003)
}

/** Leaves out edges of no visible size, such as stand where somebody's rounded numbers don't meet. */
export function withoutSpecks(contours: Contour[], size: number): Contour[] {
  const isSpeck = ([a, b, c, d]: Curve) => Math.max(distance(a, b), distance(a, c), distance(a, d)) < size
  return contours
    .map((contour) => {
      const edges = contour.filter((curve) => !isSpeck(curve))
      // Each edge is made to start where the one before it ends, which closes the gap a dropped
      // speck leaves. For the first edge, at(-1) gives the last one, so the loop stays closed.
      return edges.map(([, b, c, d], index) => curved(edges.at(index - 1)?.[3] ?? d, b, c, d))
    })
    .filter((edges) => edges.length > 1)
}

/** The subpaths as they are drawn, open ones left open. */
export function subpaths(text: string): Curve[][] {
  const paths: Curve[][] = []
  let curves: Curve[] = []
  let at: Point = [0, 0]
  let start: Point = at
  let handle: Point = at
  let previous = ''
  const add = (curve: Curve) => {
    curves.push(curve)
    at = curve[3]
  }
  const finish = () => {
    if (curves.length > 0) paths.push(curves)
    curves = []
  }

  for (const { command, values } of steps(text)) {
    const kind = command.toUpperCase()
    const [originX, originY] = command === kind ? [0, 0] : at
    const point = (index: number): Point => [(values[index] ?? 0) + originX, (values[index + 1] ?? 0) + originY]
    // The last handle reflected through the pen: with the pen at 10,5 and the handle at 8,4 this
    // gives 12,6. It has to be worked out before add moves the pen.
    const mirrored: Point = [2 * at[0] - handle[0], 2 * at[1] - handle[1]]
    const quadratic = (control: Point, end: Point) => {
      // Two thirds of the way to the single control point gives a cubic that draws the same curve:
      // from 0 towards 3 that is 2.
      const towards = (from: Point): Point => [
        from[0] + (2 / 3) * (control[0] - from[0]),
        from[1] + (2 / 3) * (control[1] - from[1]),
      ]
      add(curved(at, towards(at), towards(end), end))
      handle = control
    }
    if (kind === 'M') {
      finish()
      at = point(0)
      start = at
    } else if (kind === 'L') add(straight(at, point(0)))
    else if (kind === 'H') add(straight(at, [point(0)[0], at[1]]))
    else if (kind === 'V') add(straight(at, [at[0], (values[0] ?? 0) + originY]))
    else if (kind === 'C') {
      handle = point(2)
      add(curved(at, point(0), handle, point(4)))
    } else if (kind === 'S') {
      // Only a curve of the same family leaves a handle to mirror. After another command the pen
      // itself serves as the first handle.
      const first = /[CS]/i.test(previous) ? mirrored : at
      handle = point(0)
      add(curved(at, first, handle, point(2)))
    } else if (kind === 'Q') quadratic(point(0), point(2))
    else if (kind === 'T') quadratic(/[QT]/i.test(previous) ? mirrored : at, point(0))
    else if (kind === 'A') {
      const [rx = 0, ry = 0, turn = 0, large = 0, clockwise = 0] = values
      for (const curve of arc(at, rx, ry, turn, large === 1, clockwise === 1, point(5))) add(curve)
    } else {
      // A path that has come back by itself gets no extra line. The pen returns to the start
      // because drawing may go on from there without a new M.
      if (distance(at, start) > 1e-6) add(straight(at, start))
      finish()
      at = start
    }
    previous = command
  }
  finish()
  return paths
}

const COUNTS: Record<string, number> = { M: 2, L: 2, H: 1, V: 1, C: 6, S: 4, Q: 4, T: 2, A: 7, Z: 0 }

function steps(text: string) {
  const found: { command: string; values: number[] }[] = []
  let position = 0
  const take = (pattern: RegExp) => {
    pattern.lastIndex = position
    const match = pattern.exec(text)
    if (match) position = pattern.lastIndex
    return match?.[1]
  }
  let command = ''
  while (position < text.trimEnd().length) {
    const letter = take(/[\s,]*([a-z])/iy)
    // Numbers that go on after a move are lines.
    command = letter ?? (command === 'M' ? 'L' : command === 'm' ? 'l' : command)
    const count = COUNTS[command.toUpperCase()]
    // Numbers after a z are refused too: a command that takes none would never move the position
    // on, and the loop would not end.
    if (count === undefined || (letter === undefined && count === 0)) throw new Error(`No path: ${text}`)
    const values = Array.from({ length: count }, (_, index) => {
      // Arc flags are a single digit and may touch what follows: 0110 reads as 0, 1 and 10.
      const isFlag = /a/i.test(command) && (index === 3 || index === 4)
      const value = take(isFlag ? /[\s,]*([01])/y : /[\s,]*([-+]?(?:\d+\.?\d*|\.\d+)(?:e[-+]?\d+)?)/iy)
      if (value === undefined) throw new Error(`A number is missing in the path ${text}`)
      return Number(value)
    })
    found.push({ command, values })
  }
  return found
}

/** An SVG arc as curves of at most an eighth of a turn: so close to the circle that arcs laid over each other agree. */
function arc(
  from: Point,
  rx: number,
  ry: number,
  turn: number,
  large: boolean,
  clockwise: boolean,
  to: Point,
): Curve[] {
  if (rx === 0 || ry === 0) return [straight(from, to)]
  const [cos, sin] = [Math.cos((turn * Math.PI) / 180), Math.sin((turn * Math.PI) / 180)]
  const [dx, dy] = [(from[0] - to[0]) / 2, (from[1] - to[1]) / 2]
  const [x, y] = [cos * dx + sin * dy, -sin * dx + cos * dy]
  // Radii too short to span both ends are enlarged: a radius of 2 between ends 10 apart grows by
  // 2.5 to 5.
  const grow = Math.max(1, Math.hypot(x / rx, y / ry))
  const [a, b] = [Math.abs(rx) * grow, Math.abs(ry) * grow]
  // Rounding can push the difference just below zero, where the root would be NaN. If both ends
  // coincide the division gives infinity, the sweep becomes NaN and the list of curves stays
  // empty.
  const rest = Math.max(0, (a * b) ** 2 - (a * y) ** 2 - (b * x) ** 2) / ((a * y) ** 2 + (b * x) ** 2)
  const side = (large === clockwise ? -1 : 1) * Math.sqrt(rest)
  const [cx, cy] = [(side * a * y) / b, (-side * b * x) / a]
  const start = Math.atan2((y - cy) / b, (x - cx) / a)
  const end = Math.atan2((-y - cy) / b, (-x - cx) / a)
  const full = 2 * Math.PI
  // Wraps the difference into one turn in the wanted direction: clockwise from 3 to -3 radians is
  // -6, which becomes about 0.28.
  const sweep = clockwise ? (((end - start) % full) + full) % full : -((((start - end) % full) + full) % full)
  const place = (px: number, py: number): Point => [
    cos * a * px - sin * b * py + cos * cx - sin * cy + (from[0] + to[0]) / 2,
    sin * a * px + cos * b * py + sin * cx + cos * cy + (from[1] + to[1]) / 2,
  ]
  // The small allowance keeps a half turn at four curves when rounding lands just above 4.
  const count = Math.ceil(Math.abs(sweep) / (Math.PI / 4) - 1e-9)
  const step = sweep / count
  const reach = (4 / 3) * Math.tan(step / 4)
  const curves = Array.from({ length: count }, (_, index): Curve => {
    const [s, e] = [start + index * step, start + (index + 1) * step]
    const [sc, ss, ec, es] = [Math.cos(s), Math.sin(s), Math.cos(e), Math.sin(e)]
    return [
      place(sc, ss),
      place(sc - reach * ss, ss + reach * sc),
      place(ec + reach * es, es - reach * ec),
      place(ec, es),
    ]
  })
  // The given ends are put back exactly, so that neighbouring edges meet without a rounding gap.
  return curves.map(([a0, b0, c0, d0], index) => [index === 0 ? from : a0, b0, c0, index === count - 1 ? to : d0])
}

/** Writes contours in the one form that all glyphs have: absolute M, then relative l, h, v, c and z. */
export function writePath(contours: readonly Contour[], decimals = 5): string {
  return contours.map((contour) => writeContour(contour, 10 ** decimals)).join('')
}

function writeContour(contour: Contour, precision: number): string {
  const round = (value: number) => Math.round(value * precision) / precision + 0
  const number = (value: number) => String(round(value))
  const start = contour[0]?.[0] ?? [0, 0]
  // The pen is kept as rounded, so errors don't add up: with one decimal, ends at 0.14, 0.28 and
  // 0.42 are written as steps of 0.1, 0.2 and 0.1, which reach 0.4 and not 0.3.
  let [x, y] = [round(start[0]), round(start[1])]
  let text = `M${number(x)},${number(y)}`
  contour.forEach((curve, index) => {
    const pair = (point: Point) => `${number(round(point[0]) - x)},${number(round(point[1]) - y)}`
    const [, second, third, end] = curve
    const [dx, dy] = [round(round(end[0]) - x), round(round(end[1]) - y)]
    if (!isStraight(curve)) text += `c${pair(second)} ${pair(third)} ${pair(end)}`
    else if (index < contour.length - 1) {
      if (dx !== 0 && dy !== 0) text += `l${number(dx)},${number(dy)}`
      else if (dx !== 0) text += `h${number(dx)}`
      else if (dy !== 0) text += `v${number(dy)}`
    }
    ;[x, y] = [round(end[0]), round(end[1])]
  })
  return `${text}z`
}
