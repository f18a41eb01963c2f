import { announce } from '@/platform/device/announce'
import { Alert } from '@/platform/windows/alert'
import { LateAnswerError } from '../app-state/late_answers'
import { runLogout } from '../app-state/session_control'
import { drawHook } from '../testing/draw_hook'
import { endTimers } from '../testing/end_timers'
import { until } from '../testing/until'
import { cache, forgetSessionReads } from './query_client'
import { tellFailure, useWrite, type Write } from './writes'

jest.mock('@/platform/device/announce', () => ({ announce: jest.fn() }))

const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
const pause = () => new Promise((resolve) => setTimeout(resolve, 20))
const lost = () => new TypeError('Network request failed')

beforeEach(() => {
  cache.clear()
  alert.mockClear()
  jest.mocked(announce).mockClear()
})
afterAll(endTimers)

interface Service {
  /** The request never arrives. */
  isGone?: boolean
  losesAnswers?: boolean
  losesReads?: boolean
  /** Each answer comes when it is called. */
  answers?: (() => void)[]
}

/** Notes on a service whose answers, and whose reads, can get lost. */
async function notesOn(service: Service) {
  const notes: { text: string }[] = []
  const thenRead = jest.fn()
  const write: Write<string, { text: string }> = {
    name: 'note',
    async send(text, made) {
      if (service.isGone) throw lost()
      const note = made ?? { text }
      if (made) made.text = text
      else notes.push(note)
      await (service.answers && new Promise<void>((resolve) => service.answers?.push(resolve)))
      if (service.losesAnswers) throw lost()
      return note
    },
    ifLost: (text) => async () => {
      if (service.losesReads) throw lost()
      return notes.find((note) => note.text === text)
    },
    failure: 'Not saved',
    thenRead,
  }
  const onDone = jest.fn()
  const openForm = () => drawHook(() => useWrite(write, onDone))
  const form = openForm()
  await until(() => form.value)
  return { notes, form, openForm, onDone, thenRead }
}

test('what was made counts, although its answer was lost', async () => {
  const { notes, form, onDone } = await notesOn({ losesAnswers: true })
  form.value?.send('Bring salt')
  form.value?.send('Bring salt')
  await until(() => onDone.mock.calls.length > 0)
  form.value?.send('Bring salt')
  expect(notes).toEqual([{ text: 'Bring salt' }])
  expect(alert).not.toHaveBeenCalled()
})

test('who sees nothing of it hears how a write has ended, but no success of one that has failed', async () => {
  const service: Service = { isGone: true }
  const { form, onDone } = await notesOn(service)
  form.value?.send('Bring salt')
  await until(() => alert.mock.calls.length > 0 && !form.value?.isSending)
  expect(announce).not.toHaveBeenCalled()
  service.isGone = false
  form.value?.send('Bring salt')
  await until(() => onDone.mock.calls.length > 0)
  expect(jest.mocked(announce).mock.calls).toEqual([['Done']])
})

test('what never arrived has failed, and is made by the next try', async () => {
  const service: Service = { isGone: true }
  const { notes, form, onDone } = await notesOn(service)
  form.value?.send('Bring salt')
  await until(() => alert.mock.calls.length > 0 && !form.value?.isSending)
  expect(alert).toHaveBeenCalledWith('Oops!', 'Not saved', expect.anything())
  service.isGone = false
  form.value?.send('Bring salt')
  await until(() => onDone.mock.calls.length > 0)
  expect(notes).toEqual([{ text: 'Bring salt' }])
})

test('while nobody can know, the next try changes what the first has made', async () => {
  const service = { losesAnswers: true, losesReads: true }
  const { notes, form, onDone } = await notesOn(service)
  form.value?.send('Bring salt')
  await until(() => alert.mock.calls.length > 0 && !form.value?.isSending)
  expect(alert).toHaveBeenCalledWith('Oops!', expect.stringContaining('nothing is done twice'), expect.anything())
  Object.assign(service, { losesAnswers: false, losesReads: false })
  form.value?.send('Bring sugar')
  await until(() => onDone.mock.calls.length > 0)
  expect(notes).toEqual([{ text: 'Bring sugar' }])
  await until(() => !form.value?.isSending)
  form.value?.send('Bring chairs')
  await until(() => onDone.mock.calls.length > 1)
  expect(notes).toEqual([{ text: 'Bring sugar' }, { text: 'Bring chairs' }])
})

test('a form that is opened again knows what the last one has tried, unless something else is sent', async () => {
  const service = { losesAnswers: true, losesReads: true }
  const { notes, form, openForm, onDone } = await notesOn(service)
  form.value?.send('Bring salt')
  await until(() => alert.mock.calls.length > 0 && !form.value?.isSending)
  await form.close()
  Object.assign(service, { losesAnswers: false, losesReads: false })
  for (const [index, text] of ['Bring chairs', 'Bring salt'].entries()) {
    const next = openForm()
    await until(() => next.value)
    next.value?.send(text)
    await until(() => onDone.mock.calls.length > index)
  }
  expect(notes).toEqual([{ text: 'Bring salt' }, { text: 'Bring chairs' }])
})

