import { Image, platformMargin } from 'brindo'
import { useState } from 'react'
import { useWindowDimensions } from '@/platform/device/display'
import { type GridImageOptions, gridImageSize } from './grid_image_size'

interface GridImageProps extends GridImageOptions {
  src: string
  columnWidth: number
}

/** Takes its size from the picture, once that has loaded. */
export function GridImage({ src, columnWidth, image_constraint_enabled, image_scale_up_enabled }: GridImageProps) {
  const { width } = useWindowDimensions()
  const [natural, setNatural] = useState<{ width: number; height: number }>()
  const size = natural
    ? gridImageSize(natural, columnWidth, { image_constraint_enabled, image_scale_up_enabled })
    : { width: width - 2 * platformMargin, height: 64 }
  return (
    <Image
      source={{ uri: src }}
      resizeMode={image_constraint_enabled ? 'cover' : 'contain'}
      onLoad={setNatural}
      // The first size is that of a single column.
      style={[size, { maxWidth: columnWidth }]}
    />
  )
}
