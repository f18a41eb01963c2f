import { filesThatSend } from './writes.ts'

const api = 'export const leave = (id) => Request.delete(path(id))\nexport const read = () => Request.get(path())'

test.each([
  [
    'in a send',
    "import { leave } from './api'\nfunction Row() { useWrite({ name, send: () => leave(id), ifLost }) }",
    [],
  ],
  [
    'past the frame',
    "import { leave } from './api'\nfunction Row() { useWrite({ send, ifLost: () => leave(id) }) }",
    ['row'],
  ],
  ['by a hook', "import { leave } from './api'\nexport const useLeaving = () => () => leave(id)", ['row']],
  ['by its method', "function Row() {\n  Request.signed(path, { method: 'PATCH', body })\n}", ['row']],
  ['by a helper', "import { leave } from './api'\nconst end = () => leave(id)\nfunction Row() { end() }", ['row']],
  ['not at all', "import { read } from './api'\n// leave(id)\nfunction Row() { read('leave') }", []],
])('a request that is sent %s', (_how, row, faults) => expect(filesThatSend({ api, row })).toEqual(faults))

test('an exempt file may send, and so may whoever calls it', () => {
  const files = { api, row: "import { leave } from './api'\nfunction Row() { leave(id) }" }
  expect(filesThatSend(files, (file) => file === 'api')).toEqual([])
})
