import { createHash } from 'node:crypto'
import { globSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

/** Stands in each table: another one means that the recipe, or how it is drawn, has changed since. */
export function stampOf(drawing: string, set: string): string {
  const files = [...globSync('*.ts', { cwd: drawing }).sort(), join('recipes', `${set}.ts`)]
  const hash = createHash('sha256')
  for (const file of files) hash.update(readFileSync(join(drawing, file), 'utf8').replaceAll('\r', ''))
  return hash.digest('hex').slice(0, 12)
}
