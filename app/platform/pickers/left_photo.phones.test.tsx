import { interruptedPick } from './image_picker'

const mockFiles: object[] = []
jest.mock('expo-image-picker', () => ({
  getPendingResultAsync: async () => null,
  UIImagePickerControllerQualityType: {},
  UIImagePickerPreferredAssetRepresentationMode: {},
}))
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: {},
  ImageManipulator: { manipulate: () => ({ renderAsync: async () => ({ width: 4, height: 3 }) }) },
}))
jest.mock('expo-file-system', () => {
  class File {}
  class Directory {
    exists = true
    list = () => mockFiles.map((file) => Object.assign(new File(), file))
  }
  return { File, Directory, Paths: { cache: {} } }
})

test('a photo whose result was lost with the app is found, and no older or empty one', async () => {
  const file = (name: string, size: number, modificationTime: number) => ({
    uri: `file:///${name}`,
    name,
    extension: '.jpeg',
    size,
    modificationTime,
  })
  mockFiles.push(file('sent.jpeg', 9, 99), file('cancelled.jpeg', 0, 150))
  expect(await interruptedPick(100)).toEqual({ canceled: true, assets: [] })
  mockFiles.push(file('taken.jpeg', 9, 160))
  expect(await interruptedPick(100)).toMatchObject({
    canceled: false,
    assets: [{ uri: 'file:///taken.jpeg', width: 4 }],
  })
})
