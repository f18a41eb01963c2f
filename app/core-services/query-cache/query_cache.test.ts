import { focusManager } from '@tanstack/react-query'
import { getRequestPath, type Resource } from '../requests/json_api'
import { isPassingFailure } from '../requests/passing_failure'
import { statusOf } from '../requests/request_errors'
import { Request } from '../signed-requests/request'
import { drawHook } from '../testing/draw_hook'
import { serviceForTests } from '../testing/service_for_tests'
import { shortenPauses } from '../testing/shorten_pauses'
import { until } from '../testing/until'
import { changeHeldData, currentData, forget, heldData, readAgain, readKey } from './held_answers'
import { repeatMissedRereads } from './missed_rereads'
import { cache, forgetSessionReads } from './query_client'
import { usePages, useRead, useReadBehind, useReadsBehind } from './reads'

const me = '/people/v2/me'
const people = '/people/v2/directory_people'
const firstPeople = `${people}?per_page=30`

const service = serviceForTests('1001')
const open: { close: () => void }[] = []

beforeAll(() => shortenPauses(1000))
afterEach(async () => {
  for (const screen of open.splice(0)) screen.close()
  // A reader that goes after the clearing would start a timer of minutes.
  const entries = cache.getQueryCache().getAll()
  await until(() => entries.every((entry) => entry.getObserversCount() === 0))
  cache.clear()
})

function show<Value>(useIt: () => Value) {
  const screen = drawHook(useIt)
  open.push(screen)
  return screen
}

const received = (path: string) => service.control.requests({ path })
const nameOf = (answer: { data?: { attributes: { first_name: string } } | undefined } | undefined) =>
  answer?.data?.attributes.first_name

test('two screens share one read; other options make another one', async () => {
  const first = show(() => useReadBehind(me))
  const second = show(() => useReadBehind(me))
  await until(() => nameOf(first.value) && nameOf(second.value))
  expect(received(me)).toHaveLength(1)
  const third = show(() => useReadBehind({ path: me, options: { headers: { 'X-CVN-API-Version': '2018-08-01' } } }))
  await until(() => third.value?.data)
  expect(received(me)).toHaveLength(2)
})

const reads: ((path: string) => string | undefined)[] = [
  (path) => nameOf(useRead(path)),
  (path) => nameOf(useReadBehind(path)),
  (path) => nameOf({ data: useReadsBehind([path])[0] }),
  (path) => nameOf(useRead({ key: ['computed', path], function: () => Request.get(path) }).data),
]
/** One screen for each way to read, with entries of their own. */
const showAll = () => reads.map((useName, index) => show(() => useName(`${me}?screen=${index}`)))

test('after a failure the next opening asks again', async () => {
  service.control.disturb({ path: me, status: 404, times: 100 })
  const screens = showAll()
  await until(() => received(me).length >= screens.length && cache.isFetching() === 0)
  for (const screen of screens) await screen.close()
  service.control.settle()
  const next = showAll()
  await until(() => next.every(({ value }) => value === 'Ann'))
})

test.each([
  ['refused', 404, 'no access', 'nobody', 'no access'],
  ['in an outage', 500, undefined, 'nobody', 'nobody'],
])('a read that is %s goes to the error boundary, unless something stands in for it', async (_, status, ...names) => {
  service.control.disturb({ path: me, status, times: 100 })
  const person = (name: string) => ({ attributes: { first_name: name } })
  const plain = show(() => useRead(me))
  const behind = show(() => useReadBehind(me))
  const needed = show(() => useRead(me, { refused: person('no access') }))
  const optional = show(() => useRead(me, { failed: person('nobody') }))
  const both = show(() => useRead(me, { refused: person('no access'), failed: person('nobody') }))
  await until(() => plain.failures.length > 0 && behind.value?.failure && optional.value && both.value)
  await until(() => needed.value || needed.failures.length > 0)
  expect(plain.failures).toMatchObject([{ status }])
  expect(behind.value).toMatchObject({ data: undefined, isLoading: false, failure: { status } })
  expect([needed, optional, both].map(({ value }) => nameOf(value))).toEqual(names)
  expect(needed.failures).toHaveLength(names[0] ? 0 : 1)
})

test('a screen that needs an answer asks for it, although another one does without', async () => {
  service.control.disturb({ path: me, status: 500, times: 4 })
  const optional = show(() => useRead(me, { failed: null }))
  await until(() => optional.value?.failure)
  const screen = show(() => useRead(me))
  await until(() => screen.value && nameOf(optional.value) === 'Ann')
})

