import { AudioAdapter, type AudioPlayback } from 'chat/core'
import { useEffect, useRef, useState } from 'react'
import { type PlaybackStatus, SoundPlayer } from '@/platform/media/audio'

const idle = { isPlaying: false, duration: 0, position: 0 }

function useAudio(address: string): AudioPlayback {
  const [state, setState] = useState(idle)
  const controls = useRef({ play() {}, pause() {} })

  useEffect(() => {
    const showPlaying = (isPlaying: boolean) => setState((before) => ({ ...before, isPlaying }))
    let hasFailed = false
    function fail(): void {
      hasFailed = true
      setState(idle)
    }
    function onStatus(status: PlaybackStatus): void {
      const { isPlaying = false, didJustFinish, durationMillis = 0, positionMillis = 0 } = status
      if (status.error) fail()
      else setState({ isPlaying, duration: durationMillis, position: didJustFinish ? 0 : positionMillis })
    }
    // What else is done to the sound from outside shows in its status.
    const commands = { play() {}, pause: () => showPlaying(false), moved() {} }
    const player = new SoundPlayer({ startAt: () => 0, skips: { forward: 0, back: 0 }, onStatus, commands })
    function load(): void {
      hasFailed = false
      player.load(address).then(() => onStatus(player.status), fail)
    }
    load()
    controls.current = {
      play() {
        if (hasFailed) load()
        player.play()
        showPlaying(true)
      },
      pause() {
        player.pause()
        showPlaying(false)
      },
    }
    return () => {
      player.close()
      setState(idle)
    }
  }, [address])

  return { ...state, play: () => controls.current.play(), pause: () => controls.current.pause() }
}

export const audioAdapater = new AudioAdapter({ useAudio })
