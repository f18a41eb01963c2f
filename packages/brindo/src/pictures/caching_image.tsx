import { Image } from 'expo-image'
import { Platform } from 'react-native'

export { Image as CachingImage, type ImageProgressEventData } from 'expo-image'

// In bytes. An iPhone keeps pictures in their full size, and without a limit until the system ends the app.
if (Platform.OS === 'ios') Image.configureCache({ maxMemoryCost: 128 * 2 ** 20 })
