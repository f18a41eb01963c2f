// Makes one text of the scripts beside it, as the page of the editor takes it: on a phone a function has lost its
// source. `node packages/tinkra/editor-page/write_page_script.ts` writes it, and with --print only shows it.
import { execFileSync } from 'node:child_process'
import { readFileSync, writeFileSync } from 'node:fs'
import { stripTypeScriptTypes } from 'node:module'
import path from 'node:path'

const output = path.join(import.meta.dirname, '../src/editor/page/page_script.ts')

/** In an order in which nothing is used before it is there. */
const files = ['cleaning', 'history', 'editor', 'toolbar', 'start']

const comments = /^\s*(\/\*\*[\s\S]*?\*\/|\/\/.*)$/gm
const imports = /^import .*$/gm

const text = files
  .map((name) => stripTypeScriptTypes(readFileSync(path.join(import.meta.dirname, `${name}.ts`), 'utf8')))
  .join('\n')
  .replace(comments, '')
  .replace(imports, '')
  .replace(/^export /gm, '')
  .replace(/\s*\n/g, '\n')

if (process.argv.includes('--print')) process.stdout.write(text)
else {
  writeFileSync(
    output,
    `// Written by editor-page/write_page_script.ts.\nexport const pageScript = ${JSON.stringify(text)}\n`,
  )
  execFileSync('npx', ['biome', 'format', '--write', output])
}
