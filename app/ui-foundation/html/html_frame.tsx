import { type CustomBlockRenderer, useContentWidth, useNormalizedUrl, useRendererProps } from '@native-html/render'
import { View } from 'react-native'
import { WebView } from '@/platform/web-view/web_view'
import { isWebPage } from '@/platform/web-view/web_view_props'
import { frameSize } from './frame_size'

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
