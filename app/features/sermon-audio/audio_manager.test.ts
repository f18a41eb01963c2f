import { runLogout } from '@/core-services/app-state/session_control'
import { Request } from '@/core-services/signed-requests/request'
import { mountTokens, signInForTests, startServiceForTests } from '@/core-services/testing/service_for_tests'
import { until } from '@/core-services/testing/until'
import { soundAlone } from '@/platform/media/one_voice'
import { type FakePlayer, players } from './audio_for_tests'
import { AudioManager } from './audio_manager'

jest.mock('@/platform/media/audio', () => require('./audio_for_tests'))

let service: Awaited<ReturnType<typeof startServiceForTests>>
let posts: jest.SpyInstance<Promise<unknown>>

beforeAll(async () => {
  service = await startServiceForTests()
  await mountTokens()
})
beforeEach(async () => {
  service.control.reset({ scenario: 'signed-in' })
  await signInForTests(service, '1001')
  players.length = 0
  posts = jest.spyOn(Request, 'post')
})
afterEach(async () => {
  AudioManager.reset()
  // The player doesn't wait for what it saves, but the next test does.
  await Promise.allSettled(posts.mock.results.map(({ value }) => value))
  jest.restoreAllMocks()
  jest.useRealTimers()
})
afterAll(() => service.close())

const opened = jest.fn()
const failed = jest.fn()
const start = (id: unknown) =>
  AudioManager.startNew({ type: 'playAudio', episode: { id, attributes: { title: `Sermon ${id}` } } }, opened, failed)

const playing = () => players.filter(({ isPlaying }) => isPlaying)
const latest = () => players.at(-1) as FakePlayer
const addressRequests = () => service.control.requests({ path: '/publishing/v2/episodes/*' }).filter(isForAddress)
const isForAddress = ({ path }: { path: string }) => path.endsWith('/audio_download')
const savedProgress = () =>
  service.control
    .requests({ path: '/publishing/v2/episodes/*', method: 'POST' })
    .filter((request) => !isForAddress(request))
    .map(({ path, body }) => [path.split('/')[4], (body as { data: { attributes: unknown } }).data.attributes])

function dragTo(position: number) {
  AudioManager.slideStart()
  return AudioManager.slideComplete(position)
}

/** An hour passes, and with it the lifetime of every address. */
function expire() {
  const now = Date.now() + 3_600_001
  jest.spyOn(Date, 'now').mockImplementation(() => now)
}

test('when an address expires while the network stalls, one sound goes on where it was', async () => {
  await start('701')
  latest().position = 95_000
  latest().report()
  expire()
  service.control.disturb({ path: '/publishing/v2/episodes/701/audio_download', hold: true })
  // The lock screen has moved it.
  latest().position = 754_900
  for (let second = 0; second < 3; second += 1) latest().report({ isBuffering: true })
  await until(() => addressRequests().length === 2)
  service.control.settle()

  await until(() => latest().addresses.length === 2 && latest().isPlaying)
  expect(addressRequests()).toHaveLength(2)
  // A locked phone would give another one no sound.
  expect(players).toHaveLength(1)
  expect(latest().position).toBe(754_900)
})

test.each([
  ['once: it stays silent', 1, false],
  ['twice: it plays on', 2, true],
])('a tap on the play button while the sound is renewed, %s', async (_, taps, plays) => {
  await start('701')
  latest().position = 60_000
  latest().report()
  expire()
  service.control.disturb({ path: '/publishing/v2/episodes/701/audio_download', hold: true })
  latest().report({ isBuffering: true })
  await until(() => addressRequests().length === 2)
  for (let tap = 0; tap < taps; tap += 1) AudioManager.togglePlay()
  service.control.settle()
  await until(() => latest().addresses.length === 2 && AudioManager.status.isPlaying === plays)
  expect(playing()).toHaveLength(plays ? 1 : 0)
  expect(latest().position).toBe(60_000)
})

test('a paused sermon whose address has expired goes on at its place, also for people without saved progress', async () => {
  await start('701')
  latest().position = 95_000
  AudioManager.pause()
  await until(() => savedProgress().length > 0)
  service.control.remove({ type: 'EpisodeProgress', id: '1001 701' })
  expire()
  await AudioManager.play()
  expect(playing()).toHaveLength(1)
  expect(latest().position).toBe(95_000)
  expect(new Set(latest().addresses).size).toBe(2)
})

test('of two sermons started at once only the later is heard, and keeps its own progress', async () => {
  service.control.disturb({ path: '/publishing/v2/episodes/701/audio_download', hold: true })
  const first = start('701')
  await until(() => addressRequests().length === 1)
  await start('702')
  latest().position = 30_000
  service.control.settle()
  await first
  expect(playing()).toEqual([latest()])
  expect(AudioManager.episode?.id).toBe('702')
  AudioManager.stop()
  await until(() => savedProgress().length > 0)
  expect(savedProgress()).toEqual([['702', { progress_seconds: 30 }]])
  expect(playing()).toEqual([])
})

