import { fade, multiplyLightness, toHex } from './color_shades'

test.each([
  ['hsl(174, 60%, 38%)', 1.2, '#2fbaac'],
  ['#804040', 0.8, '#663333'],
  ['#E5B3B3', 1.2, '#faf0f0'],
  ['hsl(0, 50%, 90%)', 1.2, '#ffffff'],
  ['black', 1.2, '#000000'],
  ['the colour of the sea', 1.2, undefined],
  ['', 1.2, undefined],
])('%s with its lightness times %d is %s', (color, factor, shade) => {
  expect(multiplyLightness(color, factor)).toBe(shade)
})

test('colours in digits', () => {
  expect(toHex('hsla(0, 100%, 50%, 0.5)')).toBe('#ff0000')
  expect(toHex('nothing')).toBeUndefined()
  expect(fade('hsl(0, 0%, 97%)', 0.9)).toBe('#f7f7f7e6')
  expect(fade('#00000080', 0.5)).toBe('#00000040')
})
