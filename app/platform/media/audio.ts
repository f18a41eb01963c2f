// Sound from an address, and the controls of the lock screen.
import { type AudioPlayer, type AudioStatus, createAudioPlayer, setAudioModeAsync } from 'expo-audio'
import { expectedPosition, isSkip, type Playhead, type SkipLengths, wasMoved } from './playhead'

/** What a sound reports. Times are milliseconds. */
export interface PlaybackStatus {
  isLoaded?: boolean
  /** Also while it waits for more of the sound to arrive. */
  isPlaying?: boolean
  isBuffering?: boolean
  /** In one status only. */
  didJustFinish?: boolean
  positionMillis?: number
  durationMillis?: number
  error?: string
}

/** What was done to a sound from outside the app: on the lock screen, at the headphones, by a phone call. */
interface OutsideCommands {
  play: () => void
  pause: () => void
  /** Not for the lock screen's own skips. */
  moveTo: (position: number) => void
}

export interface SoundOptions {
  /** Asked once the sound is there. */
  startAt: () => number
  skips: SkipLengths
  onStatus: (status: PlaybackStatus) => void
  commands: OutsideCommands
}

interface LockScreenInformation {
  title?: string | undefined
  artworkUrl?: string | undefined
}

/** Plays with the silent switch on and behind other apps, and silences theirs. */
export const prepareForSound = (): Promise<void> =>
  setAudioModeAsync({
    // Or the music of before would begin again at each pause.
    interruptionMode: 'doNotMixPersistent',
    playsInSilentMode: true,
    shouldPlayInBackground: true,
    allowsRecording: false,
    shouldRouteThroughEarpiece: false,
  })

/** Loads a sound. Fails when there is none at the address. */
export async function createSound(address: string, options: SoundOptions): Promise<Sound> {
  const player = createAudioPlayer({ uri: address }, { updateInterval: 1000 })
  try {
    await untilLoaded(player)
    await player.seekTo(options.startAt() / 1000, 0, 0)
  } catch (error) {
    player.release()
    throw error
  }
  return new Sound(player, options)
}

function untilLoaded(player: AudioPlayer): Promise<void> {
  return new Promise((resolve, reject) => {
    const look = ({ error }: Pick<AudioStatus, 'error'>) => {
      if (!error && !player.isLoaded) return
      subscription.remove()
      if (error) reject(new Error(error))
      else resolve()
    }
    const subscription = player.addListener('playbackStatusUpdate', look)
    look({ error: null })
  })
}

export class Sound {
  #player: AudioPlayer
  #options: SoundOptions
  #subscription: { remove: () => void }
  /** Where the sound was when it was last looked at. */
  #playhead: Playhead
  #hasFinished = false
  #runningMoves = 0
  #lastReport = ''

  constructor(player: AudioPlayer, options: SoundOptions) {
    this.#player = player
    this.#options = options
    this.#playhead = { isPlaying: false, position: player.currentTime * 1000, seenAt: performance.now() }
    this.#subscription = player.addListener('playbackStatusUpdate', (status) => this.#hear(status))
  }

  /** As it is at this moment. */
  get status(): PlaybackStatus {
    const status = this.#describe({ ...this.#player.currentStatus, didJustFinish: false })
    this.#lastReport = JSON.stringify(status)
    return status
  }

  /** Also within the last second: places are kept in whole seconds. */
  get isAtEnd(): boolean {
    const { duration, currentTime } = this.#player
    return duration > 0 && duration - currentTime <= 1
  }

  async play(): Promise<void> {
    this.#playhead.isPlaying = true
    // Each time: videos leave a mode of their own behind.
    prepareForSound().catch(() => {})
    // Phones would stay at the end.
    if (this.isAtEnd) await this.moveTo(0)
    this.#player.play()
  }

  pause(): void {
    // A phone call has done so already, and Android goes on after it unless it is told to pause once more.
    if (this.#playhead.isPlaying) this.#player.pause()
    this.#playhead.isPlaying = false
    // Since the last report it has gone on, on a busy phone for seconds: nobody has moved it.
    this.#see(this.#player.currentTime * 1000)
  }

  async moveTo(position: number): Promise<void> {
    this.#runningMoves += 1
    try {
      await this.#player.seekTo(position / 1000, 0, 0)
    } catch {
      // Unloaded in the meantime.
    }
    this.#runningMoves -= 1
    this.#see(position)
  }

  unload(): void {
    this.#subscription.remove()
    try {
      this.#player.pause()
    } finally {
      this.#player.clearLockScreenControls()
      this.#player.release()
    }
  }

  showOnLockScreen({ title, artworkUrl }: LockScreenInformation): void {
    const { forward, back } = this.#options.skips
    this.#player.setActiveForLockScreen(
      true,
      { ...(title && { title }), ...(artworkUrl && { artworkUrl }) },
      {
        showSeekForward: true,
        showSeekBackward: true,
        seekForwardIntervalSeconds: forward / 1000,
        seekBackwardIntervalSeconds: back / 1000,
      },
    )
  }

  #see(position: number): void {
    Object.assign(this.#playhead, { position, seenAt: performance.now() })
  }

  #describe({ currentTime, duration, error, isBuffering, didJustFinish }: AudioStatus): PlaybackStatus {
    const times = { positionMillis: Math.round(currentTime * 1000), durationMillis: Math.round(duration * 1000) }
    if (error) return { ...times, error }
    const { isPlaying } = this.#playhead
    return { ...times, isLoaded: true, isPlaying, isBuffering: isPlaying && isBuffering, didJustFinish }
  }

  #hear(status: AudioStatus): void {
    // Browsers repeat it.
    const finishesAgain = status.didJustFinish && this.#hasFinished
    this.#hasFinished = status.didJustFinish
    if (finishesAgain) return
    const before = { ...this.#playhead }
    this.#see(status.currentTime * 1000)
    // Android would play on by itself from wherever it is moved to.
    if (status.didJustFinish) this.#player.pause()
    if (status.error || status.didJustFinish) this.#playhead.isPlaying = false
    else this.#heedOutsideCommands(before, status)
    this.#report(this.#describe(status))
  }

  #report(status: PlaybackStatus): void {
    const report = JSON.stringify(status)
    if (report === this.#lastReport) return
    this.#lastReport = report
    this.#options.onStatus(status)
  }

  // The system answers the lock screen by itself, and the app learns of it only by what the sound does.
  #heedOutsideCommands(before: Playhead, { playing, isBuffering, currentTime }: AudioStatus): void {
    // An iPhone tells of the app's own move before the move has ended, and stands still meanwhile.
    if (this.#runningMoves > 0) return
    const { skips, commands } = this.#options
    const isStopped = this.#player.paused && !playing && !isBuffering && !this.isAtEnd
    if (before.isPlaying && isStopped) {
      this.#playhead.isPlaying = false
      commands.pause()
    } else if (!before.isPlaying && playing && !this.#player.paused) {
      this.#playhead.isPlaying = true
      commands.play()
    }

    const position = currentTime * 1000
    if (!wasMoved(before, position)) return
    if (!isSkip(expectedPosition(before), position, this.#player.duration * 1000, skips)) commands.moveTo(position)
  }
}
