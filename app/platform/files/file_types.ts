import type { ReactElement } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

export interface SharedFile {
  /** What the PDF view or a download has reported. */
  path: string
  mimeType: string
  /** Without one, the name under which the file lies in the cache. */
  fileName?: string | undefined
}

export interface PdfViewProps {
  address: string
  /** The name of the local copy, which those see with whom it is shared. */
  fileName: string
  renderLoading: () => ReactElement
  /** The document shows, and a copy lies at this path. */
  onLoad?: ((path: string) => void) | undefined
  /** The loader has gone and the view stays empty. It tells no reason: that might hold a signed address. */
  onError?: (() => void) | undefined
  /** A browser's own viewer follows links by itself. */
  onPressLink: (address: string) => void
  style?: StyleProp<ViewStyle>
}

export interface FileViewProps {
  /** Where the file came from. */
  address: string
  /** What its download has reported. */
  path: string
}

export const downloadRefused = (status: number) => new Error(`Download failed with status ${status}`)