test('a list whose later page fails keeps its rows, and reads on when asked to', async () => {
  const list = show(() => usePages(firstPeople))
  await until(() => list.value)
  const rows = list.value?.records.length
  service.control.disturb({ path: people, status: 500, times: 4 })
  await list.value?.loadMore()
  await until(() => list.value?.isCutShort)
  expect(list.value?.records).toHaveLength(rows ?? 0)
  await list.value?.loadMore()
  await until(() => (list.value?.records.length ?? 0) > (rows ?? 0))
  expect(list.value?.isCutShort).toBe(false)
})

test('an answer that is no list has failed as a list', async () => {
  const list = show(() => usePages(me))
  await until(() => list.failures.length > 0)
  expect(isPassingFailure(list.failures[0])).toBe(true)
})

test('a record that is gone leaves the screen, too', async () => {
  const screen = show(() => useRead(me))
  await until(() => screen.value)
  service.control.disturb({ path: me, status: 404, times: 20 })
  await cache.invalidateQueries()
  await until(() => screen.failures.length > 0)
  expect(screen.failures).toMatchObject([{ status: 404 }])
})

test('a list grows page by page, in order and wherever its links lead', async () => {
  const params = { per_page: 30, order: 'last_name' }
  const list = show(() => usePages({ path: `http://elsewhere.example${people}`, params }))
  const whole = show(() => usePages({ path: people, params }, { isWhole: true }))
  await until(() => list.value && whole.value)
  while (list.value?.hasMore) {
    const shown = list.value
    await shown.loadMore()
    await until(() => list.value !== shown && !list.value?.isLoadingMore)
  }
  const names = list.value?.records.map(({ attributes }) => attributes.last_name) ?? []
  expect(names.length).toBeGreaterThan(60)
  expect(names).toEqual(names.toSorted())
  expect(list.value?.meta).toMatchObject({ total_count: names.length })
  expect(whole.value?.records).toHaveLength(names.length)
})

test('a long list is spared a glance at another app, misses nobody who has moved up, and begins at its top', async () => {
  const params = { order: 'last_name' }
  const open = () => show(() => usePages({ path: people, params: { ...params, per_page: 10 } }))
  const idsOf = (records: Resource[] = []) => records.map(({ id }) => id)
  const expected = async (count: number) => {
    const { data } = await Request.get(getRequestPath({ path: people, params: { ...params, per_page: 100 } }))
    return idsOf(data).slice(0, count)
  }
  const list = open()
  const scrollTo = async (count: number) => {
    while (list.value?.records.length !== count) {
      await list.value?.loadMore()
      await until(() => list.value && !list.value.isFetching)
    }
  }
  const clock = jest.spyOn(Date, 'now')
  cache.mount()
  const readsAfterLeavingFor = async (time: number) => {
    const before = received(people).length
    focusManager.setFocused(false)
    clock.mockReturnValue(Date.now() + time)
    focusManager.setFocused(true)
    // The cache hears of it a moment later.
    await new Promise((resolve) => setTimeout(resolve, 50))
    await until(() => cache.isFetching() === 0)
    return received(people).length - before
  }
  await until(() => list.value)
  await scrollTo(50)
  expect(await readsAfterLeavingFor(12_000)).toBe(0)
  const [, second] = idsOf(list.value?.records)
  service.control.change({ type: 'Person', id: String(second), attributes: { status: 'inactive' } })
  await scrollTo(60)
  expect(idsOf(list.value?.records)).toEqual(await expected(60))
  expect(await readsAfterLeavingFor(60_000)).toBe(6)

  const before = received(people).length
  await list.value?.pull()
  await until(() => list.value?.records.length === 10)
  await scrollTo(30)
  expect(received(people)).toHaveLength(before + 3)
  await list.close()
  clock.mockReturnValue(Date.now() + 60_000)
  const next = open()
  await until(() => next.value && cache.isFetching() === 0)
  expect(next.value?.records).toHaveLength(10)
  expect(received(people)).toHaveLength(before + 4)
  clock.mockRestore()
  cache.unmount()
})

test('entries are read again or forgotten by the beginning of their key', async () => {
  const events = show(() => useRead({ rootKey: 'groupEvents', path: me }))
  const other = show(() => useRead({ rootKey: 'directory', path: me }))
  const read = show(() => useRead(me))
  await until(() => events.value && other.value && read.value)
  const countAfter = async (work?: Promise<void>) => {
    await work
    return received(me).length
  }
  expect(await countAfter()).toBe(3)
  expect(await countAfter(readAgain(['groupEvents']))).toBe(4)
  expect(await countAfter(readAgain([me]))).toBe(5)
  expect(await countAfter(forget([me]))).toBe(6)
  expect(await countAfter(forget(['directory']))).toBe(7)
})

