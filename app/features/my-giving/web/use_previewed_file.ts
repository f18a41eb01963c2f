import { useEffect, useState } from 'react'
import { downloadFile } from '@/platform/files/cache_folder'
import { type FileInfo, fetchFileInfo, isPdf } from './file_info'

/** Asks what lies at the address, and downloads it unless it is a PDF: its view does that, and tells `setLocalPath`. */
export function usePreviewedFile(url: string) {
  const [info, setInfo] = useState<FileInfo>()
  const [localPath, setLocalPath] = useState<string>()
  const [failure, setFailure] = useState<string>()

  useEffect(() => {
    let isWanted = true
    async function load() {
      const found = await fetchFileInfo(url).catch(() => undefined)
      if (!isWanted) return
      if (!found) return setFailure('Failed to load file. Please try again.')
      setInfo(found)
      if (isPdf(found)) return
      const saved = await downloadFile(url, found.fileName).catch(() => undefined)
      if (!isWanted) return
      if (saved) setLocalPath(saved.uri)
      else setFailure('Failed to download file. Please try again.')
    }
    load()
    return () => {
      isWanted = false
    }
  }, [url])
  return { info, localPath, setLocalPath, failure }
}
