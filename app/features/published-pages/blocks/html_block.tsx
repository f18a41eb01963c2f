import { memo } from 'react'
import type { TextStyle } from 'react-native'
import { buildOrganizationOriginForCurrentEnvironment } from '@/app-shell/addresses/church_site'
import { StyledWebView } from '@/ui-foundation/html/styled_webview'

interface HtmlBlockProps {
  html: string | null | undefined
  textAlign?: TextStyle['textAlign']
  useHardwareLayerTypeForAndroid?: boolean
}

/** A block as HTML. Drawn anew only when it changes, since taking a text apart is slow. */
export const HtmlBlock = memo(({ textAlign, ...props }: HtmlBlockProps) => (
  <StyledWebView
    {...props}
    {...(textAlign && { baseFontStyle: { textAlign } })}
    baseUrl={buildOrganizationOriginForCurrentEnvironment()}
    openLinksInApp
  />
))
