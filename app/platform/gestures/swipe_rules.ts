/** The widths of a row's actions, 0 where it has none, and how it may be dragged. */
export interface SwipeLimits {
  left: number
  right: number
  threshold?: number | undefined
  overshootFriction?: number | undefined
  farthest?: number | undefined
}

/** Where the row stands when the finger has pulled it that far from its closed place. */
export function draggedOffset(pulled: number, limits: SwipeLimits): number {
  const { overshootFriction = Infinity, farthest = Infinity } = limits
  const width = pulled > 0 ? limits.left : limits.right
  if (width === 0) return 0
  const distance = Math.abs(pulled)
  const beyond = Math.max(0, distance - width) / overshootFriction
  return Math.sign(pulled) * Math.min(farthest, Math.min(distance, width) + beyond)
}

/** Where a row comes to rest that stood at `from` and is let go after the finger has moved by `moved`. */
export function restingOffset(from: number, moved: number, { left, right, threshold }: SwipeLimits): number {
  if (from > 0) return moved > -(threshold ?? left / 2) ? left : 0
  if (from < 0) return moved < (threshold ?? right / 2) ? -right : 0
  if (moved > (threshold ?? left / 2)) return left
  return right > 0 && moved < -(threshold ?? right / 2) ? -right : 0
}
