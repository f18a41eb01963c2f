// Sound from an address, and the controls of the lock screen.
import { type AudioPlayer, type AudioStatus, createAudioPlayer, setAudioModeAsync } from 'expo-audio'
import { operatingSystem } from '../device/operating_system'
import { soundAlone } from './one_voice'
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

/** What nobody did at its own buttons: on the lock screen, at the headphones, by a phone call or by another sound. */
interface OutsideCommands {
  play: () => void
  pause: () => void
  /** The sound is there already. Not told of the lock screen's own skips. */
  moved: (position: number) => void
}

export interface SoundOptions {
  /** Asked once a sound is there. */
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
const prepareForSound = (): Promise<void> =>
  setAudioModeAsync({
    // Or the music of before would begin again at each pause.
    interruptionMode: 'doNotMixPersistent',
    playsInSilentMode: true,
    shouldPlayInBackground: true,
    allowsRecording: false,
    shouldRouteThroughEarpiece: false,
  })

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

/** Plays one sound after another. */
export class SoundPlayer {
  #player = createAudioPlayer(null, {
    updateInterval: 1000,
    // Or an iPhone ends all sound of the app a moment after a pause: that of a film, too, which has begun meanwhile.
    keepAudioSessionActive: operatingSystem === 'ios',
  })
  #options: SoundOptions
  /** Of the sound that is there, or on its way. */
  #address: string | undefined
  #subscription: { remove: () => void } | undefined
  /** Where the sound was when it was last looked at. */
  #playhead: Playhead = { isPlaying: false, position: 0, seenAt: 0 }
  #isOnLockScreen = false
  #hasFinished = false
  #runningMoves = 0
  #lastReport = ''
  readonly #giveWay = () => {
    if (!this.#address) return
    // Also a sound that stands still: it may be on its way, or on its way to where it goes on.
    this.pause()
    this.#options.commands.pause()
  }

  constructor(options: SoundOptions) {
    this.#options = options
  }

  /** Whether it has a sound that can be heard. */
  get isLoaded(): boolean {
    return this.#subscription !== undefined
  }

  /** Loads a sound in place of the one before. Fails when there is none at the address. */
  async load(address: string): Promise<void> {
    this.clear()
    this.#address = address
    await prepareForSound()
    this.#requireCurrent(address)
    this.#player.replace({ uri: address })
    await untilLoaded(this.#player)
    this.#requireCurrent(address)
    await this.#player.seekTo(this.#options.startAt() / 1000, 0, 0)
    this.#requireCurrent(address)
    this.#see(this.#player.currentTime * 1000)
    this.#subscription = this.#player.addListener('playbackStatusUpdate', (status) => this.#hear(status))
    if (this.#playhead.isPlaying) this.#player.play()
  }

  #requireCurrent(address: string): void {
    if (address !== this.#address) throw new Error('Another sound has taken its place')
  }

  /** Nothing more is heard, nor heard of, until another sound is loaded. */
  clear(): void {
    this.#address = undefined
    this.#subscription?.remove()
    this.#subscription = undefined
    this.#playhead.isPlaying = false
    this.#player.pause()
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

  /** A sound that is still loading begins when it is there. */
  async play(): Promise<void> {
    soundAlone(this.#giveWay)
    this.#playhead.isPlaying = true
    if (!this.isLoaded) return
    // Each time: videos leave a mode of their own behind.
    prepareForSound().catch(() => {})
    // Phones would stay at the end.
    if (this.isAtEnd) await this.moveTo(0)
    // On a slow network that takes long enough to change one's mind.
    if (this.#playhead.isPlaying) this.#player.play()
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

  /** The end of the player. */
  close(): void {
    try {
      this.clear()
    } finally {
      this.#player.clearLockScreenControls()
      this.#player.release()
    }
  }

  /**
   * From Android 15 on, a locked phone lets only what is shown there begin to speak. So it has to be there before the
   * phone is locked, and stays while a sound is replaced.
   */
  showOnLockScreen({ title, artworkUrl }: LockScreenInformation): void {
    const metadata = { ...(title && { title }), ...(artworkUrl && { artworkUrl }) }
    // Shown a second time, Android's library would open a second session under the same name.
    if (this.#isOnLockScreen) {
      this.#player.updateLockScreenMetadata(metadata)
      return
    }
    this.#isOnLockScreen = true
    const { forward, back } = this.#options.skips
    this.#player.setActiveForLockScreen(true, metadata, {
      showSeekForward: true,
      showSeekBackward: true,
      seekForwardIntervalSeconds: forward / 1000,
      seekBackwardIntervalSeconds: back / 1000,
    })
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
    if (!isSkip(expectedPosition(before), position, this.#player.duration * 1000, skips)) commands.moved(position)
  }
}
