import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { dropBlob, fetchBlob, keepBlob } from './browser_blobs'
import { BrowserPaper } from './browser_paper'
import type { PdfViewProps } from './file_types'

/** A PDF from the web, which fills the room that it is given. */
export const PdfView = (props: PdfViewProps) => <PdfFrame key={props.address} {...props} />

function PdfFrame({ address, fileName, renderLoading, onLoad, onError, style }: PdfViewProps) {
  const [path, setPath] = useState<string>()
  const [hasFailed, setHasFailed] = useState(false)

  const show = useEffectEvent((pdf: Blob) => {
    const path = keepBlob(pdf, fileName)
    setPath(path)
    onLoad?.(path)
  })
  const fail = useEffectEvent(() => {
    setHasFailed(true)
    onError?.()
  })
  useEffect(() => {
    const loading = new AbortController()
    fetchPdf(address, loading.signal).then(
      (pdf) => loading.signal.aborted || show(pdf),
      () => loading.signal.aborted || fail(),
    )
    return () => loading.abort()
  }, [address])
  useEffect(() => (path ? () => dropBlob(path) : undefined), [path])

  return (
    <View style={[styles.view, style]}>
      {path ? <Pages path={path} fileName={fileName} /> : !hasFailed && renderLoading()}
    </View>
  )
}

// A browser without a viewer would download whatever stands in the frame.
const Pages = ({ path, fileName }: { path: string; fileName: string }) =>
  navigator.pdfViewerEnabled ? (
    <iframe title={fileName} src={path} style={{ height: '100%', width: '100%', border: 0 }} />
  ) : (
    <BrowserPaper>{`${fileName}\n\nThis browser can’t show a PDF. Share it to save a copy.`}</BrowserPaper>
  )

async function fetchPdf(address: string, signal: AbortSignal): Promise<Blob> {
  const blob = await fetchBlob(address, signal)
  if (!(await blob.slice(0, 1024).text()).includes('%PDF-')) throw new Error('This is no PDF.')
  // A blob counts as the app's own: under the type that the server named, a page in it could run its scripts here.
  return blob.slice(0, blob.size, 'application/pdf')
}

const styles = StyleSheet.create({ view: { flex: 1, width: '100%', alignItems: 'center', justifyContent: 'center' } })
