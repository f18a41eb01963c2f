/*
 * Wraps another console so that its four log methods are reached only if `DevToolsLogManager` lets
 * the message pass. The filter is asked at each call, so a changed setting takes effect at once on
 * an existing instance.
 */
import { isLogType, type LogType } from './log_filters'
import { DevToolsLogManager } from './log_manager'

type Write = (...args: unknown[]) => void
type WrappedConsole = Partial<Record<LogType, Write>>

const filtered =
  (wrapped: WrappedConsole, type: LogType): Write =>
  (...args) => {
    if (DevToolsLogManager.logAllowed(type, args)) wrapped[type]?.(...args)
  }

/** A console that asks the log filter before each message. The app mounts none. */
export class CustomConsole {
  [member: string]: unknown
  log: Write
  warn: Write
  error: Write
  info: Write

  constructor(wrapped: WrappedConsole) {
    for (const member in wrapped) {
      // Other members, inherited enumerable ones included, are taken over as they are.
      if (!isLogType(member)) this[member] = Reflect.get(wrapped, member)
    }
    this.log = filtered(wrapped, 'log')
    this.warn = filtered(wrapped, 'warn')
    this.error = filtered(wrapped, 'error')
    this.info = filtered(wrapped, 'info')
  }
}
