import {
  afterPinch,
  clampTranslation,
  closesAfterDrag,
  getMaxTranslationLimits,
  isImageAtVerticalBoundry,
  opacityAfterDrag,
  zoomToFocalPoint,
} from './geometry'

const stage = {
  window: { width: 390, height: 844 },
  available: { width: 390, height: 763 },
  picture: { width: 4000, height: 3000 },
}

test('a zoom keeps the tapped point in place, as far as the picture overflows', () => {
  const aim = zoomToFocalPoint(stage, { x: 300, y: 500 }, 2, { scale: 1, x: 0, y: 0 })
  expect(aim).toEqual({ x: -105, y: -78 })
  expect(clampTranslation(stage, aim, 2)).toEqual({ x: -105, y: 0 })
  expect(getMaxTranslationLimits(stage, 5)).toEqual({ x: 780, y: 349.75 })
  expect(getMaxTranslationLimits({ ...stage, picture: { width: 0, height: 0 } }, 2)).toEqual({ x: 195, y: 381.5 })
  expect([348, -349].map((y) => isImageAtVerticalBoundry(stage, 5, y))).toEqual([false, true])
})

test.each([
  [0.5, 'close'],
  [1.1, 'reset'],
  [1.2, 1.2],
  [8, 5],
])('a pinch released at %s: %s', (scale, outcome) => expect(afterPinch(scale)).toBe(outcome))

test.each([
  [87.5, 1, false],
  [131.25, 0.5, false],
  [175, 0, false],
  [-176, 0, true],
])('a drag of %s leaves an opacity of %s, and closes: %s', (distance, opacity, closes) => {
  expect([opacityAfterDrag(distance), closesAfterDrag(distance)]).toEqual([opacity, closes])
})
