import {
  defaultHTMLElementModels,
  type Element,
  HTMLContentModel,
  HTMLElementModel,
  RenderHTML,
} from '@native-html/render'
import { platformMargin, smartenQuotes } from 'brindo'
import { useTheme } from 'brindo/theme-context'
import { useMemo } from 'react'
import { Platform, type StyleProp, StyleSheet, type TextStyle } from 'react-native'
import { useWindowDimensions } from '@/platform/device/display'
import { spaceBlocks } from './block_spacing'
import { hiddenTags, keepText, makeHarmless } from './harmless_markup'
import { HtmlFrame } from './html_frame'
import { allowedInlineStyles, enlarged, htmlStyles } from './html_styles'
import { spaceLines } from './line_spacing'
import { followLink } from './link_rule'
import { TextBoundary } from './text_boundary'
import { WebImage } from './web_image'

export interface HtmlViewProps {
  html: string
  /** What addresses in the text are relative to. */
  baseUrl?: string | undefined
  /** On top of the usual size and colour. */
  baseFontStyle?: StyleProp<TextStyle>
  /** Otherwise links that ask for a new window go to the browser. */
  openLinksInApp?: boolean | undefined
  /** For embedded frames. */
  useHardwareLayerTypeForAndroid?: boolean | undefined
}

const block = (tagName: string) => HTMLElementModel.fromCustomModel({ tagName, contentModel: HTMLContentModel.block })

const headings = (['h1', 'h2', 'h3', 'h4', 'h5', 'h6'] as const).map((tag, index) => [
  tag,
  (defaultHTMLElementModels[tag] as HTMLElementModel<string, HTMLContentModel.block>).extend({
    reactNativeProps: { native: { 'aria-level': index + 1 } as object },
  }),
])

const elementModels = {
  ...Object.fromEntries(headings),
  iframe: block('iframe'),
  // What the web's text editor puts around attachments.
  'action-text-attachment': block('action-text-attachment'),
}
const renderers = { iframe: HtmlFrame, img: WebImage }
const visitors = {
  onElement(element: Element) {
    keepText(element, elementModels)
    makeHarmless(element)
    spaceLines(element)
    spaceBlocks(element)
  },
}
const textProps = { selectable: true }

export const HtmlView = (props: HtmlViewProps) => (
  <TextBoundary html={props.html}>
    <RichText {...props} />
  </TextBoundary>
)

function RichText({ html, baseUrl, baseFontStyle, openLinksInApp, useHardwareLayerTypeForAndroid }: HtmlViewProps) {
  const theme = useTheme()
  const { width, fontScale } = useWindowDimensions()
  // Phones let all texts grow by themselves.
  const textScale = Platform.OS === 'web' ? fontScale : 1

  // The text is parsed anew whenever one of these is another object.
  const source = useMemo(() => ({ html: smartenQuotes(html), ...(baseUrl && { baseUrl }) }), [html, baseUrl])
  const { base, tags, list } = useMemo(() => htmlStyles(theme, textScale), [theme, textScale])
  const fontStyle = baseFontStyle && JSON.stringify(StyleSheet.flatten(baseFontStyle))
  const baseStyle = useMemo(
    () => ({ marginTop: 0, ...enlarged({ ...base, ...(fontStyle && JSON.parse(fontStyle)) }, textScale) }),
    [fontStyle, base, textScale],
  )
  const renderersProps = useMemo(
    () => ({
      a: {
        onPress: (_event: unknown, address: string, attributes: Record<string, string>) =>
          followLink(address, attributes, openLinksInApp),
      },
      ul: list,
      ol: list,
      iframe: { referrer: baseUrl, useHardwareLayerTypeForAndroid },
    }),
    [list, openLinksInApp, baseUrl, useHardwareLayerTypeForAndroid],
  )
  return (
    <RenderHTML
      key={theme.name}
      source={source}
      contentWidth={width - 2 * platformMargin}
      baseStyle={baseStyle}
      tagsStyles={tags}
      allowedStyles={allowedInlineStyles}
      defaultTextProps={textProps}
      enableExperimentalMarginCollapsing
      enableExperimentalGhostLinesPrevention
      customHTMLElementModels={elementModels}
      renderers={renderers}
      renderersProps={renderersProps}
      ignoredDomTags={hiddenTags}
      domVisitors={visitors}
    />
  )
}