test.each([
  ['forward', 1_490_000, 1_500_000],
  ['forward', 60_000, 90_000],
  ['back', 4_000, 0],
  ['back', 60_000, 45_000],
])('a skip %s from %d ends at %d', async (direction, from, to) => {
  await start('701')
  latest().position = from
  latest().report()
  await (direction === 'forward' ? AudioManager.skipForward() : AudioManager.skipBack())
  expect(latest().position).toBe(to)
})

test('a sermon that is dragged to its end while it plays stays there', async () => {
  await start('701')
  await dragTo(1_500_000)
  expect(playing()).toEqual([])
  expect(latest().position).toBe(1_500_000)
})

test('what the lock screen does to a sermon that was once dragged is left as it is, also when it moves it twice', async () => {
  await start('701')
  await dragTo(750_000)
  expect(playing()).toEqual([latest()])
  // One report tells of the pause and of the first move, when the phone has made both already.
  latest().pause()
  latest().position = 1_200_000
  const { commands } = latest().options
  commands.pause()
  commands.moved(95_000)
  await until(() => savedProgress().some(([, saved]) => JSON.stringify(saved) === '{"progress_seconds":95}'))
  expect(playing()).toEqual([])
  expect(latest().position).toBe(1_200_000)
})

test.each([
  ['paused meanwhile stays silent', () => AudioManager.pause(), 0],
  ['dragged once more plays on from there', () => dragTo(95_000), 1],
])('a sermon that is slow to come from where it was dragged, and is %s', async (_, next, expected) => {
  await start('701')
  const arrivals: (() => void)[] = []
  jest.spyOn(latest(), 'moveTo').mockImplementation(() => new Promise((resolve) => arrivals.push(resolve)))
  const first = dragTo(750_000)
  const second = next()
  arrivals[0]?.()
  await first
  expect(playing()).toEqual([])
  arrivals[1]?.()
  await second
  expect(playing()).toHaveLength(expected)
})

test('a player that is closed while its first sound loads stays closed', async () => {
  service.control.disturb({ path: '/publishing/v2/episodes/701/person_episode_progress', hold: true })
  const starting = start('701')
  await until(() => addressRequests().length === 1)
  AudioManager.stop()
  service.control.settle()
  await starting
  expect(AudioManager.episode).toBeUndefined()
  expect(playing()).toEqual([])
})

function listen(seconds: number) {
  for (let second = 1; second <= seconds; second += 1) {
    latest().position = second * 1000
    latest().report()
    jest.advanceTimersByTime(1000)
  }
}
const clocksOfRequests = ['Date', 'nextTick', 'performance', 'queueMicrotask', 'setImmediate'] as const

test('a sermon that is still loading doesn’t break into a film that was begun meanwhile', async () => {
  service.control.disturb({ path: '/publishing/v2/episodes/701/audio_download', hold: true })
  const starting = start('701')
  await until(() => addressRequests().length === 1)
  const pauseFilm = jest.fn()
  soundAlone(pauseFilm)
  service.control.settle()
  await starting
  expect(latest().isLoaded).toBe(true)
  expect(playing()).toEqual([])
  await AudioManager.play()
  expect(playing()).toEqual([latest()])
})

test('the next sermon stays silent when the headphones are pulled out while it loads', async () => {
  await start('701')
  service.control.disturb({ path: '/publishing/v2/episodes/702/audio_download', hold: true })
  const next = start('702')
  await until(() => addressRequests().length === 2)
  latest().pause()
  latest().options.commands.pause()
  service.control.settle()
  await next
  expect(AudioManager.episode?.id).toBe('702')
  expect(playing()).toEqual([])
})

test('a finger that holds the position when the next sermon comes doesn’t move that one', async () => {
  await start('701')
  const load = latest().load.bind(latest())
  const letGo = jest.fn(() => AudioManager.slideComplete(750_000))
  jest.spyOn(latest(), 'load').mockImplementation(async (address) => {
    await letGo()
    await load(address)
  })
  AudioManager.slideStart()
  await start('702')
  expect(letGo).toHaveBeenCalled()
  expect(latest()).toMatchObject({ isPlaying: true, position: 0 })
  expect(savedProgress()).not.toContainEqual(['702', expect.anything()])
})

test('a sermon that was asked for without a network doesn’t begin by itself much later', async () => {
  const path = '/publishing/v2/episodes/701/audio_download'
  service.control.disturb({ path, hold: true })
  start('701')
  await until(() => addressRequests().length === 1)
  expire()
  service.control.settle()
  await until(() => AudioManager.status.isLoaded)
  expect(playing()).toEqual([])

  expire()
  service.control.disturb({ path, hold: true })
  AudioManager.play()
  await until(() => addressRequests().length === 2)
  latest().report({ error: 'Response code: 403' })
  expire()
  service.control.settle()
  await until(() => latest().addresses.length === 2)
  expect(playing()).toEqual([])
})

