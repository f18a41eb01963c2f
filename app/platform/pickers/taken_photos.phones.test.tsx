import { type ImagePickerAsset, launchImageLibraryAsync } from 'expo-image-picker'
import { Alert } from '../windows/alert'
import { interruptedPick, launchLibrary } from './image_picker'

const mockFiles: object[] = []
jest.mock('expo-image-picker', () => ({
  getPendingResultAsync: async () => null,
  launchImageLibraryAsync: jest.fn(),
  UIImagePickerControllerQualityType: {},
  UIImagePickerPreferredAssetRepresentationMode: {},
}))
jest.mock('../windows/alert')
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpeg', PNG: 'png' },
  ImageManipulator: {
    manipulate: (uri: string) => ({
      async renderAsync() {
        if (uri === 'damaged') throw new Error('Could not decode the image')
        if (uri === 'file:///large.jpeg') await new Promise((resolve) => setTimeout(resolve, 100))
        return { saveAsync: async () => ({ uri: `anew ${uri}`, width: 4, height: 3 }), release() {} }
      },
      release() {},
    }),
  },
}))
jest.mock('expo-file-system', () => {
  class File {
    size = 5
  }
  class Directory {
    exists = true
    list = () => mockFiles.map((file) => Object.assign(new File(), file))
  }
  return { File, Directory, Paths: { cache: {} } }
})

test('each photo is made anew, without the place where it was taken, and what moves stays as it is', async () => {
  const picked = [
    { uri: 'photo', fileName: 'IMG_1.HEIC', mimeType: 'image/heic' },
    { uri: 'screenshot', fileName: 'Logo.PNG', mimeType: 'image/png' },
    { uri: 'gif', fileName: 'dance.gif', mimeType: 'image/gif' },
    { uri: 'film', fileName: 'camp.mov', mimeType: 'video/quicktime' },
  ] as ImagePickerAsset[]
  jest.mocked(launchImageLibraryAsync).mockResolvedValue({ canceled: false, assets: picked })
  const { assets } = await launchLibrary()
  expect(assets.map(({ uri, fileName, mimeType }) => [uri, fileName, mimeType])).toEqual([
    ['anew photo', 'IMG_1.jpeg', 'image/jpeg'],
    ['anew screenshot', 'Logo.png', 'image/png'],
    ['gif', 'dance.gif', 'image/gif'],
    ['film', 'camp.mov', 'video/quicktime'],
  ])
})

test('a photo that can’t be decoded takes none of the others along, and the person hears of it', async () => {
  const picked = ['damaged', 'photo'].map((uri) => ({ uri })) as ImagePickerAsset[]
  jest.mocked(launchImageLibraryAsync).mockResolvedValue({ canceled: false, assets: picked })
  expect(await launchLibrary({ multiple: true })).toMatchObject({ canceled: false, assets: [{ uri: 'anew photo' }] })
  expect(Alert.alert).toHaveBeenCalledTimes(1)
})

test('a photo that is still being made anew isn’t taken for a lost one, though its conversation is opened again', async () => {
  const since = Date.now()
  jest.mocked(launchImageLibraryAsync).mockResolvedValue({
    canceled: false,
    assets: [{ uri: 'file:///large.jpeg', width: 4, height: 3 }],
  })
  mockFiles.splice(0, 9, { type: 'image/jpeg', uri: 'file:///large.jpeg', modificationTime: since + 1 })
  const picking = launchLibrary()
  await new Promise(setImmediate)
  const again = await interruptedPick(since, {})
  expect((await picking).assets).toHaveLength(1)
  expect(again.assets).toEqual([])
})

test.each([
  ['taken.jpeg', 'image/jpeg', { uri: 'anew file:///taken.jpeg', mimeType: 'image/jpeg', fileSize: 5, width: 4 }],
  ['taken.mp4', 'video/mp4', { uri: 'file:///taken.mp4', mimeType: 'video/mp4', fileSize: 9 }],
])('%s (%s), whose result was lost with the app, is found, and no older or empty one', async (name, type, found) => {
  const file = (name: string, size: number, modificationTime: number) => ({
    type,
    uri: `file:///${name}`,
    name,
    size,
    modificationTime,
  })
  mockFiles.splice(0, 9, file('sent.jpeg', 9, 99), file('cancelled.jpeg', 0, 150))
  expect(await interruptedPick(100, {})).toEqual({ canceled: true, assets: [] })
  mockFiles.push(file(name, 9, 160))
  expect(await interruptedPick(100, {})).toMatchObject({ canceled: false, assets: [found] })
})
