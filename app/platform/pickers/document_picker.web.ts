import { chooseFiles } from './browser_file_chooser'
import type { PickedDocument, PickerResult } from './picked_files'

/** Lets the person choose one file of any type. */
export async function pickDocument(): Promise<PickerResult<PickedDocument>> {
  const assets = (await chooseFiles()).map((file) => ({
    uri: URL.createObjectURL(file),
    name: file.name,
    mimeType: file.type || undefined,
    size: file.size,
  }))
  return { canceled: assets.length === 0, assets }
}