test.each([
  ['no connection', { cut: true }],
  ['an outage', { status: 500 }],
  ['a busy service', { status: 429 }],
])('what is shown stays when the next read meets %s', async (_, failure) => {
  const screens = showAll()
  await until(() => screens.every(({ value }) => value))
  service.control.disturb({ path: me, times: 100, ...failure })
  await cache.invalidateQueries()
  expect(received(me).length).toBeGreaterThan(2 * screens.length)
  expect(screens.map(({ value, failures }) => [value, failures])).toEqual(reads.map(() => ['Ann', []]))

  service.control.settle()
  service.control.change({ type: 'Person', id: '1001', attributes: { first_name: 'Anna' } })
  await cache.invalidateQueries()
  await until(() => screens.every(({ value }) => value === 'Anna'))
})

test('what is new is not told by a list that has changed since, is read again, or could not be', async () => {
  const read = show(() => useRead(me))
  await until(() => read.value)
  const isHeld = () => [heldData(readKey(me)), currentData(readKey(me))].map(Boolean)
  expect(isHeld()).toEqual([true, true])
  const reading = cache.refetchQueries({ queryKey: readKey(me) })
  expect(isHeld()).toEqual([true, false])
  await reading
  expect(isHeld()).toEqual([true, true])
  service.control.disturb({ path: me, status: 500, times: 100 })
  await readAgain(readKey(me))
  expect(isHeld()).toEqual([true, false])
})

test('a read that has failed is repeated by itself while its answer is shown, and only in front', async () => {
  const stop = repeatMissedRereads()
  const screens = showAll()
  const list = show(() => usePages(firstPeople))
  await until(() => list.value && screens.every(({ value }) => value))
  service.control.disturb({ path: people, status: 500, times: 4 })
  await list.value?.loadMore()
  service.control.disturb({ path: me, cut: true, times: 100 })
  await cache.invalidateQueries({ predicate: ({ queryKey }) => String(queryKey).includes(me) })
  globalThis.kirkwayTest?.setAppState('background')
  service.control.settle()
  service.control.change({ type: 'Person', id: '1001', attributes: { first_name: 'Anna' } })
  const readsBefore = received(me).length
  await new Promise((resolve) => setTimeout(resolve, 1500))
  expect(received(me)).toHaveLength(readsBefore)

  globalThis.kirkwayTest?.setAppState('active')
  await until(() => screens.every(({ value }) => value === 'Anna'))
  // It says so itself, and is read on by a press.
  expect(list.value?.isCutShort).toBe(true)
  stop()
})

test('what could not be read again is repeated also if a next page or a change has come meanwhile', async () => {
  const stop = repeatMissedRereads()
  const person = show(() => useRead(me))
  const list = show(() => usePages<Resource<{ first_name: string }>>(firstPeople))
  await until(() => person.value && list.value)
  const first = list.value?.records[0]
  service.control.disturb({ path: '*', status: 500, times: 100 })
  await Promise.all([me, firstPeople].map((path) => readAgain(readKey(path))))
  globalThis.kirkwayTest?.setAppState('background')
  service.control.settle()
  for (const id of ['1001', String(first?.id)]) {
    service.control.change({ type: 'Person', id, attributes: { first_name: 'Anna' } })
  }
  changeHeldData(readKey(me), (held) => ({ ...(held as object) }))
  await list.value?.loadMore()

  globalThis.kirkwayTest?.setAppState('active')
  await until(() => nameOf(person.value) === 'Anna' && list.value?.records[0]?.attributes.first_name === 'Anna')
  stop()
})

test('what failed at its first read comes by itself, unless the person was told and would be again', async () => {
  const stop = repeatMissedRereads()
  service.control.disturb({ path: me, status: 500, times: 100 })
  const onFailure = jest.fn()
  const options = { headers: { 'X-CVN-API-Version': '2018-08-01' } }
  const silent = show(() => useReadBehind(me))
  const told = show(() => useReadBehind({ path: me, options, onFailure }))
  await until(() => silent.value?.failure && told.value?.failure)
  service.control.settle()
  await until(() => nameOf(silent.value))
  expect(told.value?.failure).toBeDefined()
  expect(onFailure).toHaveBeenCalledTimes(1)
  stop()
})

