import { File, Paths } from 'expo-file-system'
import {
  cacheDirectory,
  deleteAsync,
  downloadAsync,
  FileSystemSessionType,
  writeAsStringAsync,
} from 'expo-file-system/legacy'
import { oneFileName } from './file_names'
import { downloadRefused } from './file_types'

const placeOf = (fileName: string) => `${cacheDirectory}${encodeURIComponent(oneFileName(fileName))}`

/** Saves a file in the cache folder, and tells its local address. Fails at any status but 200. */
export async function downloadFile(address: string, fileName: string): Promise<{ uri: string }> {
  // Only the library's older interface tells the status.
  const { uri, status } = await downloadAsync(address, placeOf(fileName), {
    // An iPhone would wait for days until there is a network.
    sessionType: FileSystemSessionType.FOREGROUND,
  })
  if (status === 200) return { uri }
  await deleteAsync(uri, { idempotent: true })
  throw downloadRefused(status)
}

/** Saves the content of a data URL in base64 in the cache folder, and tells its local address. */
export async function saveDataUrl(dataUrl: string, fileName: string): Promise<{ uri: string }> {
  const uri = placeOf(fileName)
  await writeAsStringAsync(uri, dataUrl.slice(dataUrl.indexOf(',') + 1), { encoding: 'base64' })
  return { uri }
}

/** Of a picked file the app's own copy, which may have gone already. Any other kind of address is the person's. */
export async function deleteFile(uri: string): Promise<void> {
  if (uri.startsWith('file:')) await deleteAsync(uri, { idempotent: true }).catch(() => {})
}

/** Those of the pickers, and Android's of React Native's own pictures, such as the chat's. */
const personalFolders = ['DocumentPicker', 'ImagePicker', 'ImageManipulator', 'image_cache']

/** Deletes these files, the documents that the PDF view has kept beside them, what was picked, and pictures. */
export async function emptyCacheFolder(): Promise<void> {
  const entries = Paths.cache.list()
  const personal = entries.filter((entry) => entry instanceof File || personalFolders.includes(entry.name))
  // One that can't go keeps no other.
  await Promise.allSettled(personal.map(async (entry) => entry.delete()))
}
