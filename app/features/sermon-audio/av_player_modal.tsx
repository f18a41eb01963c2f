import { ActionBar, Image, platformMargin, ScrollView, Text, useTheme } from 'brindo'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AUDIO_EVENT } from '@/app-shell/audio-player/audio_events'
import { useAVPlayerContext } from '@/app-shell/audio-player/av_player_context'
import { NoNetworkLine } from '@/app-shell/no-network/no_network_line'
import { operatingSystem } from '@/platform/device/operating_system'
import { StyledWebView } from '@/ui-foundation/html/styled_webview'
import { Modal } from '@/ui-foundation/modal/modal'
import { formattedPlayTime } from './play_time'
import { PlayButton, PlayerButton } from './player_buttons'
import { PositionSlider } from './position_slider'
import { useIsPlayable } from './use_is_playable'

interface AVPlayerModalProps {
  isVisible: boolean
  onClose: () => void
}

/** The whole player: what is heard, how far it has come, and what moves it. */
export function AVPlayerModal({ isVisible, onClose }: AVPlayerModalProps) {
  const { surface0 } = useTheme()
  const { title, library_art_url, description } = useAVPlayerContext().episode?.attributes ?? {}
  const progress = usePlaybackProgress()
  return (
    <Modal visible={isVisible} onClose={onClose}>
      <Modal.Header
        title={title}
        backLabel="Close"
        icon={operatingSystem === 'ios' ? 'general#down-chevron' : undefined}
        closeModalHandler={onClose}
      />
      <NoNetworkLine />
      <ScrollView style={{ backgroundColor: surface0 }}>
        {library_art_url && <Image source={{ uri: library_art_url }} style={styles.picture} />}
        {description && (
          <View style={styles.description}>
            <StyledWebView html={description.replace(/\n/g, '<br />')} />
          </View>
        )}
      </ScrollView>
      <PlayerControls {...progress} />
    </Modal>
  )
}

/** Each report of the sound changes what it speaks of. */
function usePlaybackProgress() {
  const { addListener } = useAVPlayerContext()
  const [maximum, setMaximum] = useState(1)
  const [position, setPosition] = useState(0)
  useEffect(
    () =>
      addListener(AUDIO_EVENT.StatusChange, ({ durationMillis, positionMillis }) => {
        if (durationMillis !== undefined) setMaximum(durationMillis)
        if (positionMillis !== undefined) setPosition(positionMillis)
      }),
    [addListener],
  )
  return { maximum, position }
}

function PlayerControls({ maximum, position }: ReturnType<typeof usePlaybackProgress>) {
  const isDisabled = !useIsPlayable()
  const { isPlaying, onTogglePlay, onSkipBack, onSkipForward, ...player } = useAVPlayerContext()
  const skipButton = { icon: 'replay', size: 32, isDisabled, hitSlop: touchMargin }
  return (
    <ActionBar barStyles={styles.bar}>
      <PositionSlider
        position={position}
        maximum={maximum}
        isDisabled={isDisabled}
        onSlidingStart={player.onSlidingStart}
        onSlidingComplete={player.onSlidingComplete}
        onSkipForward={onSkipForward}
        onSkipBack={onSkipBack}
      />
      <View style={styles.times}>
        <Text footnote>{formattedPlayTime(position)}</Text>
        <Text footnote>{formattedPlayTime(maximum)}</Text>
      </View>
      <View style={styles.controls}>
        <PlayerButton label="Skip back" onPress={onSkipBack} {...skipButton} />
        <PlayButton
          isPlaying={isPlaying}
          isDisabled={isDisabled}
          size={48}
          spinnerSize={32}
          hitSlop={touchMargin}
          onPress={onTogglePlay}
          style={styles.play}
        />
        <PlayerButton label="Skip forward" isMirrored onPress={onSkipForward} {...skipButton} />
      </View>
    </ActionBar>
  )
}

const touchMargin = { bottom: 20, left: 30, right: 30 }

const styles = StyleSheet.create({
  picture: { width: '100%', aspectRatio: 16 / 9 },
  description: { padding: platformMargin },
  bar: { flexDirection: 'column', alignItems: 'stretch' },
  times: { flexDirection: 'row', justifyContent: 'space-between' },
  controls: { flexDirection: 'row', justifyContent: 'space-evenly', alignItems: 'center' },
  play: { width: 56, height: 56 },
})
