import { formattedPlayTime } from './play_time'

test.each([
  [0, '00:00'],
  [3_599_900, '59:59'],
  [3_600_000, '1:00:00'],
  [4_505_000, '1:15:05'],
])('%d ms read %s', (time, text) => {
  expect(formattedPlayTime(time)).toBe(text)
})
