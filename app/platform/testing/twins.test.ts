import { existsSync, globSync } from 'node:fs'
import path from 'node:path'

const project = path.join(__dirname, '../../..')

// `keyboard.ts` wins over `keyboard.web.tsx` in silence: the browser then gets the phone's file.
test('every browser twin has a partner with the same ending', () => {
  const twins = globSync(['app/**/*.web.{ts,tsx}', 'packages/*/src/**/*.web.{ts,tsx}'], { cwd: project })
  const orphans = twins.filter((twin) => !existsSync(path.join(project, twin.replace('.web.', '.'))))
  expect(twins.length).toBeGreaterThan(0)
  expect(orphans).toEqual([])
})
