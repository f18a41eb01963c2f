import { SoundPlayer } from './audio'
import { soundAlone } from './one_voice'

type Report = Record<string, unknown>

/** The phone's own player: it answers the lock screen without a word to the app, and only reports how things stand. */
const mockPlayer = {
  isLoaded: true,
  paused: true,
  currentTime: 100,
  duration: 1500,
  hear: (_report: Report): void => {},
  addListener(_name: string, listener: (report: Report) => void) {
    mockPlayer.hear = listener
    return { remove() {} }
  },
  replace() {},
  async seekTo(seconds: number) {
    mockPlayer.currentTime = seconds
  },
  play() {
    mockPlayer.paused = false
  },
  pause() {
    mockPlayer.paused = true
  },
  get currentStatus() {
    return { ...quiet, playing: !mockPlayer.paused, currentTime: mockPlayer.currentTime, duration: mockPlayer.duration }
  },
}
const quiet = { isBuffering: false, didJustFinish: false, error: null }

jest.mock('expo-audio', () => ({ createAudioPlayer: () => mockPlayer, setAudioModeAsync: async () => {} }))

let clock = 0
beforeEach(() => {
  clock = 0
  jest.spyOn(performance, 'now').mockImplementation(() => clock)
})
afterEach(() => jest.restoreAllMocks())

async function playFrom(seconds: number) {
  const commands: unknown[] = []
  const statuses: object[] = []
  const sound = new SoundPlayer({
    startAt: () => seconds * 1000,
    skips: { forward: 30_000, back: 15_000 },
    onStatus: (status) => statuses.push(status),
    commands: {
      play: () => commands.push('play'),
      pause: () => commands.push('pause'),
      moved: (position) => commands.push(position),
    },
  })
  await sound.load('https://sounds.example/1')
  await sound.play()
  /** A second later. */
  const report = (now: Partial<typeof mockPlayer>, more: Report = {}) => {
    clock += 1000
    Object.assign(mockPlayer, now)
    mockPlayer.hear({ ...mockPlayer.currentStatus, ...more })
  }
  return { sound, commands, statuses, report }
}

test.each<[string, Partial<typeof mockPlayer>, Report, unknown[]]>([
  ['plays on', { currentTime: 101 }, {}, []],
  ['waits for the network on iOS', { currentTime: 100 }, { playing: false, isBuffering: true }, []],
  ['waits for the network in a browser', { currentTime: 100 }, { playing: false }, []],
  ['is paused on the lock screen', { currentTime: 101, paused: true }, {}, ['pause']],
  ['is moved there', { currentTime: 1200 }, {}, [1_200_000]],
  ['is moved back there', { currentTime: 20 }, {}, [20_000]],
  ['skips forward there', { currentTime: 131 }, {}, []],
  ['skips back there', { currentTime: 86 }, {}, []],
  ['ends', { currentTime: 1500, paused: true }, { playing: false, didJustFinish: true }, []],
])('a sound that %s', async (_, now, more, expected) => {
  const { commands, report } = await playFrom(now.currentTime === 1500 ? 1498 : 100)
  report(now, more)
  expect(commands).toEqual(expected)
})

test('the lock screen starts a paused sound again', async () => {
  const { sound, commands, report } = await playFrom(100)
  sound.pause()
  report({})
  expect(commands).toEqual([])
  report({ paused: false })
  expect(commands).toEqual(['play'])
})

test('a sound that a phone call has paused is left to the phone, which goes on after the call', async () => {
  const { sound, commands, report } = await playFrom(100)
  const pause = jest.spyOn(mockPlayer, 'pause')
  report({ paused: true })
  expect(commands).toEqual(['pause'])
  sound.pause()
  expect(pause).not.toHaveBeenCalled()
  report({ paused: false })
  expect(commands).toEqual(['pause', 'play'])
  sound.pause()
  expect(pause).toHaveBeenCalledTimes(1)
})

test('a sound that is paused long after its last report was not moved', async () => {
  const { sound, commands, report } = await playFrom(100)
  Object.assign(mockPlayer, { currentTime: 104 })
  sound.pause()
  report({})
  expect(commands).toEqual([])
})

test('the end is told once and stops the player, and the next "play" begins anew', async () => {
  const { sound, statuses, report } = await playFrom(1498)
  const end = { playing: false, didJustFinish: true }
  report({ currentTime: 1500 }, end)
  expect(mockPlayer.paused).toBe(true)
  report({}, end)
  expect(statuses).toEqual([expect.objectContaining({ didJustFinish: true, isPlaying: false })])
  await sound.play()
  expect(mockPlayer.currentTime).toBe(0)
})

test.each<[string, (sound: SoundPlayer) => void]>([
  ['it is paused', (sound) => sound.pause()],
  ['a film begins', () => soundAlone(() => {})],
  ['it is closed', (sound) => sound.clear()],
])('a sound that slowly goes back to its beginning stays silent when %s meanwhile', async (_, interrupt) => {
  const { sound, report } = await playFrom(1498)
  report({ currentTime: 1500, paused: true }, { playing: false, didJustFinish: true })
  let arrive = () => {}
  jest.spyOn(mockPlayer, 'seekTo').mockImplementation(() => new Promise((resolve) => (arrive = resolve)))
  const playing = sound.play()
  interrupt(sound)
  arrive()
  await playing
  expect(mockPlayer.paused).toBe(true)
})

test.each<[string, (sound: SoundPlayer) => void, boolean]>([
  ['begins when it is there', () => {}, true],
  ['stays silent when it is paused', (sound) => sound.pause(), false],
  ['stays silent when a film begins', () => soundAlone(() => {}), false],
])('a sound that is asked for while it loads %s', async (_, meanwhile, isHeard) => {
  mockPlayer.paused = true
  const sound = new SoundPlayer({
    startAt: () => 0,
    skips: { forward: 0, back: 0 },
    onStatus() {},
    commands: { play() {}, pause() {}, moved() {} },
  })
  const loading = sound.load('https://sounds.example/2')
  await sound.play()
  meanwhile(sound)
  await loading
  expect(mockPlayer.paused).toBe(!isHeard)
})

test('a sound that stands still hears of another one, too: it may be about to go on', async () => {
  const { sound, commands } = await playFrom(100)
  sound.pause()
  soundAlone(() => {})
  expect(commands).toEqual(['pause'])
})

test('what an iPhone reports while the app moves the sound is no command', async () => {
  const { sound, commands, report } = await playFrom(1498)
  report({ currentTime: 1500, paused: true }, { playing: false, didJustFinish: true })
  jest.spyOn(mockPlayer, 'seekTo').mockImplementation(async () => report({ currentTime: 0 }))
  await sound.play()
  report({ currentTime: 1 })
  expect(commands).toEqual([])
  expect(sound.status.isPlaying).toBe(true)
})

test('a sound that was heard to its last whole second begins anew', async () => {
  await playFrom(1499)
  expect(mockPlayer.currentTime).toBe(0)
})
