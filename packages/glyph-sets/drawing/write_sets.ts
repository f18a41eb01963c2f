/**
 * Writes the tables in src/ from the recipes: `node packages/glyph-sets/drawing/write_sets.ts general groups`,
 * or without names all of them. The first time it fetches the two free icon sets that the recipes use.
 */
import { execFileSync } from 'node:child_process'
import { readdirSync, writeFileSync } from 'node:fs'
import { basename, join } from 'node:path'
import { readPath, writePath } from './path_text.ts'
import { smooth } from './smoothing.ts'
import { stampOf } from './stamp.ts'

const recipes = join(import.meta.dirname, 'recipes')
const names = process.argv.slice(2)
const sets = names.length > 0 ? names : readdirSync(recipes).map((file) => basename(file, '.ts'))

for (const set of sets) {
  const { glyphs } = (await import(join(recipes, `${set}.ts`))) as { glyphs: Record<string, string> }
  const entries = Object.entries(glyphs).map(
    ([name, shape]) => `'${name}': '${writePath(smooth(readPath(shape)), 3)}',`,
  )
  const constant = `${set.replace(/_./g, (part) => part.slice(1).toUpperCase())}Glyphs`
  const table = `// Written by drawing/write_sets.ts: change drawing/recipes/${set}.ts instead. Licences: ../LICENSES.md
// Stamp: ${stampOf(import.meta.dirname, set)}
export const ${constant}: Record<string, string> = {${entries.join('\n')}}`
  const file = join(import.meta.dirname, `../src/${set}_glyphs.ts`)
  writeFileSync(file, table)
  execFileSync('npx', ['biome', 'format', '--write', file])
  console.log(`${set}: ${entries.length} glyphs`)
}
