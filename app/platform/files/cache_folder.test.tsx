import { emptyCacheFolder } from './cache_folder'

const mockLeft = new Set([
  '2025 Giving statement.pdf',
  'locked.pdf',
  'ImagePicker',
  'ImageManipulator',
  'DocumentPicker',
  'image_cache',
  'http-cache',
])

jest.mock('expo-file-system', () => {
  class Directory {
    name = ''
    delete() {
      if (this.name === 'locked.pdf') throw new Error('In use')
      mockLeft.delete(this.name)
    }
  }
  class File extends Directory {}
  const entry = (name: string) => Object.assign(name.endsWith('.pdf') ? new File() : new Directory(), { name })
  return { File, Paths: { cache: { list: () => [...mockLeft].map(entry) } } }
})

test('a person’s files go from the phone, and what libraries keep for themselves stays', async () => {
  await emptyCacheFolder()
  expect([...mockLeft]).toEqual(['locked.pdf', 'http-cache'])
})
