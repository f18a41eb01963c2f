import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PlatformPressable } from '../../../display/buttons/platform_pressable'
import { Icon } from '../../../display/icon'
import type { VideoPlayerHandle } from '../../../host/adapter_kinds'
import { Video } from '../../../host/adapters'
import { useChatTheme } from '../../../theme/theme_context'
import { tokens } from '../../../theme/tokens'
import { useInnerAction } from '../../inner_actions'
import { aspectRatioOf, type FileCardProps } from '../attachment'

export function VideoAttachment({ attachment, onMessageAttachmentLongPress }: FileCardProps) {
  const { url = '', metadata } = attachment.attributes ?? {}
  const { colors } = useChatTheme()
  const player = useRef<VideoPlayerHandle>(null)
  const [isPresenting, setIsPresenting] = useState(false)
  const dimming = colors.name === 'dark' ? tokens.fillColorTransparencyDark030 : tokens.fillColorTransparencyDark010

  function present(): void {
    if (isPresenting || !player.current) return
    player.current.presentFullscreenPlayer()
    player.current.play()
    setIsPresenting(true)
  }
  function stop(): void {
    player.current?.pause()
    setIsPresenting(false)
  }
  useInnerAction('Play Video', present)
  return (
    <PlatformPressable
      accessibilityRole="button"
      accessibilityLabel="Play Video"
      accessibilityHint="Press to play video. Long press for more options"
      onPress={present}
      onLongPress={() => onMessageAttachmentLongPress(attachment)}
      style={styles.card}
    >
      <Video.Player
        ref={player}
        source={{ uri: url }}
        aspectRatio={aspectRatioOf(metadata)}
        onFullscreenPlayerWillDismiss={stop}
        style={{ width: '100%', backgroundColor: colors.fillColorNeutral070 }}
      />
      <View style={[StyleSheet.absoluteFill, styles.centred, { backgroundColor: dimming }]}>
        {!isPresenting && (
          <View style={[styles.badge, styles.centred, { backgroundColor: colors.fillColorNeutral100Inverted }]}>
            <Icon name="services.play" size={20} accessibilityElementsHidden />
          </View>
        )}
      </View>
    </PlatformPressable>
  )
}

const styles = StyleSheet.create({
  card: { borderRadius: 8, overflow: 'hidden' },
  centred: { alignItems: 'center', justifyContent: 'center' },
  badge: { width: 42, height: 42, borderRadius: 21 },
})
