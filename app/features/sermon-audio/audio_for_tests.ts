// Takes the place of platform/media/audio: sounds that a test moves and lets report.
import type { PlaybackStatus, SoundOptions } from '@/platform/media/audio'

/** Every sound that was loaded, the oldest first. */
export const sounds: FakeSound[] = []

export class FakeSound {
  isPlaying = false
  isLoaded = true
  position: number
  readonly address: string
  readonly options: SoundOptions

  constructor(address: string, options: SoundOptions) {
    this.address = address
    this.options = options
    this.position = options.startAt()
  }

  get status(): PlaybackStatus {
    return { isLoaded: true, isPlaying: this.isPlaying, positionMillis: this.position, durationMillis: 1_500_000 }
  }

  get isAtEnd() {
    return this.position === this.status.durationMillis
  }

  async play() {
    this.isPlaying = true
  }

  pause() {
    this.isPlaying = false
  }

  async moveTo(position: number) {
    this.position = position
  }

  unload() {
    this.isLoaded = false
    this.isPlaying = false
  }

  showOnLockScreen() {}

  /** Tells the app how things stand, a second on. */
  report(more: PlaybackStatus = {}) {
    this.options.onStatus({ ...this.status, ...more })
  }
}

export const prepareForSound = async () => {}

export async function createSound(address: string, options: SoundOptions) {
  const sound = new FakeSound(address, options)
  sounds.push(sound)
  return sound
}
