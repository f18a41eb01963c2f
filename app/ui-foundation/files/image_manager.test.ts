import { launchCamera, launchLibrary } from '@/platform/pickers/image_picker'
import type { PickedMedium } from '@/platform/pickers/picked_files'
import { Alert } from '@/platform/windows/alert'
import { ImageManager } from './image_manager'

jest.mock('@/platform/windows/alert', () => ({ Alert: { alert: jest.fn() } }))
jest.mock('@/platform/pickers/image_picker', () => ({
  ...jest.requireActual('@/platform/pickers/image_picker'),
  launchCamera: jest.fn(),
  launchLibrary: jest.fn(),
}))
beforeEach(() => jest.clearAllMocks())

const messages = () => jest.mocked(Alert.alert).mock.calls.map(([, message]) => message)
const tooWide = 'Image size should be less than or equal to 5184x5184'
const tooHeavy = 'The selected photo is greater than 50MB in size.'

test.each([
  [{ width: 5184, height: 5184, fileSize: 52_428_800 }, []],
  [{}, []],
  [{ height: 5185 }, [tooWide]],
  [{ width: 5185, fileSize: 52_428_801 }, [tooWide]],
  [{ fileSize: 52_428_801 }, [tooHeavy]],
  [{ size: 52_428_801 }, [tooHeavy]],
])('a photo of %j is answered with %j', (photo, expected) => {
  expect(ImageManager.isValidSize(photo)).toBe(expected.length === 0)
  expect(messages()).toEqual(expected)
})

test('several photos that are too large bring one alert, and none without the check', async () => {
  const assets = [100, 6000, 7000].map((width) => ({ uri: `file:///${width}.jpg`, width }) as PickedMedium)
  jest.mocked(launchLibrary).mockResolvedValue({ canceled: false, assets })
  await expect(ImageManager.openPicker({ checkSize: true, multiple: true })).rejects.toThrow('Photo too large')
  expect(await ImageManager.openPicker({ multiple: true })).toEqual(assets.map(({ uri }) => uri))
  expect(messages()).toEqual([tooWide])
})

test('leaving a picker fails without an alert', async () => {
  for (const launch of [launchCamera, launchLibrary])
    jest.mocked(launch).mockResolvedValue({ canceled: true, assets: [] })
  await expect(ImageManager.openCamera()).rejects.toThrow('No image selected')
  await expect(ImageManager.openPicker()).rejects.toThrow('User cancelled image picker')
  expect(messages()).toEqual([])
})
