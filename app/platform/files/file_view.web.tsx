import { useEffect, useState } from 'react'
import { keptBlob } from './browser_blobs'
import { BrowserPaper } from './browser_paper'
import type { FileViewProps } from './file_types'

/** A downloaded file that is no PDF, such as a table. A frame would download it once more, so it shows as text. */
export const FileView = ({ path }: FileViewProps) => <FileText key={path} path={path} />

function FileText({ path }: { path: string }) {
  const [text, setText] = useState('')
  useEffect(() => {
    const { blob, name } = keptBlob(path) ?? {}
    if (blob && /^text\/|csv|json/.test(blob.type)) blob.text().then(setText)
    else setText(`${name}\n\nThis browser can’t show this file. Share it to save a copy.`)
  }, [path])
  return <BrowserPaper>{text}</BrowserPaper>
}
