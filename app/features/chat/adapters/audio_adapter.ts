import { AudioAdapter, type AudioPlayback } from 'chat/core'
import { useEffect, useState } from 'react'
import { createSound, type PlaybackStatus, type Sound } from '@/platform/media/audio'

/** The one that plays, or did last. */
let latest: Sound | undefined

const idle = { isPlaying: false, duration: 0, position: 0 }

function useAudio(address: string): AudioPlayback {
  const [sound, setSound] = useState<Sound>()
  const [state, setState] = useState(idle)

  useEffect(() => {
    let isWanted = true
    const onStatus = ({ isPlaying = false, didJustFinish, durationMillis, positionMillis }: PlaybackStatus) =>
      setState({ isPlaying, duration: durationMillis || 0, position: didJustFinish ? 0 : positionMillis || 0 })
    // What is done to the sound from outside shows in its status.
    const commands = { play() {}, pause() {}, moveTo() {} }
    const loading = createSound(address, { startAt: () => 0, skips: { forward: 0, back: 0 }, onStatus, commands })
    loading.then(
      (loaded) => {
        if (!isWanted) return
        setSound(loaded)
        onStatus(loaded.status)
      },
      // A sound that doesn't load leaves the player idle.
      () => {},
    )
    return () => {
      isWanted = false
      const letGo = (loaded: Sound) => {
        if (latest === loaded) latest = undefined
        return loaded.unload()
      }
      loading.then(letGo).catch(() => {})
      setSound(undefined)
      setState(idle)
    }
  }, [address])

  const setPlaying = (isPlaying: boolean) => {
    if (!sound) return
    if (isPlaying) {
      if (latest !== sound) latest?.pause()
      latest = sound
      sound.play()
    } else sound.pause()
    setState((before) => ({ ...before, isPlaying }))
  }
  return { ...state, play: () => setPlaying(true), pause: () => setPlaying(false) }
}

export const audioAdapater = new AudioAdapter({ useAudio })
