import { refusalOf } from './picked_files'

const file = (name: string, size = 1) => ({ name, size, uri: name, type: 'image/jpeg' })

test.each([
  [[file('IMG_0001.JPG', 52_428_800)], 9, ''],
  [[file('a.jpg'), file('b.mov', 52_428_801)], 0, 'File size exceeds 50 MB\nPlease choose again without b.mov.'],
  [[file('a.jpg'), file('b.jpg'), file('c.jpg')], 8, "You can't attach more than 10 files at once."],
  [
    [file('notes'), file('a.b.EXE', 6e7)],
    10,
    'The following file types are not supported: notes, EXE\nFile size exceeds 50 MB',
  ],
])('%j beside %i attached', (files, attached, refusal) => expect(refusalOf(files, attached)).toBe(refusal))
