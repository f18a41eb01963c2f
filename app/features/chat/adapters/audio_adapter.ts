import { AudioAdapter, type AudioPlayback } from 'chat/core'
import { useEffect, useState } from 'react'
import { type PlaybackStatus, SoundPlayer } from '@/platform/media/audio'

const idle = { isPlaying: false, duration: 0, position: 0 }

function useAudio(address: string): AudioPlayback {
  const [sound, setSound] = useState<SoundPlayer>()
  const [state, setState] = useState(idle)

  useEffect(() => {
    const onStatus = ({ isPlaying = false, didJustFinish, durationMillis, positionMillis }: PlaybackStatus) =>
      setState({ isPlaying, duration: durationMillis || 0, position: didJustFinish ? 0 : positionMillis || 0 })
    // What is done to the sound from outside shows in its status.
    const commands = { play() {}, pause() {}, moved() {} }
    const player = new SoundPlayer({ startAt: () => 0, skips: { forward: 0, back: 0 }, onStatus, commands })
    player.load(address).then(
      () => {
        setSound(player)
        onStatus(player.status)
      },
      // A sound that doesn't load leaves the player idle.
      () => {},
    )
    return () => {
      player.close()
      setSound(undefined)
      setState(idle)
    }
  }, [address])

  const setPlaying = (isPlaying: boolean) => {
    if (!sound) return
    if (isPlaying) sound.play()
    else sound.pause()
    setState((before) => ({ ...before, isPlaying }))
  }
  return { ...state, play: () => setPlaying(true), pause: () => setPlaying(false) }
}

export const audioAdapater = new AudioAdapter({ useAudio })
