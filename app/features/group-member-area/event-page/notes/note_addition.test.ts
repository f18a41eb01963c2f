import { addText } from './note_addition'

test.each([
  ['nothing has arrived', '', '', 'Chairs'],
  ['nothing has arrived below an older note', 'Nuts', 'Nuts', 'Nuts\nChairs'],
  ['the first try has arrived', 'Nuts', 'Nuts\nTables', 'Nuts\nChairs'],
  ['it has, and another phone has written below it', '', 'Tables\nKeys', 'Chairs\nKeys'],
  ['only another phone’s text has arrived', '', 'Keys', 'Keys\nChairs'],
  ['only a text that begins alike has', '', 'Tables and keys', 'Tables and keys\nChairs'],
])('after a lost answer, when %s, each text is there once', (_case, before, found, expected) => {
  const first = addText(before, 'Tables')
  const second = addText(found, 'Chairs', first)
  expect(second.body).toBe(expected)
  expect(addText(second.body, 'Chairs', second).body).toBe(expected)
})
