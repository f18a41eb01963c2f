import { draggedOffset, restingOffset } from './swipe_rules'

const row = { left: 75, right: 0 }

test.each([
  [40, {}, 40],
  [-40, {}, 0],
  [155, {}, 75],
  [155, { overshootFriction: 8 }, 85],
  [400, { overshootFriction: 1, farthest: 310 }, 310],
  [-90, { right: 60 }, -60],
])('pulled by %d with %j a row stands at %d', (pulled, limits, offset) => {
  expect(draggedOffset(pulled, { ...row, ...limits })).toBe(offset)
})

test.each([
  [0, 38, {}, 75],
  [0, 75, { threshold: 75 }, 0],
  [0, 76, { threshold: 75 }, 75],
  [0, -200, {}, 0],
  [0, -40, { right: 60 }, -60],
  [75, -20, {}, 75],
  [75, -50, {}, 0],
])('from %d, let go after %d with %j, it rests at %d', (from, moved, limits, offset) => {
  expect(restingOffset(from, moved, { ...row, ...limits })).toBe(offset)
})
