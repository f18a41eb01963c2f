import { storage } from '@/platform/storage/storage'
import { LogManager } from '../monitoring/log_manager'

/**
 * What is stored as JSON under a key. A value that is damaged, or isn't what `isSound` expects, counts as absent.
 * Fails only when the storage itself does: the value may then still be there.
 */
export async function readStoredJson<Value = unknown>(
  key: string,
  isSound: (value: unknown) => boolean = () => true,
): Promise<Value | undefined> {
  const text = await storage.get(key)
  if (text === null) return undefined
  try {
    const value = JSON.parse(text)
    if (isSound(value)) return value
  } catch {
    // The log tells of this below, as of any value that isn't sound.
  }
  LogManager.warn('storage', 'A stored value is not readable', { key })
  return undefined
}