test('what a screen has waited for in vain, and does without, comes by itself', async () => {
  const stop = repeatMissedRereads()
  service.control.disturb({ path: people, status: 500, times: 100 })
  const list = show(() => usePages(firstPeople, { failed: [] }))
  await until(() => list.value?.failure)
  service.control.settle()
  await until(() => list.value?.records.length)
  stop()
})

test('a logout forgets what was read, but not what the sign-in is reading meanwhile', async () => {
  cache.setQueryData(['global', 'former'], 'read before')
  const member = show(() => useReadBehind(me))
  await until(() => nameOf(member.value))
  const campus = Promise.withResolvers<string>()
  const signIn = show(() => useReadBehind({ key: ['global', 'campus'], function: () => campus.promise }))
  await until(() => signIn.value)

  forgetSessionReads()
  campus.resolve('Lincoln Park')
  await until(() => signIn.value?.data === 'Lincoln Park')
  expect(cache.getQueriesData({})).toEqual([[['global', 'campus'], { data: 'Lincoln Park' }]])
})

test('a failure is told once, never while an answer is held, and after a logout to nobody', async () => {
  const onFailure = jest.fn()
  const open = () => show(() => useReadBehind({ path: me, onFailure }))
  service.control.disturb({ path: me, status: 500, times: 100 })
  const screen = open()
  await until(() => screen.value?.failure)
  expect(onFailure).toHaveBeenCalledTimes(1)

  service.control.settle()
  await screen.value?.refetch()
  service.control.disturb({ path: me, status: 500, times: 100 })
  await screen.value?.refetch()
  expect(nameOf(screen.value)).toBe('Ann')

  service.control.settle()
  service.control.disturb({ path: me, status: 403, hold: true })
  const before = received(me).length
  const reading = screen.value?.refetch()
  await until(() => received(me).length > before)
  forgetSessionReads()
  service.control.settle()
  await reading
  expect(onFailure).toHaveBeenCalledTimes(1)
})

test('a refusal replaces an answer, an outage neither of them, and the next reader asks again', async () => {
  const read = async () => [nameOf(await Request.get(me))]
  const screen = show(() => useRead({ key: ['names'], function: read }, { refused: [] }))
  const readAgain = async (status?: number) => {
    service.control.settle()
    if (status) service.control.disturb({ path: me, status, times: 9 })
    await screen.value?.refetch()
  }
  await until(() => screen.value?.data)

  await readAgain(500)
  expect(screen.value?.data).toEqual(['Ann'])
  expect(screen.value?.failure).toBeUndefined()

  await readAgain(403)
  await until(() => statusOf(screen.value?.failure) === 403)
  expect(screen.value?.data).toEqual([])
  await readAgain(500)
  await readAgain()
  await until(() => screen.value?.data?.length === 1 && !screen.value.failure)

  await readAgain(404)
  await screen.close()
  service.control.settle()
  const next = show(() => useReadBehind({ key: ['names'], function: read }, { refetchOnMount: false }))
  await until(() => next.value?.data?.length === 1)
})

test('a failure is kept for a screen that still waits for its next read', async () => {
  const failing = jest.fn((): Promise<null> => Promise.reject(new Error('Refused')))
  const slow = () => new Promise<string>((resolve) => setTimeout(() => resolve('late'), 2000))
  const screen = show(() => {
    useRead({ key: ['first'], function: failing }, { failed: null, refetchOnMount: false })
    return useRead({ key: ['second'], function: slow })
  })
  await until(() => screen.value?.data)
  expect(failing).toHaveBeenCalledTimes(1)
})

test('answers that a slow screen draws late are not read again for that, but at its next opening', async () => {
  const pause = () => new Promise<string>((resolve) => setTimeout(() => resolve('over'), 1200))
  const counted = jest.fn(async () => 'early')
  const useScreen = () => {
    useRead(me)
    useRead({ path: me, params: { include: 'emails' } })
    usePages(firstPeople)
    usePages(people)
    useRead({ key: ['early'], function: counted })
    return useRead({ key: ['late'], function: pause })
  }
  const reads = () => [received(me).length, received(people).length, counted.mock.calls.length]
  const screen = show(useScreen)
  await until(() => screen.value?.data && cache.isFetching() === 0)
  expect(reads()).toEqual([2, 2, 1])

  await pause()
  const next = show(useScreen)
  await until(() => next.value?.data && cache.isFetching() === 0)
  expect(reads()).toEqual([4, 4, 2])
})
