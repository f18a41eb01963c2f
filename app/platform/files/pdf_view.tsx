import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Pdf, { type PdfRef } from 'react-native-pdf'
import { oneFileName } from './file_names'
import type { PdfViewProps } from './file_types'

/** By itself it goes on without its view, and takes the file away from whoever opens the document again. */
const endDownload = (viewer: (PdfRef & { lastRNBFTask?: { cancel: () => void } | null }) | null) => () =>
  viewer?.lastRNBFTask?.cancel()

/** A PDF from the web, which fills the room that it is given. */
export function PdfView({ address, fileName, renderLoading, onLoad, onError, onPressLink, style }: PdfViewProps) {
  // After a failure the library would show its loader for ever.
  const [failedAddress, setFailedAddress] = useState<string>()
  if (failedAddress === address) return <View style={[styles.view, style]} />
  return (
    <Pdf
      key={address}
      ref={endDownload}
      source={{ uri: address, cacheFileName: oneFileName(fileName) }}
      trustAllCerts={false}
      renderActivityIndicator={renderLoading}
      onLoadComplete={(_pages, path) => onLoad?.(path)}
      onError={() => {
        setFailedAddress(address)
        onError?.()
      }}
      onPressLink={onPressLink}
      style={[styles.view, style]}
    />
  )
}

const styles = StyleSheet.create({ view: { flex: 1, width: '100%', backgroundColor: 'transparent' } })
