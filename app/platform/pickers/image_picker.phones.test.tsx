import { launchCameraAsync, launchImageLibraryAsync } from 'expo-image-picker'
import { operatingSystem } from '../device/operating_system'
import { showActionSheetWithOptions } from '../windows/action_sheet'
import { Alert } from '../windows/alert'
import { launchCamera, launchLibrary } from './image_picker'

jest.mock('expo-image-picker')
jest.mock('../windows/action_sheet')
jest.mock('../windows/alert')

test('the camera takes photos and videos: on Android one of the two, as the person says before', async () => {
  jest.mocked(launchCameraAsync).mockResolvedValue({ canceled: true, assets: null })
  const answers = [1, 0, 2]
  jest.mocked(showActionSheetWithOptions).mockImplementation((_options, answer) => answer(answers.shift()))
  for (const _ of 'abc') await launchCamera({ withVideos: true })
  await launchCamera()
  const opened = jest.mocked(launchCameraAsync).mock.calls.map(([options]) => options?.mediaTypes)
  const both = ['images', 'videos']
  expect(opened).toEqual(
    operatingSystem === 'ios' ? [both, both, both, ['images']] : [['videos'], ['images'], ['images']],
  )
})

test('a photo that the phone can’t read is told of', async () => {
  jest.mocked(launchImageLibraryAsync).mockRejectedValue(new Error('Cannot load representation of type public.jpeg'))
  expect(await launchLibrary({ multiple: true })).toEqual({ canceled: true, assets: [] })
  expect(Alert.alert).toHaveBeenCalledTimes(1)
})