test('a lost answer costs neither the sermon nor its place', async () => {
  service.control.add({ type: 'EpisodeProgress', id: '1001 701', attributes: { progress_seconds: 754 } })
  for (const path of ['audio_download', 'person_episode_progress']) {
    service.control.disturb({ path: `/publishing/v2/episodes/701/${path}`, cut: true })
  }
  await start('701')
  expect(latest().position).toBe(754_000)
})

test('of a sermon that plays on, each minute is saved', async () => {
  jest.useFakeTimers({ doNotFake: [...clocksOfRequests] })
  await start('701')
  listen(150)
  await until(() => savedProgress().length === 2)
  expect(savedProgress()).toEqual([60, 121].map((progress_seconds) => ['701', { progress_seconds }]))
})

test.each([
  ['can’t be had', { status: 404 }],
  ['has no address', { body: { data: { attributes: {} } } }],
])('a second sermon that %s leaves the first one playing', async (_, answer) => {
  await start('701')
  opened.mockClear()
  service.control.disturb({ path: '/publishing/v2/episodes/702/audio_download', ...answer })
  await start('702')
  expect(failed).toHaveBeenCalled()
  expect(opened).not.toHaveBeenCalled()
  AudioManager.giveUp()
  expect(AudioManager.episode?.id).toBe('701')
  expect(playing()).toHaveLength(1)
})

test('a sermon that broke off is heard again when it is chosen again, in place of another that had not begun', async () => {
  await start('701')
  latest().position = 60_000
  latest().report()
  latest().report({ error: 'Decoder failed' })
  service.control.disturb({ path: '/publishing/v2/episodes/702/audio_download', hold: true })
  const other = start('702')
  await until(() => addressRequests().length === 2)
  await start('701')
  service.control.settle()
  await other
  expect(AudioManager.episode?.id).toBe('701')
  expect(players.filter(({ isOpen }) => isOpen)).toEqual(playing())
  expect(latest()).toMatchObject({ isPlaying: true, position: 60_000 })
})

test('a sermon whose place could not be read keeps it, until as much has been heard again', async () => {
  service.control.add({ type: 'EpisodeProgress', id: '1001 701', attributes: { progress_seconds: 754 } })
  service.control.disturb({ path: '/publishing/v2/episodes/701/person_episode_progress', status: 500, times: 100 })
  await start('701')
  service.control.settle()
  expect(latest().position).toBe(0)
  const place = () => service.control.find({ type: 'EpisodeProgress', id: '1001 701' })?.attributes['progress_seconds']
  for (const [heard, saved] of [
    [60, 754],
    [800, 800],
    [60, 60],
  ] as const) {
    latest().position = heard * 1000
    const asked = service.control.requests({ path: '/publishing/v2/episodes/*' }).length
    AudioManager.pause()
    await until(() => service.control.requests({ path: '/publishing/v2/episodes/*' }).length > asked)
    await until(() => place() === saved)
  }
})

test.each([
  ['is saved where none was known', undefined, () => AudioManager.pause(), [30]],
  ['isn’t saved for whoever comes after a logout', 10, () => runLogout(async () => AudioManager.stop()), []],
])('the place in a sermon that began without one %s', async (_, known, end, expected) => {
  const path = '/publishing/v2/episodes/701/person_episode_progress'
  if (known) service.control.add({ type: 'EpisodeProgress', id: '1001 701', attributes: { progress_seconds: known } })
  service.control.disturb({ path, status: 500, times: 100 })
  await start('701')
  service.control.settle()
  latest().position = 30_000
  const asked = service.control.requests({ path }).length
  service.control.disturb({ path, hold: true })
  await end()
  await until(() => service.control.requests({ path }).length > asked)
  service.control.settle()
  await until(() => service.control.requests({ path }).at(-1)?.status)
  await new Promise((resolve) => setTimeout(resolve, 100))
  expect(savedProgress()).toEqual(expected.map((progress_seconds) => ['701', { progress_seconds }]))
})

test('progress is saved once the reports have stopped, or when another sermon begins', async () => {
  jest.useFakeTimers({ doNotFake: [...clocksOfRequests] })
  await start('701')
  listen(40)
  jest.advanceTimersByTime(13_999)
  await start('702')
  listen(20)
  jest.advanceTimersByTime(14_000)
  await until(() => savedProgress().length === 2)
  expect(savedProgress()).toEqual([
    ['701', { progress_seconds: 40 }],
    ['702', { progress_seconds: 20 }],
  ])
})

test.each(['../../../giving/v2/donations?x=', '..', '', { toString: () => '701' }])(
  'the episode id %j leads nowhere else',
  async (id) => {
    await start(id)
    const paths = service.control.requests().map(({ path }) => path)
    expect(paths.filter((path) => !path.startsWith('/publishing/v2/episodes/'))).toEqual([])
    expect(players.flatMap(({ addresses }) => addresses)).toEqual([])
  },
)
