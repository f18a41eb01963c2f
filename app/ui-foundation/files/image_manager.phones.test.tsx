import { ImageManipulator } from 'expo-image-manipulator'
import { type ImagePickerAsset, launchImageLibraryAsync } from 'expo-image-picker'
import { Alert } from '@/platform/windows/alert'
import { ImageManager } from './image_manager'

jest.mock('expo-image-picker', () => ({
  ...jest.requireActual('expo-image-picker'),
  requestMediaLibraryPermissionsAsync: async () => ({ status: 'granted' }),
  launchImageLibraryAsync: jest.fn(),
}))
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpeg' },
  ImageManipulator: { manipulate: jest.fn() },
}))
jest.mock('@/platform/windows/alert')

const photo = (uri: string, width: number, height: number) => ({ uri, width, height }) as ImagePickerAsset
const pick = () => ImageManager.openPicker({ checkSize: true, multiple: true })

test('photos are made no larger than the service takes, and one that can’t be read is told of', async () => {
  const assets = [photo('wide', 8064, 6048), photo('fitting', 5184, 3888), photo('high', 4284, 5712)]
  jest.mocked(launchImageLibraryAsync).mockResolvedValue({ canceled: false, assets })
  const manipulate = jest.mocked(ImageManipulator.manipulate as unknown as (uri: string, bounds: object) => object)
  manipulate.mockImplementation((uri, { maxWidth, maxHeight }: { maxWidth?: number; maxHeight?: number }) => {
    const saveAsync = async () => ({ uri: `smaller ${uri}`, width: maxWidth, height: maxHeight })
    return { renderAsync: async () => ({ saveAsync, release() {} }), release() {} }
  })
  expect(await pick()).toEqual(['smaller wide', 'smaller fitting', 'smaller high'])
  expect(Alert.alert).not.toHaveBeenCalled()

  manipulate.mockReturnValue({ renderAsync: () => Promise.reject(new Error('Loading bitmap failed')) })
  await expect(pick()).rejects.toThrow('User cancelled image picker')
  expect(Alert.alert).toHaveBeenCalledTimes(1)
})
