import { shareAsync } from 'expo-sharing'
import { inSystemWindow } from '../windows/window_order'
import { fileAddress } from './file_names'
import type { SharedFile } from './file_types'

/** Opens the system's share sheet with a local file. Leaving the sheet is no failure. */
export const shareFile = ({ path, mimeType, fileName }: SharedFile): Promise<void> =>
  inSystemWindow(() => shareAsync(fileAddress(path), { mimeType, ...(fileName && { dialogTitle: fileName }) }))
