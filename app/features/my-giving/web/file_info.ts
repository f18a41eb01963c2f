import { httpFetch } from '@/platform/network/http'

export interface FileInfo {
  fileName: string
  /** As it was sent, with its parameters. */
  mimeType: string
}

const namePattern = /filename\*?=["']?(?:UTF-\d+'')?([^"';]+)/i

/** Throws for a name that can't be decoded. */
export function fileInfoOf(headers: Headers): FileInfo {
  const [, name = 'export'] = namePattern.exec(headers.get('content-disposition') ?? '') ?? []
  return { fileName: decodeURIComponent(name), mimeType: headers.get('content-type') || 'application/pdf' }
}

export async function fetchFileInfo(url: string): Promise<FileInfo> {
  // Android would try to unpack the missing body of a packed answer.
  const headers = { 'Accept-Encoding': 'identity' }
  // A signed address sets a cookie and sends on to the file, which asks for it.
  const response = await httpFetch(url, { method: 'HEAD', credentials: 'include', headers })
  if (!response.ok) throw new Error(`Failed to fetch headers with status ${response.status}`)
  return fileInfoOf(response.headers)
}

export const isPdf = ({ mimeType }: FileInfo) => mimeType.includes('pdf')

export const shareTypeOf = (mimeType: string) => mimeType.split(';')[0]?.trim() || 'text/plain'
