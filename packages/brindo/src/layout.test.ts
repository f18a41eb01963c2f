import { setHost } from './host'
import { getColumnWidth, space } from './layout'

test.each([
  ['ios', { containerWidth: 390 }, 350],
  ['ios', { containerWidth: 390, columns: 2, gap: 12 }, 169],
  ['android', { containerWidth: 390, columns: 2, gap: 12 }, 173],
  ['ios', { containerWidth: 100, columns: 3, gap: 10, inset: false }, 26],
] as const)('a column on %s of %j is %d wide', (phone, options, width) => {
  setHost({ phone })
  expect(getColumnWidth(options)).toBe(width)
})

test('the grid has no other steps than its own', () => {
  expect([0.5, 2, 8, 0, 4.5, 10, -1].map(space)).toEqual([4, 16, 64, 0, 0, 0, 0])
})
