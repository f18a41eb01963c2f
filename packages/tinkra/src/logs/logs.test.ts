/*
 * Checks the log filter in three tables: which messages pass through a wrapped console, which
 * value a row keeps when its kind changes, and what state a stored record leaves behind. The first
 * table works on the shared `DevToolsLogManager` and sets its filters anew for each case; the last
 * makes a new `LogFilterStore` each time, so that the fields start from their defaults.
 */
import { hostWithStorage } from '../host_for_tests'
import { CustomConsole } from './custom_console'
import { type FilterKind, type FilterSet, filtersOf, type LogType, withKind } from './log_filters'
import { DevToolsLogManager, LogFilterStore } from './log_manager'

const KEY = 'devsettings.logs.filters'
const none = filtersOf([])
/**
 * One match in each list is enough: 'error' with "push lost" passes, while "saved" meets the type
 * list but neither keyword.
 */
const problems = { typeIs: ['error', 'warn'], contains: ['auth', 'push'] }

test.each<[Partial<FilterSet>, LogType, unknown[], boolean]>([
  [{}, 'log', ['anything'], true],
  [problems, 'error', ['push lost'], true],
  [problems, 'info', ['push sent'], false],
  [problems, 'error', ['saved'], false],
  [{ typeIs: [''] }, 'log', ['a'], false],
  [{ typeIsNot: ['info'] }, 'info', ['a'], false],
  [{ contains: ['^loaded all$'] }, 'log', ['loaded', { id: 1 }, 'all'], true],
  [{ doesNotContain: ['no.se'] }, 'log', ['some noise'], false],
  [{ contains: ['('] }, 'log', ['call(1)'], true],
  [{ contains: ['('] }, 'log', ['call'], false],
])('with %j, the %s %j passes: %s; with the filter off it does anyway', (filters, type, args, passes) => {
  // `setFilters` below also writes a record, so the host has to be there first.
  hostWithStorage()
  const wrapped = { log: jest.fn(), info: jest.fn(), warn: jest.fn(), error: jest.fn(), table: jest.fn() }
  const filtered = new CustomConsole(wrapped)
  DevToolsLogManager.setFilters({ ...none, ...filters })

  DevToolsLogManager.enable()
  filtered[type](...args)
  DevToolsLogManager.disable()
  filtered[type](...args)

  // The message is sent twice, so one that passes the filter arrives twice; one that is held back
  // arrives only from the call with the filter off.
  expect(wrapped[type].mock.calls).toEqual(passes ? [args, args] : [args])
  expect(filtered.table).toBe(wrapped.table)
})

test.each<[FilterKind, string, FilterKind, string]>([
  ['contains', 'warn', 'typeIs', 'warn'],
  ['contains', 'warning', 'typeIs', ''],
  ['contains', 'constructor', 'typeIs', ''],
  ['contains', 'auth', 'doesNotContain', 'auth'],
  ['typeIs', 'error', 'typeIsNot', 'error'],
  ['typeIs', 'error', 'contains', ''],
])('a row "%s" with "%s" that becomes "%s" holds "%s"', (type, value, kind, kept) => {
  expect(withKind({ type, value }, kind)).toEqual({ type: kind, value: kept })
})

test.each([
  [undefined, false, none],
  ['{"enabled":false,"filters":{"contains":["a"]}}', false, { ...none, contains: ['a'] }],
  ['{', true, none],
  ['null', true, none],
  ['{"filters":3}', true, none],
  ['{"enabled":false,"filters":{"typeIs":"log"}}', true, none],
])('the stored record %s starts the filter as enabled: %s', async (stored, enabled, filters) => {
  hostWithStorage(stored ? { [KEY]: stored } : {})
  const store = new LogFilterStore()
  // For an unusable record such as '{' this changes nothing, and `enabled` stays at its initial
  // true.
  await store.load()
  expect(store).toMatchObject({ enabled, filters })
})
