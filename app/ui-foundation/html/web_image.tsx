import { type CustomBlockRenderer, useNormalizedUrl } from '@native-html/render'
import { HtmlFastImage } from './html_fast_image'

export const WebImage: CustomBlockRenderer = ({ tnode }) => {
  const { src = '', alt } = tnode.attributes
  const address = useNormalizedUrl(src)
  return <HtmlFastImage source={src && address} label={alt} />
}
