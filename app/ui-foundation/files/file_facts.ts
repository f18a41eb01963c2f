export { getExtension } from '@/platform/files/file_names'

const units = ['B', 'KB', 'MB', 'GB', 'TB', 'PB', 'EB', 'ZB', 'YB']

/** A file's size as people read it: "1.5 KB", "50 MB". */
export function formatBytes(bytes: number | undefined, decimals = 1): string {
  if (!bytes || bytes < 1 || !Number.isFinite(bytes)) return '0 B'
  const unit = Math.min(Math.floor(Math.log2(bytes) / 10), units.length - 1)
  return `${Number((bytes / 1024 ** unit).toFixed(Math.max(decimals, 0)))} ${units[unit]}`
}
