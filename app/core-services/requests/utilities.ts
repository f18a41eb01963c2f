import { operatingSystem } from '@/platform/device/operating_system'
import { webSiteOrigin } from '../app-state/settings'
import { LogManager } from '../monitoring/log_manager'
import { AbortError } from './request_errors'

export { getRandomInt } from 'brindo/host'

interface RetryOptions {
  /** Further tries after the first. */
  retries?: number
  /** Milliseconds before each further try. */
  delay?: number
  /** Stops the retries by failing. */
  errorHandler?: (error: unknown) => unknown
  signal?: AbortSignal | undefined
}

function wait(delay: number, signal: AbortSignal | undefined, abortMessage: string): Promise<void> {
  return new Promise((resolve, reject) => {
    if (signal?.aborted) return reject(new AbortError(abortMessage))
    const abort = () => {
      clearTimeout(timer)
      reject(new AbortError(abortMessage))
    }
    const timer = setTimeout(() => {
      signal?.removeEventListener('abort', abort)
      resolve()
    }, delay)
    signal?.addEventListener('abort', abort, { once: true })
  })
}

/** Tries again after a fixed delay. Signed requests have their own retry, which knows about tokens. */
export async function retry<Result>(work: () => Promise<Result>, options: RetryOptions = {}): Promise<Result> {
  const { retries = 5, delay = 0, errorHandler = () => {}, signal } = options
  const name = work.name || 'anonymous'
  for (let left = retries; ; left -= 1) {
    if (signal?.aborted) throw new AbortError(`${name} operation aborted under retry`)
    try {
      return await work()
    } catch (error) {
      LogManager.info('retry', `Attempt failed: ${left} ${left === 1 ? 'retry' : 'retries'} left`, { error })
      if (left <= 0) throw error
      try {
        await errorHandler(error)
      } catch (handlerError) {
        const functionName = work.name || 'anonymous function'
        const message = `Error handler for ${functionName} threw error, ending retries`
        LogManager.warn('RetryUtil', message, { handlerError, functionName })
        throw handlerError
      }
      await wait(delay, signal, `${name} operation aborted during retry delay`)
    }
  }
}

/** The runner starts a work only when none of its works is pending; else callers share the pending one. */
export function createSingletonPromise<Result>(): (work: () => Promise<Result>) => Promise<Result> {
  let pending: Promise<Result> | undefined
  return (work) => {
    pending ??= work().finally(() => {
      pending = undefined
    })
    return pending
  }
}

export function getSearchParams(address: string): Record<string, string> {
  let readable = address
  try {
    readable = decodeURIComponent(address)
  } catch {
    // A stray percent sign: the address is read as it stands.
  }
  const pairs = readable.matchAll(/[?&]([^=&#?]+)=([^&#]*)/g)
  return Object.fromEntries(Array.from(pairs, ([, name, value]) => [name, value]))
}

/** Whether an address has another host than `base`, which is an address or a path on `fallbackOrigin`. */
export function isExternalURL(address: string, base: string, fallbackOrigin: string = webSiteOrigin()): boolean {
  if (!address.startsWith('http') && !address.startsWith('//')) return false
  try {
    const { host } = new URL(address.startsWith('//') ? `https:${address}` : address)
    return host !== new URL(base.startsWith('/') ? fallbackOrigin : base).host
  } catch {
    return false
  }
}

/** Pictures are cached by this part of their address, as the rest of it changes. */
export function extractKeyFromImageUrl(url: unknown): string {
  if (!url || typeof url !== 'string') {
    LogManager.warn('Key Extractor', 'Invalid URL provided for key extraction', { url })
    return ''
  }
  try {
    return decodeURIComponent(/[?&]key=([^&]*)/.exec(url)?.[1] ?? '')
  } catch (error) {
    LogManager.warn('Key Extractor', 'Failed to extract key parameter, proceeding without cacheKey', { error })
    return ''
  }
}

export const capitalizeFirstLetter = (text: string) => text.charAt(0).toUpperCase() + text.slice(1).toLowerCase()

export const toTitleCase = (text: string) => text.replace(/\w\S*/g, capitalizeFirstLetter)

export const isAndroid = () => operatingSystem === 'android'
export const isIOS = () => operatingSystem === 'ios'
export const isSimulator = async () => false
