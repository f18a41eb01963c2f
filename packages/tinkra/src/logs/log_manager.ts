/*
 * Decides for each console message whether it passes, and keeps the settings for that in storage
 * under one key. `DevToolsLogManager` is the instance that the console wrapper and the settings
 * section share: `load` fills it, `setFilters` changes and stores it, and `logAllowed` reads it.
 */
import { readRecord, writeRecord } from '../stored_record'
import { type FilterSet, filtersOf, type LogType, logFilterSettingsOf, messageMatches } from './log_filters'

const STORAGE_KEY = 'devsettings.logs.filters'

/** Which console messages may pass. Until its settings are read, all do. */
export class LogFilterStore {
  enabled = true
  filters = filtersOf([])

  async load() {
    // Without a stored record the filter goes off; a record of the wrong shape leaves the fields
    // as they were.
    const stored = logFilterSettingsOf(await readRecord(STORAGE_KEY, { enabled: false, filters: {} }))
    if (stored) Object.assign(this, stored)
  }

  /** Does nothing: the console is left as it is. */
  init() {}

  enable() {
    // Changes memory only: the flag reaches storage with the next `saveFilters`.
    this.enabled = true
  }

  disable() {
    this.enabled = false
  }

  setFilters(filters: FilterSet) {
    this.filters = filters
    this.saveFilters()
  }

  saveFilters() {
    writeRecord(STORAGE_KEY, { enabled: this.enabled, filters: this.filters })
  }

  logAllowed(type: LogType, args: unknown[]) {
    if (!this.enabled) return true
    return (
      this.typeIsIncluded(type) &&
      !this.typeIsIgnored(type) &&
      this.messageIsIncluded(args) &&
      !this.messageIsExcluded(args)
    )
  }

  typeIsIncluded(type: LogType) {
    // An empty list sets no condition. With ['error', 'warn'], an 'info' is held back.
    return this.filters.typeIs.length === 0 || this.filters.typeIs.includes(type)
  }

  typeIsIgnored(type: LogType) {
    return this.filters.typeIsNot.includes(type)
  }

  messageIsIncluded(args: unknown[]) {
    return this.filters.contains.length === 0 || messageMatches(this.filters.contains, args)
  }

  messageIsExcluded(args: unknown[]) {
    return messageMatches(this.filters.doesNotContain, args)
  }
}

export const DevToolsLogManager = new LogFilterStore()

/** Does nothing, like `init`. */
export function useLogManager() {}
