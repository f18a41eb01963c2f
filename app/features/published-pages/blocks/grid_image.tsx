import { Image, platformMargin } from 'brindo'
import { useState } from 'react'
import { useWindowDimensions } from '@/platform/device/display'
import { type GridImageOptions, gridImageSize } from './grid_image_size'

interface GridImageProps extends GridImageOptions {
  src: string
  columnWidth: number
}

/** Takes its size from the picture, once that has loaded. A fixed frame has its place before: nothing below it moves. */
export function GridImage({ src, columnWidth, image_constraint_enabled, image_scale_up_enabled }: GridImageProps) {
  const { width } = useWindowDimensions()
  const [loaded, setLoaded] = useState<{ width: number; height: number }>()
  const natural = loaded ?? (image_constraint_enabled ? { width: columnWidth, height: columnWidth } : undefined)
  const size = natural
    ? gridImageSize(natural, columnWidth, { image_constraint_enabled, image_scale_up_enabled })
    : { width: width - 2 * platformMargin, height: 64 }
  return (
    <Image
      source={{ uri: src }}
      resizeMode={image_constraint_enabled ? 'cover' : 'contain'}
      onLoad={setLoaded}
      // The first size is that of a single column.
      style={[size, { maxWidth: columnWidth }]}
    />
  )
}
