import { compareVersions, isNewerVersion } from './semantic_version'

test('versions are compared by their numbers, and previews come before their release', () => {
  const inOrder = ['1.0.0-2', '1.0.0-11', '1.0.0-beta', '1.0.0-beta.2', '1.0.0', '1.0.9', '1.2.0', '1.10.0', '2.0.0']
  expect([...inOrder].reverse().sort(compareVersions)).toEqual(inOrder)
  expect(compareVersions('1.2.0+5', '1.2.0+4')).toBe(0)
})

test.each(['5.2', 'five', '', '5.2.0.1'])('"%s" is no version', (text) => {
  expect(() => compareVersions(text, '1.0.0')).toThrow()
})

test.each([
  ['2026.10.0', '2026.9.3', true],
  ['2026.9.3', '2026.10.0', false],
  ['2.0', '2', false],
  ['2.0.1', '2', true],
])('%s is newer than %s: %s', (version, than, expected) => {
  expect(isNewerVersion(version, than)).toBe(expected)
})
