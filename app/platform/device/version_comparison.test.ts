import { isNewerVersion } from './version_comparison'

test.each([
  ['2026.10.0', '2026.9.3', true],
  ['2026.9.3', '2026.10.0', false],
  ['2.0', '2', false],
  ['2.0.1', '2', true],
])('%s is newer than %s: %s', (version, than, expected) => {
  expect(isNewerVersion(version, than)).toBe(expected)
})
