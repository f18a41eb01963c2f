import type { ImageProgressEventData, ImageProps } from 'expo-image'
import { StyleSheet } from 'react-native'
import { unstable_createElement as createElement } from 'react-native-web'

export type { ImageProgressEventData }

/** A plain element: a browser caches by itself, and the phone's library would slow the first screen down. */
export function CachingImage({ source, contentFit, priority, onLoad, onLoadEnd, onError, style }: ImageProps) {
  const { uri } = source as { uri?: string }
  if (!uri) return null
  return createElement('img', {
    alt: '',
    src: uri,
    fetchPriority: priority === 'normal' ? 'auto' : priority,
    onLoad: ({ currentTarget }: { currentTarget: HTMLImageElement }) => {
      const { naturalWidth: width, naturalHeight: height } = currentTarget
      onLoad?.({ cacheType: 'none', source: { url: uri, width, height, mediaType: null } })
      onLoadEnd?.()
    },
    onError: () => {
      onError?.({ error: 'The picture could not be loaded' })
      onLoadEnd?.()
    },
    style: [StyleSheet.flatten(style), { width: '100%', height: '100%', objectFit: contentFit }],
  })
}
