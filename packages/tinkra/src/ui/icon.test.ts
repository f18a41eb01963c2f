/*
 * Tests that a hyphenated name finds its glyph and that unknown names, even one that objects
 * inherit, get the triangle.
 */
import { generalGlyphs } from 'glyph-sets/general'
import { outlineOf } from './icon'

test.each([
  ['outlined-checklist', 'outlinedChecklist'],
  ['no-such-glyph', 'exclamationTriangle'],
  ['constructor', 'exclamationTriangle'],
])('"%s" draws %s', (name, glyph) => {
  expect(outlineOf(name)).toBe(generalGlyphs[glyph])
})
