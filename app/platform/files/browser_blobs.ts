// What a browser has for a cache folder: blobs, which last as long as the page.
import { httpFetch } from '../network/http'
import { oneFileName } from './file_names'
import { downloadRefused } from './file_types'

const kept = new Map<string, { blob: Blob; name: string }>()

export async function fetchBlob(address: string, signal: AbortSignal | null = null): Promise<Blob> {
  // A signed address sets a cookie and sends on to the file, which asks for it.
  const response = await httpFetch(address, { credentials: 'include', signal })
  if (response.status !== 200) throw downloadRefused(response.status)
  return response.blob()
}

/** Answers the blob's address. */
export function keepBlob(blob: Blob, fileName: string): string {
  const path = URL.createObjectURL(blob)
  kept.set(path, { blob, name: oneFileName(fileName) })
  return path
}

export const keptBlob = (path: string) => kept.get(path)

export function dropBlob(path: string): void {
  kept.delete(path)
  URL.revokeObjectURL(path)
}

export function dropAllBlobs(): void {
  for (const path of [...kept.keys()]) dropBlob(path)
}