test('what was begun on one screen is not begun again on another, and its end is read also when both have gone', async () => {
  const answers: (() => void)[] = []
  const { notes, form, openForm, onDone, thenRead } = await notesOn({ answers })
  const other = openForm()
  form.value?.send('Bring salt')
  await until(() => other.value?.isSending && answers.length > 0)
  other.value?.send('Bring salt')
  await form.close()
  await other.close()
  answers[0]?.()
  await until(() => thenRead.mock.calls.length > 0)
  expect(notes).toEqual([{ text: 'Bring salt' }])
  expect(onDone).not.toHaveBeenCalled()
})

test('an answer that comes after the logout is told to nobody', async () => {
  const thenRead = jest.fn()
  const onDone = jest.fn()
  const answers: (() => void)[] = []
  const send = () => new Promise<void>((resolve) => answers.push(resolve))
  const form = drawHook(() => useWrite<void>({ name: 'accept', send, ifLost: 'sendAgain', thenRead }, onDone))
  await until(() => form.value)
  form.value?.send()
  await until(() => answers.length > 0)
  await runLogout(async () => forgetSessionReads())
  answers[0]?.()
  await until(() => !form.value?.isSending)
  await pause()
  for (const tell of [thenRead, onDone, alert]) expect(tell).not.toHaveBeenCalled()
})

test('who stops waiting has the form back at once, on whichever screen, and makes no second one', async () => {
  const answers: (() => void)[] = []
  const service: Service = { answers, losesReads: true }
  const { notes, form, openForm, onDone } = await notesOn(service)
  const other = openForm()
  form.value?.send('Bring salt')
  await until(() => other.value?.isSending && answers.length > 0)
  // The phone may have lain in a pocket meanwhile.
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 2 * 3_600_000)
  other.value?.stopWaiting()
  clock.mockRestore()
  await until(() => alert.mock.calls.length > 0 && !form.value?.isSending)
  expect(alert).toHaveBeenCalledWith('Oops!', expect.stringContaining('nothing is done twice'), expect.anything())

  Object.assign(service, { losesReads: false, answers: undefined })
  form.value?.send('Bring chairs')
  await until(() => onDone.mock.calls.length > 0)
  answers[0]?.()
  await pause()
  expect(notes).toEqual([{ text: 'Bring chairs' }])
  expect(alert).toHaveBeenCalledTimes(1)
  expect(onDone).toHaveBeenCalledTimes(1)
})

test('who stops waiting for the reading after it has all done, and the next form is held again', async () => {
  const answers: (() => void)[] = []
  const service: Service = {}
  const { notes, form, onDone, thenRead } = await notesOn(service)
  let endReading = () => {}
  thenRead.mockReturnValueOnce(new Promise<void>((resolve) => (endReading = resolve)))
  form.value?.send('Bring salt')
  await until(() => thenRead.mock.calls.length > 0)
  form.value?.stopWaiting()
  await until(() => onDone.mock.calls.length > 0)
  endReading()
  await until(() => !form.value?.isSending)

  service.answers = answers
  form.value?.send('Bring chairs')
  await until(() => form.value?.isSending && answers.length > 0)
  form.value?.send('Bring chairs')
  answers[0]?.()
  await until(() => onDone.mock.calls.length > 1)
  await pause()
  // While the form closes, the way out still shows.
  form.value?.stopWaiting()
  expect(notes).toEqual([{ text: 'Bring salt' }, { text: 'Bring chairs' }])
  expect(onDone).toHaveBeenCalledTimes(2)
  expect(alert).not.toHaveBeenCalled()
})

test('a harmless write is sent again by itself; one that nobody can look up says so', async () => {
  const send = jest.fn().mockRejectedValueOnce(lost()).mockResolvedValue('done')
  const onDone = jest.fn()
  const accept = drawHook(() => useWrite<void>({ name: 'accept', send, ifLost: 'sendAgain' }, onDone))
  const say = 'Your mail may have been sent.'
  const mail = drawHook(() => useWrite<void>({ name: 'mail', send: () => Promise.reject(lost()), ifLost: { say } }))
  await until(() => accept.value && mail.value)
  accept.value?.send()
  mail.value?.send()
  await until(() => onDone.mock.calls.length > 0)
  expect(send).toHaveBeenCalledTimes(2)
  expect(alert.mock.calls).toEqual([['Oops!', say, expect.anything()]])

  const photo = { name: 'photo', send: () => Promise.reject(new Error()), ifLost: 'sendAgain' as const }
  const told = jest.fn()
  const upload = drawHook(() => useWrite<void>({ ...photo, failure: () => undefined, thenRead: told }))
  await until(() => upload.value)
  upload.value?.send()
  await until(() => told.mock.calls.length > 0)
  expect(alert).toHaveBeenCalledTimes(1)
})

test('nobody is told of a write whose session has ended', async () => {
  const failure = jest.fn()
  await tellFailure({ ifLost: 'sendAgain', failure }, new LateAnswerError())
  expect(failure).not.toHaveBeenCalled()
})
