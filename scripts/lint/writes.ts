// Finds the requests that change something and are sent past `useWrite`.
import { globSync, readFileSync } from 'node:fs'
import path from 'node:path'
import { exempt } from './write_rules.ts'

const requests = /\bRequest\.(?:post|patch|delete)\b|\bmethod: '(?:POST|PATCH|DELETE)'/g
const declarations = /^(?:export )?(?:default )?(?:async )?(?:function|const|class) (\w+)/gm
const imports = /^(?:import|export) (?:type )?\{?[^'(=]*\bfrom '[^']+'/gm
const wording = /`[^`]*`|'[^'\n]*'|\/\/.*|\/\*[\s\S]*?\*\//g

/** From where a property begins to the comma or bracket that ends it. */
function endOfProperty(text: string, start: number): number {
  let depth = 0
  for (let place = start; place < text.length; place += 1) {
    const sign = text[place] ?? ''
    if ('([{'.includes(sign)) depth += 1
    else if (')]}'.includes(sign)) depth -= 1
    if (depth < 0 || (depth === 0 && sign === ',')) return place
  }
  return text.length
}

interface Source {
  file: string
  text: string
  /** Names from other files. */
  imported: Set<string>
}

const blank = (text: string) => ' '.repeat(text.length)

function read(file: string, text: string): Source {
  const imported = new Set(Array.from(text.matchAll(imports)).flatMap(([statement]) => statement.split(/\W+/)))
  const code = text
    .replace(imports, blank)
    .replace(wording, (words) => (/^'(POST|PATCH|DELETE)'$/.test(words) ? words : blank(words)))
  return { file, text: code, imported }
}

/** The functions around the places that are in no `send`. */
function sendersAround(text: string, places: RegExp): Set<string> {
  const sends = Array.from(text.matchAll(/\bsend:|\basync send\(/g), ({ index }) => [index, endOfProperty(text, index)])
  const isInSend = (place: number) => sends.some(([start = 0, end = 0]) => start < place && place < end)
  const declared = Array.from(text.matchAll(declarations))
  const found = Array.from(text.matchAll(places))
    .filter(({ index }) => !isInSend(index))
    .map(({ index }) => declared.findLast((one) => one.index <= index)?.[1] ?? '')
  return new Set(found)
}

/** Components and hooks act; other functions only make what somebody else sends. */
const acts = (name: string) => !/^[a-z]/.test(name) || /^use[A-Z]/.test(name)

/** The files in which a component or a hook sends past the frame. `files` are texts by their paths. */
export function filesThatSend(files: Record<string, string>, isExempt = (_file: string) => false): string[] {
  const sources = Object.entries(files).map(([file, text]) => read(file, text))
  const faults = new Set<string>()
  const followed = new Set<string>()
  const follow = (source: Source, places: RegExp) => {
    for (const name of sendersAround(source.text, places)) {
      if (isExempt(source.file)) continue
      if (acts(name)) faults.add(source.file)
      else if (!followed.has(`${source.file} ${name}`)) {
        followed.add(`${source.file} ${name}`)
        const uses = new RegExp(`(?<!(?:function|const) )(?<![.\\w])${name}\\b(?!:)`, 'g')
        for (const one of sources) if (one === source || one.imported.has(name)) follow(one, uses)
      }
    }
  }
  for (const source of sources) follow(source, requests)
  return [...faults].sort()
}

export async function checkWrites(appFolder: string) {
  const paths = globSync('{core-services,ui-foundation,app-shell,features,root}/**/*.{ts,tsx}', {
    cwd: appFolder,
    exclude: ['**/*.test.{ts,tsx}', 'core-services/testing/**', 'core-services/signed-requests/request.ts'],
  }).map((file) => file.replaceAll(path.sep, '/'))
  const texts = Object.fromEntries(paths.map((file) => [file, readFileSync(path.join(appFolder, file), 'utf8')]))
  const places = Object.values(exempt).flat()
  const faults = filesThatSend(texts, (file) => places.some((place) => file.startsWith(place)))
  if (faults.length === 0) return
  const message = 'a request that changes something belongs into the `send` of a write (useWrite).'
  throw new Error(faults.map((file) => `app/${file}: ${message}`).join('\n'))
}
