import { useVideoPlayer, VideoView } from 'expo-video'
import { type ComponentProps, type Ref, useEffect, useImperativeHandle, useMemo, useRef } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { soundAlone } from './one_voice'

export type VideoHandle = Record<'play' | 'pause' | 'enterFullscreen' | 'exitFullscreen', () => void>

interface VideoProps {
  ref?: Ref<VideoHandle> | undefined
  uri: string
  style?: StyleProp<ViewStyle>
  /** The player's own controls. */
  controls: boolean
  onFullscreenChange: (isFullscreen: boolean) => void
}

/** In seconds, enough for the first picture. Android would load each film of a list whole, until its memory is full. */
const untilOpened = { preferredForwardBufferDuration: 2 }

/** A video with its whole frame fitted into the view. It stands still until it is told to play. */
export function Video({ ref, uri, style, controls, onFullscreenChange }: VideoProps) {
  const player = useVideoPlayer(uri, (made) => {
    made.bufferOptions = untilOpened
  })
  function leaveFullscreen(): void {
    onFullscreenChange(false)
    player.bufferOptions = untilOpened
    // A film that was seen to its end would else never begin again. And Android keeps what is loaded until it is moved.
    player.currentTime = 0
  }
  const view = useRef<Record<'enterFullscreen' | 'exitFullscreen', () => Promise<void>> | null>(null)
  const giveWay = useMemo(
    () => () => {
      try {
        player.pause()
      } catch {
        // It has gone with its screen.
      }
    },
    [player],
  )
  // Its own controls begin it again without a word to the app.
  useEffect(() => {
    const subscription = player.addListener('playingChange', ({ isPlaying }) => isPlaying && soundAlone(giveWay))
    return () => subscription.remove()
  }, [player, giveWay])
  useImperativeHandle(
    ref,
    () => ({
      play: () => {
        soundAlone(giveWay)
        player.bufferOptions = {}
        player.play()
      },
      pause: () => player.pause(),
      enterFullscreen: () => void view.current?.enterFullscreen().catch(() => {}),
      exitFullscreen: () => void view.current?.exitFullscreen().catch(() => {}),
    }),
    [player, giveWay],
  )
  return (
    <VideoView
      ref={(drawn: typeof view.current) => {
        view.current = drawn
      }}
      // The library's types for the browser disagree with each other.
      player={player as NonNullable<ComponentProps<typeof VideoView>['player']>}
      style={style}
      contentFit="contain"
      nativeControls={controls}
      onFullscreenEnter={() => onFullscreenChange(true)}
      onFullscreenExit={leaveFullscreen}
    />
  )
}
