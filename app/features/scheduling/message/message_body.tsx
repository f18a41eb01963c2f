import { type CSSPropertyNameList, type Element, type Node, RenderHTML } from '@native-html/render'
import { platformMargin, space, type Theme, useIsCramped, useTheme } from 'brindo'
import { solidColor } from 'brindo/color-shades'
import { useMemo } from 'react'
import { Platform } from 'react-native'
import { useWindowDimensions } from '@/platform/device/display'
import { hiddenTags, keepText } from '@/ui-foundation/html/harmless_markup'
import { enlarged } from '@/ui-foundation/html/html_styles'
import { WebImage } from '@/ui-foundation/html/web_image'
import { classesOf, elementModels, linkRenderers, takeButtonsOutOfText } from './message_links'

const allowedStyles: CSSPropertyNameList = ['textAlign', 'opacity', 'fontSize', 'lineHeight', 'fontWeight']
const renderers = { ...linkRenderers, img: WebImage }
const visitors = {
  onElement(element: Element) {
    keepText(element, elementModels)
    takeButtonsOutOfText(element)
  },
  // What stands at the top has no element above it.
  onDocument: takeButtonsOutOfText,
}
const textProps = { selectable: true }

const isIgnoredNode = (node: Node) =>
  'attribs' in node && classesOf(node.attribs as Record<string, string>).includes('footer')

const cellsBelowEachOther = { tr: { flexWrap: 'wrap' }, td: { padding: space(1), minWidth: '100%' } } as const

const stylesFor = ({ text1, borderContrastHigh, surface3 }: Theme, textScale: number, isCramped: boolean) => ({
  tagsStyles: {
    body: enlarged({ color: solidColor(text1), fontSize: 16 }, textScale),
    strong: { fontWeight: 'bold' } as const,
    small: enlarged({ fontSize: 14 }, textScale),
    table: { marginBottom: space(1) },
    td: { padding: space(1) },
    ...(isCramped && cellsBelowEachOther),
  },
  classesStyles: {
    'content-table': {
      borderWidth: 1,
      borderColor: solidColor(borderContrastHigh),
      paddingHorizontal: space(1),
      paddingVertical: space(0.5),
      backgroundColor: solidColor(surface3),
      marginBottom: space(2),
    },
  },
})

/** A mail's HTML as native views: in the app's colours, and without its footer. */
export function MessageBody({ html }: { html: string }) {
  const theme = useTheme()
  const { width, fontScale } = useWindowDimensions()
  const isCramped = useIsCramped()
  // Phones let all texts grow by themselves.
  const textScale = Platform.OS === 'web' ? fontScale : 1
  // The text is parsed anew whenever one of these is another object.
  const source = useMemo(() => ({ html }), [html])
  const styles = useMemo(() => stylesFor(theme, textScale, isCramped), [theme, textScale, isCramped])
  return (
    <RenderHTML
      key={theme.name}
      source={source}
      contentWidth={width - 2 * platformMargin}
      {...styles}
      allowedStyles={allowedStyles}
      defaultTextProps={textProps}
      pressableHightlightColor="transparent"
      ignoreDomNode={isIgnoredNode}
      customHTMLElementModels={elementModels}
      ignoredDomTags={hiddenTags}
      domVisitors={visitors}
      renderers={renderers}
      enableExperimentalMarginCollapsing
      enableExperimentalGhostLinesPrevention
    />
  )
}
