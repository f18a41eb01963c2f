// Takes the place of platform/media/audio: a player that a test moves and lets report.
import type { PlaybackStatus, SoundOptions } from '@/platform/media/audio'

/** Every player that was opened, the oldest first. */
export const players: FakePlayer[] = []

export class FakePlayer {
  isOpen = true
  isLoaded = false
  isPlaying = false
  position = 0
  readonly addresses: string[] = []
  readonly options: SoundOptions

  constructor(options: SoundOptions) {
    this.options = options
    players.push(this)
  }

  async load(address: string) {
    this.clear()
    this.addresses.push(address)
    this.position = this.options.startAt()
    this.isLoaded = true
  }

  clear() {
    this.isLoaded = false
    this.isPlaying = false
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

  close() {
    this.clear()
    this.isOpen = false
  }

  showOnLockScreen() {}

  /** Tells the app how things stand, a second on. */
  report(more: PlaybackStatus = {}) {
    this.options.onStatus({ ...this.status, ...more })
  }
}

export const SoundPlayer = FakePlayer
