import { act, render, screen } from '@testing-library/react-native'
import { createRef } from 'react'
import { soundAlone } from './one_voice'
import { Video, type VideoHandle } from './video'

type Listener = (change: { isPlaying: boolean }) => void
const mockPlayer = {
  bufferOptions: {},
  currentTime: 0,
  play() {},
  pause() {},
  tellPlaying: (() => {}) as Listener,
  addListener(_name: 'playingChange', listener: Listener) {
    mockPlayer.tellPlaying = listener
    return { remove() {} }
  },
}
jest.mock('expo-video', () => ({
  VideoView: 'VideoView',
  useVideoPlayer(_uri: string, setUp: (player: object) => void) {
    setUp(mockPlayer)
    return mockPlayer
  },
}))

test('a film loads far ahead, into memory that many share, only while it fills the screen', async () => {
  const film = createRef<VideoHandle>()
  await render(<Video ref={film} uri="film.mp4" controls={false} onFullscreenChange={() => {}} />)
  const ahead = () => mockPlayer.bufferOptions
  expect(ahead()).toEqual({ preferredForwardBufferDuration: 2 })
  film.current?.play()
  expect(ahead()).toEqual({})
  mockPlayer.currentTime = 5
  const [view] = screen.container.queryAll(({ type }) => type === 'VideoView')
  await act(() => view?.props['onFullscreenExit']())
  expect(ahead()).toEqual({ preferredForwardBufferDuration: 2 })
  expect(mockPlayer.currentTime).toBe(0)
})

test('a film gives way to the next sound, also when it has gone with its screen', async () => {
  const film = createRef<VideoHandle>()
  await render(<Video ref={film} uri="film.mp4" controls={false} onFullscreenChange={() => {}} />)
  const pause = jest.spyOn(mockPlayer, 'pause').mockImplementation(() => {
    throw new Error('Its native object is gone')
  })
  film.current?.play()
  pause.mockClear()
  soundAlone(() => {})
  expect(pause).toHaveBeenCalledTimes(1)
})

test('a film that the phone’s own controls begin again silences the sermon that the headphones have begun meanwhile', async () => {
  const film = createRef<VideoHandle>()
  await render(<Video ref={film} uri="film.mp4" controls onFullscreenChange={() => {}} />)
  film.current?.play()
  const pauseSermon = jest.fn()
  soundAlone(pauseSermon)
  mockPlayer.tellPlaying({ isPlaying: false })
  expect(pauseSermon).not.toHaveBeenCalled()
  mockPlayer.tellPlaying({ isPlaying: true })
  expect(pauseSermon).toHaveBeenCalledTimes(1)
})
