// Holds every import to the table in `import_rules.ts`.
import { globSync, readFileSync } from 'node:fs'
import path from 'node:path'
import { freeFiles, order, rules } from './import_rules.ts'

const statements =
  /(?:\b(?:import|export)\s([^'";]*?)\bfrom\s*|\bimport\s+|\b(?:import|require|[mM]ock)\(\s*)'([^'\n]+)'/g

/** A path in the project, or the name of a package. */
function targetOf(file: string, name: string) {
  if (name.startsWith('@/')) return `app/${name.slice(2)}`
  return name.startsWith('.') ? path.posix.join(path.posix.dirname(file), name) : name
}

/** "app/core-services", or "app/features/home". */
const homeOf = (folder: string) => /^app\/(features\/[^/]+|[^/]+)/.exec(folder)?.[0]

function faultOfText(file: string, name: string, target: string) {
  const home = homeOf(path.posix.dirname(file))
  if (!home || !name.startsWith('.') || home === homeOf(target)) return undefined
  return `What leaves its floor or its feature is written '${target.replace(/^app\//, '@/')}'.`
}

function faultOfOrder(file: string, target: string) {
  for (const [house, rooms] of Object.entries(order)) {
    const roomOf = (place: string) =>
      place.startsWith(`${house}/`) ? rooms.indexOf(place.slice(house.length + 1).split('/')[0] ?? '') : -1
    const [from, to] = [roomOf(file), roomOf(target)]
    if (from >= 0 && to >= 0 && to < from) return `Imports run down: ${rooms[from]} must not know ${rooms[to]}.`
  }
  return undefined
}

function faultOfDoor(file: string, target: string) {
  const inFeature = /^app\/features\/([^/]+)\/./
  const [from, to] = [inFeature.exec(file)?.[1], inFeature.exec(target)?.[1]]
  if (!from || !to || from === to) return undefined
  return "Another feature's index.ts is its door; its screens are opened by route name."
}

function faultOfRules(file: string, target: string, imported: string) {
  const names = imported.split(/[\s,{}]+/)
  return rules.find(
    (rule) =>
      rule.files.test(file) && rule.never.test(target) && (rule.names?.some((name) => names.includes(name)) ?? true),
  )?.because
}

export function importFaults(file: string, text: string): string[] {
  return Array.from(text.matchAll(statements)).flatMap(([, imported = '', name = '']) => {
    const target = targetOf(file, name)
    const fault =
      faultOfText(file, name, target) ??
      (freeFiles.test(file)
        ? undefined
        : (faultOfRules(file, target, imported) ?? faultOfOrder(file, target) ?? faultOfDoor(file, target)))
    return fault ? [`${file}: '${name}'. ${fault}`] : []
  })
}

export async function checkImports(projectFolder: string) {
  const files = globSync('{app,packages,stand-in,e2e}/**/*.{ts,tsx}', {
    cwd: projectFolder,
    exclude: ['**/node_modules', 'app/dist', 'app/ios', 'app/android'],
  })
  const faults = files.flatMap((file) =>
    importFaults(file.replaceAll(path.sep, '/'), readFileSync(path.join(projectFolder, file), 'utf8')),
  )
  if (faults.length > 0) throw new Error(faults.join('\n'))
}
