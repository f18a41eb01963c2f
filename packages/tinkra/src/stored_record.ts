import { host } from './host'

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** `whenMissing` if nothing is stored; undefined if what is stored can't be read. */
export async function readRecord(key: string, whenMissing: object): Promise<unknown> {
  try {
    const text = await host().storage.get(key)
    return text === null ? whenMissing : JSON.parse(text)
  } catch {
    return undefined
  }
}

/** Nobody waits for it, and after a failure the settings still hold until the app ends. */
export function writeRecord(key: string, record: object) {
  host()
    .storage.set(key, JSON.stringify(record))
    .catch(() => {})
}
