import { offerToTests } from '../testing/test_object'
import { keptBlob } from './browser_blobs'
import { oneFileName } from './file_names'
import type { SharedFile } from './file_types'

/** Few browsers can share a file: here it goes to the person's downloads. */
export async function shareFile({ path, mimeType, fileName }: SharedFile): Promise<void> {
  const file = keptBlob(path)
  if (!file) throw new Error('There is no such file to share.')
  const name = fileName ? oneFileName(fileName) : file.name
  Object.assign(document.createElement('a'), { href: path, download: name }).click()
  offerToTests({ sharedFiles: [...(globalThis.kirkwayTest?.sharedFiles ?? []), { fileName: name, mimeType }] })
}
