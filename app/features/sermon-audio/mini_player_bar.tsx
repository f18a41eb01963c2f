import { platformMargin, Row, useFontScale, useTheme } from 'brindo'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import type { AudioEpisode } from '@/app-shell/audio-player/audio_events'
import { useAVPlayerContext } from '@/app-shell/audio-player/av_player_context'
import { useNeverCovered } from '@/app-shell/no-network/never_covered'
import { NoNetworkLine } from '@/app-shell/no-network/no_network_line'
import { useArrival } from '@/ui-foundation/use_arrival'
import { PlayButton, PlayerButton } from './player_buttons'
import { useIsPlayable } from './use_is_playable'

interface MiniPlayerBarProps {
  episode: AudioEpisode
  style?: StyleProp<ViewStyle>
}

/** With larger letters the title needs the room of the picture, and still has no more than one line. */
const LARGEST_TITLE = 1.3

/** What is heard, in one line. A tap on it opens the whole player. */
export function MiniPlayerBar({ episode, style }: MiniPlayerBarProps) {
  const { surface4 } = useTheme()
  const { isPlaying, onTogglePlay, onSkipForward, onClosePlayer, onOpenModal } = useAVPlayerContext()
  const isDisabled = !useIsPlayable()
  const hasLargeText = useFontScale() > LARGEST_TITLE
  const { title, library_art_url } = episode.attributes
  // What is loaded plays on without a network: it can be stopped then, too.
  useNeverCovered()
  // The button at the foot of the page moves up for it, and back when it goes.
  useArrival()
  return (
    <View style={[{ backgroundColor: surface4 }, style]}>
      <NoNetworkLine />
      <View style={styles.row}>
        <Row
          title={title}
          titleLines={1}
          maxFontSizeMultiplier={LARGEST_TITLE}
          image={hasLargeText ? undefined : library_art_url}
          imageResize="cover"
          imageStyle={styles.picture}
          onPress={onOpenModal}
          style={styles.episode}
        />
        <PlayButton
          isPlaying={isPlaying}
          isDisabled={isDisabled}
          size={40}
          spinnerSize={24}
          onPress={onTogglePlay}
          style={styles.button}
        />
        <PlayerButton
          label="Skip forward"
          icon="replay"
          isMirrored
          size={28}
          isDisabled={isDisabled}
          onPress={onSkipForward}
          style={styles.button}
        />
        <PlayerButton label="Close player" icon="close" size={32} onPress={onClosePlayer} style={styles.button} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: platformMargin, paddingVertical: 8 },
  episode: { flex: 1, height: 48 },
  picture: { height: 31.5, borderRadius: 4 },
  button: { width: 40, height: 48 },
})
