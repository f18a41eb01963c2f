import { useEffect } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import Animated, { interpolate, useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated'
import { Icon } from '../../display/icon'
import { Text } from '../../display/text'
import { platformFontWeightMedium } from '../../theme/constants'
import { useChatTheme } from '../../theme/theme_context'

const SPRING = { mass: 1, damping: 16, stiffness: 170 }

export function JumpToBottomButton({ visible, onPress }: { visible: boolean; onPress: () => void }) {
  const { fillColorNeutral020: backgroundColor, fillColorNeutral100Inverted: color } = useChatTheme().colors
  const progress = useSharedValue(0)
  useEffect(() => progress.set(withSpring(visible ? 1 : 0, SPRING)), [visible, progress])
  const motion = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [
      { translateY: interpolate(progress.get(), [0, 1], [12, 0], 'clamp') },
      { scale: interpolate(progress.get(), [0, 1], [0.9, 1], 'clamp') },
    ],
  }))
  return (
    <View aria-hidden={!visible} style={[styles.place, visible ? styles.reachable : styles.outOfReach]}>
      <Animated.View style={motion}>
        <Pressable
          accessibilityRole="button"
          disabled={!visible}
          onPress={() => onPress()}
          style={({ pressed }) => [styles.pill, { backgroundColor }, pressed && styles.pressed]}
        >
          <Icon name="general.downArrow" size={14} color={color} />
          <Text variant="tertiary" style={{ color, fontWeight: platformFontWeightMedium }}>
            Jump to bottom
          </Text>
        </Pressable>
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, right: 0, bottom: 16, alignItems: 'center' },
  reachable: { pointerEvents: 'box-none' },
  outOfReach: { pointerEvents: 'none' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 20,
    boxShadow: '0 2px 4px rgba(0, 0, 0, 0.2)',
  },
  pressed: { transform: [{ scale: 0.95 }] },
})
