import { downloadFile, saveDataUrl } from '@/platform/files/cache_folder'
import { getExtension } from '@/platform/files/file_names'
import { appendFile } from '@/platform/network/http'
import { upload } from '@/platform/network/upload'
import { inSession } from '../app-state/late_answers'
import { Request } from './request'
import { uriForEnvironment } from './upload_address'

interface UploadSource {
  /** A local file, a file on the web, or a data URL. */
  uri: string
  /** Tells the extension where the address has none, as in a browser. */
  name?: string | undefined
}

/** Without `data[0].id` the upload has failed. */
interface UploadAnswer {
  data?: Array<{ id?: string }>
}

type OnProgress = (share: number) => void

/** Sends a file to the upload service, and resolves to its answer, whatever the status. */
export async function uploadFile(source: UploadSource, onProgress?: OnProgress | null): Promise<UploadAnswer> {
  const address = uriForEnvironment()
  const extension = extensionOf(source)
  const name = `${Date.now()}.${extension}`
  const body = new FormData()
  // The service wants the extension in the type, not the file's real media type.
  await appendFile(body, 'image', { uri: await localCopy(source.uri, name), name, type: `application/${extension}` })
  // No "Content-Type": only the system knows how it marks the parts of a form.
  const headers = { ...(await Request.headers()), Accept: '*/*' }
  const options = { headers, body, ...(onProgress && { onProgress: paced(onProgress) }) }
  const response = await inSession(() => upload(address, options))
  return response.json()
}

/** Stores a file of the web in the cache folder, and resolves to its local address. */
export const downloadUrl = async (address: string): Promise<string> =>
  (await downloadFile(address, `Download.${Date.now()}.${fileNameOf(address)}`)).uri

async function localCopy(uri: string, name: string): Promise<string> {
  if (uri.startsWith('http')) return downloadUrl(uri)
  // Android's own way with a data URL takes only pictures, and makes a PNG of each.
  return uri.startsWith('data:') ? (await saveDataUrl(uri, name)).uri : uri
}

const fileNameOf = (address: string) =>
  address
    .replace(/[?#].*/, '')
    .split('/')
    .at(-1) ?? ''

export function extensionOf({ uri, name = '' }: UploadSource): string {
  if (uri.startsWith('data:')) return /^data:[^/;,]*\/([^;,]*)/.exec(uri)?.[1] ?? ''
  return getExtension(fileNameOf(uri)) ?? getExtension(name) ?? ''
}

const PROGRESS_PAUSE = 10

function paced(onProgress: OnProgress): OnProgress {
  let toldAt = 0
  return (share) => {
    if (Date.now() - toldAt < PROGRESS_PAUSE) return
    toldAt = Date.now()
    onProgress(share)
  }
}
