import { modalTitleWidth } from './modal_title_width'

const space = { windowWidth: 400, fontScale: 1.3, insets: { left: 10, right: 4 } }

test.each([
  ['ios', false, false, 400 - 2 * 16 - 2 * 10],
  ['ios', true, true, 400 - 2 * 109.2 - 2 * 10],
  ['android', true, false, 400 - 72 - 16 - 14],
] as const)('on %s, button on the left %s, on the right %s', (phone, hasLeftButton, hasRightButton, width) => {
  expect(modalTitleWidth({ phone, hasLeftButton, hasRightButton, ...space })).toBeCloseTo(width)
})
