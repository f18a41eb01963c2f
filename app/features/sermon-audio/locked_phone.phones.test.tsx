import { AudioManager } from './audio_manager'

const mockPhone = { isLocked: false }

/** From Android 15 on, a locked phone lets only what its lock screen shows already begin to speak (AudioModule.kt). */
class MockAudioPlayer {
  isLoaded = false
  paused = true
  currentTime = 0
  duration = 1500
  isOnLockScreen = false
  listeners = new Set<(status: object) => void>()
  constructor(source: object | null) {
    if (source) this.replace()
  }
  addListener(_name: string, listener: (status: object) => void) {
    this.listeners.add(listener)
    return { remove: () => this.listeners.delete(listener) }
  }
  get currentStatus() {
    return { currentTime: this.currentTime, duration: this.duration, playing: !this.paused, isBuffering: false }
  }
  report(more = {}) {
    for (const listener of [...this.listeners]) listener({ ...this.currentStatus, ...more })
  }
  replace() {
    this.isLoaded = false
    setImmediate(() => {
      this.isLoaded = true
      this.report()
    })
  }
  async seekTo(seconds: number) {
    this.currentTime = seconds
  }
  play() {
    this.paused = mockPhone.isLocked && !this.isOnLockScreen
  }
  pause() {
    this.paused = true
  }
  setActiveForLockScreen() {
    this.isOnLockScreen = !mockPhone.isLocked
  }
  updateLockScreenMetadata() {}
  clearLockScreenControls() {
    this.isOnLockScreen = false
  }
  release() {}
}

const mockPlayers: MockAudioPlayer[] = []
jest.mock('expo-audio', () => ({
  createAudioPlayer(source: object | null) {
    const player = new MockAudioPlayer(source)
    mockPlayers.push(player)
    return player
  },
  setAudioModeAsync: async () => {},
}))

const mockAnswers: ((isThere?: boolean) => void)[] = []
jest.mock('./episode_audio_api', () => ({
  fetchAudioURL: () =>
    new Promise((resolve) => {
      const url = `https://sounds.example/${mockAnswers.length}`
      mockAnswers.push((isThere = true) => resolve(isThere ? { url, expires_in_seconds: 3600 } : undefined))
    }),
  fetchPersonEpisodeProgress: async () => 0,
  updatePersonEpisodeProgress() {},
  debouncedUpdatePersonEpisodeProgress: Object.assign(() => {}, { cancel() {} }),
}))

const settle = async () => {
  for (let turn = 0; turn < 5; turn++) await new Promise(setImmediate)
}
const isHeard = () => mockPlayers.some(({ paused }) => !paused)

test('a sermon is heard though the phone is locked before its sound is there, and when its address has run out', async () => {
  AudioManager.startNew({ type: 'playAudio', episode: { id: '1', attributes: {} } }, jest.fn(), jest.fn())
  mockPhone.isLocked = true
  mockAnswers[0]?.()
  await settle()
  expect(isHeard()).toBe(true)

  const now = Date.now() + 3_600_001
  jest.spyOn(Date, 'now').mockReturnValue(now)
  mockPlayers.at(-1)?.report({ error: 'Response code: 403' })
  mockAnswers[1]?.()
  await settle()
  expect(isHeard()).toBe(true)
})

test('a sermon whose new address could not be had for a long time doesn’t begin to speak by itself', async () => {
  AudioManager.pause()
  let now = Date.now() + 3_600_001
  jest.spyOn(Date, 'now').mockImplementation(() => now)
  AudioManager.play()
  now += 600_000
  mockAnswers[2]?.(false)
  await settle()
  expect(isHeard()).toBe(false)
})
