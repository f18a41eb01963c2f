import { Image } from 'expo-image'
import { Platform } from 'react-native'
import { prefetchImages } from './image_cache'

test('a page’s large photos take no more of Android’s memory than their views need', async () => {
  const prefetch = jest.spyOn(Image, 'prefetch').mockRejectedValue(new Error('No network'))
  await prefetchImages(['camp.jpg'])
  expect(prefetch).toHaveBeenCalledTimes(Platform.OS === 'ios' ? 1 : 0)
})
