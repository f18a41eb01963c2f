import { StyleSheet, View } from 'react-native'
import { IconButton } from '../../../display/buttons/icon_button'
import { PlatformPressable } from '../../../display/buttons/platform_pressable'
import { Text } from '../../../display/text'
import { Audio } from '../../../host/adapters'
import { useChatTheme } from '../../../theme/theme_context'
import { useInnerAction } from '../../inner_actions'
import type { FileCardProps } from '../attachment'
import { AttachmentCard, AttachmentCardTitle } from './attachment_card'
import { durationText, progressionText } from './clip_times'

export function AudioAttachment({ attachment, onMessageAttachmentLongPress }: FileCardProps) {
  const { url = '', filename } = attachment.attributes ?? {}
  const { colors } = useChatTheme()
  const { isPlaying, play, pause, duration, position, AudioPlayer } = Audio.useAudio(url)
  const played = duration > 0 ? position / duration : 0
  const playOrPause = () => (isPlaying ? pause() : play())
  useInnerAction(`${isPlaying ? 'Pause' : 'Play'} ${filename}`, playOrPause)
  return (
    <PlatformPressable
      accessibilityHint="Long press for more options"
      onLongPress={() => onMessageAttachmentLongPress(attachment)}
    >
      <AttachmentCard>
        {AudioPlayer}
        <IconButton
          name={isPlaying ? 'services.pause' : 'services.play'}
          accessibilityLabel={isPlaying ? 'Pause' : 'Play'}
          onPress={playOrPause}
          iconStyle={{ color: colors.iconColorDefaultPrimary }}
          style={[
            styles.button,
            { backgroundColor: colors.fillColorNeutral100Inverted, borderColor: colors.borderColorDefaultBase },
          ]}
        />
        <View style={styles.column}>
          <AttachmentCardTitle>{filename}</AttachmentCardTitle>
          <View style={[styles.track, { backgroundColor: colors.borderColorDefaultBase }]}>
            <View style={[styles.track, { width: `${played * 100}%`, backgroundColor: colors.interaction }]} />
          </View>
          <Text variant="footnote">{isPlaying ? progressionText(position) : durationText(duration)}</Text>
        </View>
      </AttachmentCard>
    </PlatformPressable>
  )
}

const styles = StyleSheet.create({
  button: { width: 42, height: 42, borderRadius: 21, borderWidth: 1 },
  column: { flex: 1, gap: 4 },
  track: { height: 4, borderRadius: 2, overflow: 'hidden' },
})
