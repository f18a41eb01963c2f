import { StyleSheet, View, type ViewStyle } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { Image } from '../../display/image'
import { tokens } from '../../theme/tokens'
import { type FileAttachment, pictureAddressOf } from '../attachments/attachment'
import type { Stage } from './geometry'
import type { LightboxValues } from './lightbox_values'

const stay = () => {}

interface GestureImageProps {
  item: FileAttachment
  size: Stage['available']
  values: LightboxValues
  /** Only the current page follows the gestures. */
  gesturesEnabled: boolean
  isPagingEnabled: boolean
}

export function GestureImage({ item, size, values, gesturesEnabled, isPagingEnabled }: GestureImageProps) {
  const { scale, translateX, translateY, dismissY, opacity } = values
  const motion = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: gesturesEnabled
      ? [{ translateX: translateX.get() }, { translateY: translateY.get() + dismissY.get() }, { scale: scale.get() }]
      : [{ translateX: 0 }, { translateY: 0 }, { scale: 1 }],
  }))
  // A browser keeps every touch for its own scrolling unless it is told which ones it may have.
  const touches = { touchAction: isPagingEnabled ? 'pan-x' : 'none' } as ViewStyle
  return (
    <View style={[size, touches]}>
      <Animated.View testID={gesturesEnabled ? 'current-picture' : undefined} style={[styles.fill, motion]}>
        <Image
          source={{ uri: pictureAddressOf(item) }}
          alt={item.attributes?.filename ?? 'Picture'}
          // VoiceOver's double tap would count as the tap that takes "Close" away.
          onAccessibilityTap={stay}
          resizeMode="contain"
          wrapperStyle={styles.fill}
          style={styles.picture}
          loadingBackgroundStyles={styles.loading}
        />
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  picture: { backgroundColor: 'transparent' },
  loading: { backgroundColor: tokens.colorNeutral7 },
})
