import { getDocumentAsync } from 'expo-document-picker'
import { inSystemWindow } from '../windows/window_order'
import type { PickedDocument, PickerResult } from './picked_files'

/** Lets the person choose one file of any type. */
export async function pickDocument(): Promise<PickerResult<PickedDocument>> {
  // Without a copy of its own the app may not be able to read the file later.
  const { canceled, assets } = await inSystemWindow(() => getDocumentAsync({ copyToCacheDirectory: true }))
  return { canceled, assets: (assets ?? []).map(({ uri, name, mimeType, size }) => ({ uri, name, mimeType, size })) }
}
