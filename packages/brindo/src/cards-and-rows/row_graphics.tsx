import type { ComponentProps, ReactNode } from 'react'
import { type ImageStyle, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { Icon, type IconType } from '../icons/icon'
import type { Optional } from '../optional'
import { Avatar } from '../pictures/avatar'
import { BRINDO_IMAGE_ZINDEX, Image } from '../pictures/image'
import { useTheme } from '../theme/theme_context'
import { type DateGraphic, VisualDate } from './visual_date'

export type RowGraphicsProps = Optional<{
  image: string
  /** The picture is fitted inside its square unless this says "cover". */
  imageResize: 'cover' | 'contain'
  imageStyle: StyleProp<ViewStyle & ImageStyle>
  imageSize: number
  avatar: string
  avatarText: string
  graphicTextStyle: StyleProp<TextStyle>
  graphic: DateGraphic
  icon: string
  iconType: IconType
  iconStyle: ComponentProps<typeof Icon>['style']
  iconWrapperStyle: StyleProp<ViewStyle>
  iconComponent: ReactNode
  menuItem: boolean
}>

/** What stands before the texts of a row: each graphic only when its property is given. */
export function RowGraphics({ imageSize = 56, imageStyle, ...props }: RowGraphicsProps) {
  const { surface3, iconContrastLow, iconContrastHigh } = useTheme()
  const { image, avatar, avatarText, graphic, icon, iconComponent, menuItem = false } = props
  const square = { width: imageSize, height: imageSize }
  return (
    <>
      {image && (
        <Image
          source={{ uri: image, priority: 'normal' }}
          resizeMode={props.imageResize === 'cover' ? 'cover' : 'contain'}
          style={[styles.graphic, square, imageStyle]}
        />
      )}
      {(avatar || avatarText) && (
        <Avatar
          image={avatar}
          text={avatarText}
          size={imageSize}
          textStyle={[styles.initials, props.graphicTextStyle]}
          style={[styles.graphic, imageStyle]}
        />
      )}
      {graphic && <VisualDate graphic={graphic} imageSize={imageSize} imageStyle={[styles.graphic, imageStyle]} />}
      {(icon || iconComponent) && (
        <View
          style={[
            styles.graphic,
            styles.iconTile,
            square,
            { backgroundColor: surface3 },
            imageStyle,
            menuItem && styles.menuIconArea,
            props.iconWrapperStyle,
          ]}
        >
          {icon && (
            <Icon
              name={icon}
              type={props.iconType}
              style={[
                menuItem ? { fontSize: 20, color: iconContrastHigh } : { fontSize: 32, color: iconContrastLow },
                props.iconStyle,
              ]}
            />
          )}
          {iconComponent}
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  graphic: { marginRight: 16, zIndex: BRINDO_IMAGE_ZINDEX },
  initials: { fontSize: 22, lineHeight: 24 },
  iconTile: { borderRadius: 4, alignItems: 'center', justifyContent: 'center' },
  menuIconArea: {
    position: 'absolute',
    right: 0,
    height: '100%',
    marginRight: 0,
    paddingRight: 10,
    backgroundColor: 'transparent',
  },
})
