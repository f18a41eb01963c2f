// The linter judges an import by its text, and so can't tell where "../" ends. Whatever leaves its floor or its
// feature is written "@/…": only then do the linter's rules see it.
import { globSync, readFileSync } from 'node:fs'
import path from 'node:path'
import { appFolder } from '../programs.ts'

const relativeImport = /(?:from |import |import\(\s*|require\(|[mM]ock\()'(\.\.(?:\/[^']*)?)'/g

/** "core-services", or "features/home". */
function homeOf(file: string) {
  const [floor, feature] = file.split('/')
  return floor === 'features' ? `${floor}/${feature}` : floor
}

function waysOut(file: string) {
  const imports = Array.from(readFileSync(path.join(appFolder, file), 'utf8').matchAll(relativeImport))
  return imports
    .map(([, name = '']) => ({ name, target: path.posix.join(path.posix.dirname(file), name) }))
    .filter(({ target }) => homeOf(target) !== homeOf(file))
    .map(({ name, target }) => `app/${file}: write '@/${target}' for '${name}'`)
}

export async function checkRelativeImports() {
  const files = globSync('*/**/*.{ts,tsx}', { cwd: appFolder, exclude: ['node_modules', 'dist', 'ios', 'android'] })
  const faults = files.flatMap((file) => waysOut(file.replaceAll(path.sep, '/')))
  if (faults.length > 0) throw new Error(faults.join('\n'))
}
