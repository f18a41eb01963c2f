import { dropAllBlobs, dropBlob, fetchBlob, keepBlob } from './browser_blobs'

/** Saves a file in the cache folder, and tells its local address. Fails at any status but 200. */
export const downloadFile = async (address: string, fileName: string): Promise<{ uri: string }> => ({
  uri: keepBlob(await fetchBlob(address), fileName),
})

/** Saves the content of a data URL in base64 in the cache folder, and tells its local address. */
export const saveDataUrl = downloadFile

export const deleteFile = async (uri: string): Promise<void> => dropBlob(uri)

export const emptyCacheFolder = async (): Promise<void> => dropAllBlobs()
