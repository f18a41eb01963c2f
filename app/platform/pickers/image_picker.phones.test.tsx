import { launchCameraAsync } from 'expo-image-picker'
import { operatingSystem } from '../device/operating_system'
import { showActionSheetWithOptions } from '../windows/action_sheet'
import { launchCamera } from './image_picker'

jest.mock('expo-image-picker')
jest.mock('../windows/action_sheet')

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
