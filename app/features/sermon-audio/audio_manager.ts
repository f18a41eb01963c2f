import { AUDIO_EVENT, type AudioEpisode } from '@/app-shell/audio-player/audio_events'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { operatingSystem } from '@/platform/device/operating_system'
import { type PlaybackStatus, SoundPlayer } from '@/platform/media/audio'
import { anotherHasBegunSince } from '@/platform/media/one_voice'
import { skipTarget } from '@/platform/media/playhead'
import { AudioAnnouncer } from './audio_announcer'
import { episodeToPlay } from './audio_message'
import {
  debouncedUpdatePersonEpisodeProgress,
  fetchAudioURL,
  fetchPersonEpisodeProgress,
  updatePersonEpisodeProgress,
} from './episode_audio_api'

const skips = { forward: 30_000, back: operatingSystem === 'ios' ? 15_000 : 10_000 }

/** By then whoever has asked for a sound has given up. */
const LONGEST_WAIT = 60_000

/** An episode whose sound is on its way. */
interface Loading {
  episode: AudioEpisode
  askedAt: number
}

/** Plays the sermons: one at a time, from where the person stopped, whatever screen is open. */
class SermonPlayer extends AudioAnnouncer {
  #episode: AudioEpisode | undefined
  #isPlaying = false
  /** Always of the episode's own sound, which has no position before it was there. */
  #status: PlaybackStatus = {}
  /** Stays from one sermon to the next, and while the address of one is renewed. */
  #player: SoundPlayer | undefined
  #expireAtTime: number | undefined
  /** Milliseconds that the person had heard when the episode was opened. */
  #progress = 0
  /** The latest hold of the position, until the sound is where it was let go. A pause ends it. */
  #slide: { wasPlaying: boolean } | undefined
  /** The person's wish, while the sound for it may still be on its way. */
  #wantsToPlay = false
  /** What is asked for last wins: a former one is dropped when it arrives. */
  #loading: Loading | undefined

  get episode(): AudioEpisode | undefined {
    return this.#episode
  }

  set episode(episode: AudioEpisode | undefined) {
    this.#episode = episode
    this.announce(AUDIO_EVENT.EpisodeChange, episode)
  }

  get isPlaying(): boolean {
    return this.#isPlaying
  }

  set isPlaying(isPlaying: boolean) {
    this.#isPlaying = isPlaying
    this.announce(AUDIO_EVENT.IsPlayingChange, isPlaying)
  }

  get status(): PlaybackStatus {
    return this.#status
  }

