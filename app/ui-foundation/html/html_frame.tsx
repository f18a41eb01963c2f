import { type CustomBlockRenderer, useContentWidth, useNormalizedUrl, useRendererProps } from '@native-html/render'
import { View, type ViewStyle } from 'react-native'
import { WebView } from '@/platform/web-view/web_view'
import { isWebPage } from '@/platform/web-view/web_view_props'

const usualProportions = 16 / 9

const inPoints = (length = '') => (/^\s*\d+(\.\d+)?\s*(px)?\s*$/.test(length) ? Number.parseFloat(length) : 0)

/** A frame keeps the proportions that it states, and is never wider than the text. */
function frameSize(stated: Record<'width' | 'height', string | undefined>, contentWidth: number): ViewStyle {
  const width = inPoints(stated.width)
  const height = inPoints(stated.height)
  // "100%" by 400: the height doesn't follow the width.
  if (!width && height) return { width: '100%', height }
  return {
    width: Math.min(width || contentWidth, contentWidth),
    maxWidth: '100%',
    aspectRatio: height ? width / height : usualProportions,
  }
}

/** A page that is embedded in rich text, such as a video. */
export const HtmlFrame: CustomBlockRenderer = ({ tnode, style }) => {
  const { src = '', title = src, width, height } = tnode.attributes
  const address = useNormalizedUrl(src)
  const contentWidth = useContentWidth()
  const settings = useRendererProps('iframe')
  if (!isWebPage(address)) return null
  return (
    // The web view fills its place, and has no height of its own.
    <View style={[style, frameSize({ width, height }, contentWidth)]}>
      <WebView address={address} title={title} {...settings} />
    </View>
  )
}
