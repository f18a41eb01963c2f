import type { ReactNode } from 'react'
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native'
import { avatarAddress } from '../host'
import { Icon } from '../icons/icon'
import type { Optional } from '../optional'
import { colors } from '../theme/palette'
import { Image, type ResizeMode } from './image'

/** What the service gives for people without a picture. */
const placeholderPictures = [
  'no_photo_thumbnail_gray.png',
  'no_photo_thumbnail_man_gray.png',
  'no_photo_thumbnail_woman_gray.png',
  'no_photo_thumbnail.svg',
]

export const isOwnPicture = (image: string | null | undefined): image is string =>
  !!image && !placeholderPictures.includes(image.slice(image.lastIndexOf('/') + 1))

export type AvatarProps = Optional<{
  size: number
  image: string
  /** The person's initials. */
  text: string
  fallback: ReactNode
  style: StyleProp<ViewStyle>
  textStyle: StyleProp<TextStyle>
  resizeMode: ResizeMode
  defaultLoading: boolean
}>

export function Avatar({ size = 80, image, text, fallback, style, resizeMode = 'cover', defaultLoading }: AvatarProps) {
  const circle = { width: size, height: size, borderRadius: size / 2 }
  const initialsCircle = { ...circle, backgroundColor: colors.staticGray40 }
  const picture = (uri: string, circleStyle: ViewStyle) => (
    <Image
      source={{ uri, priority: 'normal' }}
      resizeMode={resizeMode}
      loaderSize={size}
      defaultLoading={defaultLoading}
      style={[circleStyle, style]}
    />
  )

  if (isOwnPicture(image)) return picture(withInitialsColors(image), circle)
  if (fallback) return fallback
  if (text) return picture(initialsPicture(text), initialsCircle)
  return (
    <View style={[initialsCircle, { alignItems: 'center', justifyContent: 'center' }, style]}>
      <Icon name="general#person" size={size / 2} style={{ color: colors.staticGray100 }} />
    </View>
  )
}

const initialsPicture = (initials: string) =>
  `${avatarAddress()}/uploads/initials/${encodeURIComponent(initials)}.png?g=120x120%23`

/** The service draws initials for some people: in these colours. Local files take no query. */
function withInitialsColors(address: string) {
  if (!address.startsWith('http')) return address
  return `${address}${address.includes('?') ? '&' : '?'}background_color=6c6c6c&color=FFFFFF`
}