  set status(status: PlaybackStatus) {
    if (status.didJustFinish) {
      this.#wantsToPlay = false
      this.#saveProgress(status.positionMillis)
    }
    if (status.isLoaded) this.isPlaying = status.isPlaying === true
    this.#status = status
    this.announce(AUDIO_EVENT.StatusChange, status)
    if (this.#episode && status.positionMillis !== undefined) {
      debouncedUpdatePersonEpisodeProgress(this.#episode, status)
    }
  }

  /** `onOpen` opens the player's sheet. `onError` also gets the address that failed. */
  async startNew(
    message: unknown,
    onOpen: () => void,
    onError: (error: unknown, link: string | undefined) => void,
  ): Promise<void> {
    const episode = episodeToPlay(message)
    if (!episode || episode.id === this.#loading?.episode.id) return
    // Back from another one that had not begun: then that is no longer wanted.
    this.#loading = undefined
    if (episode.id === this.#episode?.id) {
      // It has broken off, and its player is gone or was opened for the other one.
      if (!this.#sound) await this.play()
      return
    }

    const loading = { episode, askedAt: Date.now() }
    this.#loading = loading
    // Now, since the phone may be locked before the sound is there. The former sermon's is there already.
    if (!this.#player) this.#openPlayer(episode)
    let link = episode.attributes.kirkway_url
    try {
      const url = await this.loadUrl(loading)
      if (loading !== this.#loading) return
      if (url) onOpen()
      link = url ?? link
      await this.#loadSound(url, loading)
    } catch (error) {
      if (loading !== this.#loading) return
      this.#loading = undefined
      if (episode.id === this.#episode?.id) this.#saveProgress()
      // Without an address the former sermon is still there, and goes on.
      if (!this.#sound) this.unloadCurrentSound()
      onError(error, link)
    }
  }

  async play(): Promise<void> {
    this.#wantsToPlay = true
    if (this.#loading && this.#isAwaitingSound) {
      this.#loading.askedAt = Date.now()
      this.isPlaying = true
    } else if (!this.#sound || (!this.#isPlaying && this.#hasExpired)) await this.#renewSound()
    else await this.#startSound(this.#sound)
  }

  pause(): void {
    this.#silence()
    this.#saveProgress()
  }

  togglePlay(): void {
    if (this.#isPlaying) this.pause()
    else this.play()
  }

  /** Closes the player, also while its sound is still on its way. */
  stop(): void {
    this.#silence()
    this.#saveProgress()
    this.reset()
  }

  async skip(length = 0): Promise<void> {
    const { positionMillis, durationMillis } = this.#status
    if (positionMillis === undefined || !durationMillis) return
    await this.#moveTo(skipTarget(positionMillis, length, durationMillis))
  }

  skipForward = () => this.skip(skips.forward)

  skipBack = () => this.skip(-skips.back)

  /** The person takes hold of the position, perhaps before the sound has come from where they last let go. */
  slideStart(): void {
    const wasPlaying = this.#slide?.wasPlaying || this.#isPlaying
    this.#silence()
    this.#slide = { wasPlaying }
  }

  async slideComplete(position: number): Promise<void> {
    // Another sermon has come under the finger.
    if (this.#status.positionMillis === undefined) return
    const slide = this.#slide
    this.#saveProgress(position)
    await this.#moveTo(position)
    if (slide !== this.#slide) return
    this.#slide = undefined
    // A sound that is played at its end begins anew.
    if (slide?.wasPlaying && !this.#sound?.isAtEnd) await this.play()
    else debouncedUpdatePersonEpisodeProgress.cancel()
  }

  /** Closes the player after a start that failed, unless the former sermon goes on. */
  giveUp(): void {
    if (!this.#sound && !this.#loading) this.reset()
  }

  /** Forgets the episode, and silences whatever still sounds or is on its way. Saves nothing. */
  reset(): void {
    this.#loading = undefined
    this.unloadCurrentSound()
    debouncedUpdatePersonEpisodeProgress.cancel()
    this.#expireAtTime = undefined
    this.#progress = 0
    this.episode = undefined
    this.isPlaying = false
    this.status = {}
  }

  /** Asks for an address of the sound. */
  async loadUrl(loading: Loading): Promise<string | undefined> {
    const { episode } = loading
    const isNew = episode.id !== this.#episode?.id
    const [download, progress] = await Promise.all([
      fetchAudioURL(episode.id),
      isNew ? fetchPersonEpisodeProgress(episode.id) : undefined,
    ])
    if (!download?.url || loading !== this.#loading) return undefined
    this.#expireAtTime = Date.now() + download.expires_in_seconds * 1000
    if (isNew) {
      this.#progress = (progress ?? 0) * 1000
      this.#wantsToPlay = true
      this.#slide = undefined
      this.episode = episode
      this.isPlaying = false
      this.status = { isLoaded: false }
    }
    return download.url
  }

  unloadCurrentSound(): void {
    const player = this.#player
    this.#player = undefined
    try {
      player?.close()
    } catch (error) {
      LogManager.warn('av_player', `unloadCurrentSound error: ${(error as Error).message}`)
    }
  }

  onPlaybackStatusUpdate(status: PlaybackStatus): void {
    // No sound comes back from an error: the next "play" loads it again.
    if (status.error) this.#player?.clear()
    if ((status.isBuffering || status.error) && this.#hasExpired) {
      // The lock screen may just have moved it.
      if (status.isBuffering) this.#status = status
      this.#renewSound()
      return
    }
    if (status.error) {
      LogManager.error(`Encountered a fatal error during playback: ${status.error}`)
      this.unloadCurrentSound()
      this.isPlaying = false
    }
    this.status = status
  }

  get #sound(): SoundPlayer | undefined {
    return this.#player?.isLoaded ? this.#player : undefined
  }

  get #hasExpired(): boolean {
    return this.#expireAtTime !== undefined && Date.now() > this.#expireAtTime
  }

  get #isAwaitingSound(): boolean {
    return this.#loading !== undefined && this.#loading.episode.id === this.#episode?.id
  }

  /** The player, which the phone's lock screen shows. */
  #openPlayer({ attributes: { title, library_art_url } }: AudioEpisode): SoundPlayer {
    this.#player ??= new SoundPlayer({
      startAt: () => this.#status.positionMillis ?? this.#progress,
      skips,
      onStatus: (status) => this.onPlaybackStatusUpdate(status),
      commands: {
        play: () => this.play(),
        pause: () => {
          // Perhaps the headphones were pulled out: nobody waits for the next one, either.
          if (this.#loading) this.#loading.askedAt = 0
          this.pause()
        },
        moved: (position) => this.#saveProgress(position),
      },
    })
    this.#player.showOnLockScreen({ title, artworkUrl: library_art_url })
    return this.#player
  }

  async #loadSound(url: string | undefined, loading: Loading): Promise<void> {
    if (!url) throw new Error('The service gave no address of the sound')
    const player = this.#openPlayer(loading.episode)
    const wasHeard = this.#sound?.status.isPlaying
    await player.load(url)
    if (loading !== this.#loading) return
    this.#loading = undefined
    await this.#startIfWanted(player, loading, wasHeard)
  }

  async #startIfWanted(sound: SoundPlayer, { askedAt }: Loading, wasHeard = sound.status.isPlaying): Promise<void> {
    // Perhaps the phone was put away without a network. Taken out again, it must not begin to speak by itself.
    if (!wasHeard && Date.now() - askedAt > LONGEST_WAIT) this.#wantsToPlay = false
    if (anotherHasBegunSince(askedAt)) this.#wantsToPlay = false
    if (this.#wantsToPlay) await this.#startSound(sound)
    else this.status = sound.status
  }

  /** Goes on at the same place with a new address. One at a time: more sounds than one could begin otherwise. */
  async #renewSound(): Promise<void> {
    if (!this.#episode || this.#loading) return
    const loading = { episode: this.#episode, askedAt: Date.now() }
    this.#loading = loading
    this.isPlaying = this.#wantsToPlay
    try {
      const url = await this.loadUrl(loading)
      if (url) await this.#loadSound(url, loading)
    } catch (error) {
      LogManager.warn('av_player', 'The sound could not be loaded again', { error })
    }
    if (loading !== this.#loading) return
    // Without a new one the old sound has to do, if it is still there.
    this.#loading = undefined
    if (!this.#sound) {
      this.isPlaying = false
      this.unloadCurrentSound()
    } else await this.#startIfWanted(this.#sound, loading)
  }

  async #startSound(sound: SoundPlayer): Promise<void> {
    await sound.play()
    if (sound === this.#sound) this.status = sound.status
  }

  #silence(): void {
    this.#wantsToPlay = false
    this.#slide = undefined
    if (this.#sound) {
      this.#sound.pause()
      this.status = this.#sound.status
    } else {
      this.isPlaying = false
    }
  }

  async #moveTo(position: number): Promise<void> {
    const sound = this.#sound
    this.status = { ...this.#status, positionMillis: position, isPlaying: this.#isPlaying, didJustFinish: false }
    await sound?.moveTo(position)
    if (sound && sound === this.#sound) this.status = sound.status
  }

  /** At once, in place of a later time. */
  #saveProgress(position = this.#status.positionMillis): void {
    if (this.#episode) updatePersonEpisodeProgress(this.#episode, this.#status, position)
    debouncedUpdatePersonEpisodeProgress.cancel()
  }
}

export const AudioManager = new SermonPlayer()
