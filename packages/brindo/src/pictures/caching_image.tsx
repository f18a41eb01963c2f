export { Image as CachingImage, type ImageProgressEventData } from 'expo-image'
