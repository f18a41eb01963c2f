import { globSync, readFileSync } from 'node:fs'
import path from 'node:path'

const app = path.join(__dirname, '..')
const read = (file: string) => readFileSync(path.join(app, file), 'utf8')
const moduleOf = (file: string) => file.replace(/(\.web)?\.tsx?$/, '')

const runBy = (file: string) =>
  Array.from(read(file).matchAll(/^import '(.+)'$/gm), ([, name = '']) =>
    name.startsWith('@/') ? name.slice(2) : path.join(path.dirname(file), name),
  )

// Otherwise it works as long as some screen happens to use the module first.
test.each([
  { what: 'fills in what a lower floor calls', call: /^(fill|register)[A-Z]\w*\(/m, list: 'root/start_up.ts' },
  { what: 'adds to the test object', call: /^offerToTests\(/m, list: 'platform/testing/test_object_members.ts' },
])('every module that $what when it runs is named in $list', ({ call, list }) => {
  const files = globSync('**/*.{ts,tsx}', {
    cwd: app,
    exclude: ['node_modules', 'dist', '**/*.test.*', '**/testing', 'root/samples'],
  })
  const modules = files.filter((file) => call.test(read(file))).map(moduleOf)
  expect(modules.length).toBeGreaterThan(0)
  expect(runBy(list)).toEqual(expect.arrayContaining(modules))
})
