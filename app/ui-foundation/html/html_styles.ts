import type { CSSPropertyNameList, MixedStyleDeclaration } from '@native-html/render'
import { solidColor } from 'brindo/color-shades'
import type { Theme } from 'brindo/theme-context'
import { operatingSystem } from '@/platform/device/operating_system'

/** What a church may set on its own elements. */
export const allowedInlineStyles: CSSPropertyNameList = [
  'textAlign',
  'color',
  'opacity',
  'fontSize',
  'lineHeight',
  'fontWeight',
  'marginTop',
  'marginBottom',
  'paddingBottom',
]

const semibold = { fontWeight: operatingSystem === 'ios' ? '600' : '700' } as const
const blockMargin = { marginTop: 0, marginBottom: 20 }

export const enlarged = (style: MixedStyleDeclaration, scale: number): MixedStyleDeclaration => ({
  ...style,
  ...(typeof style.fontSize === 'number' && { fontSize: style.fontSize * scale }),
  ...(typeof style.lineHeight === 'number' && { lineHeight: style.lineHeight * scale }),
})

export function htmlStyles(theme: Theme, textScale: number) {
  const text1 = solidColor(theme.text1)
  const text2 = solidColor(theme.text2)

  const base = { color: text2, fontSize: 16 }
  const bodyText: MixedStyleDeclaration = { ...base, fontWeight: '400', lineHeight: 20 }
  const heading1 = { ...semibold, ...blockMargin, color: text1, fontSize: 21, lineHeight: 24 }
  const heading2 = { ...semibold, ...blockMargin, color: text1, fontSize: 18, lineHeight: 22 }
  const listBlock = { ...blockMargin, paddingLeft: '1.5em' }

  const looks: Record<string, MixedStyleDeclaration> = {
    p: { ...bodyText, ...blockMargin },
    div: { ...bodyText, marginBottom: 0 },
    h1: heading1,
    h2: heading2,
    h3: heading2,
    h4: heading2,
    h5: heading2,
    h6: heading2,
    ul: listBlock,
    ol: listBlock,
    li: { ...base, fontWeight: '400', marginTop: 0, lineHeight: 24 },
    blockquote: {
      ...bodyText,
      borderLeftWidth: 2,
      borderLeftColor: solidColor(theme.borderContrastLow),
      borderStyle: 'solid',
      paddingLeft: 16,
      paddingTop: 0,
      marginLeft: 0,
      marginTop: 0,
      marginBottom: 16,
      fontStyle: 'italic',
    },
    strong: semibold,
    del: { textDecorationLine: 'line-through', textDecorationStyle: 'solid' },
    hr: {
      height: 1,
      width: '100%',
      backgroundColor: solidColor(theme.borderContrastHigh),
      marginTop: 12,
      marginBottom: 20,
    },
    figure: { margin: 0, ...blockMargin },
    iframe: blockMargin,
    table: blockMargin,
    a: { color: solidColor(theme.brand), textDecorationLine: 'none' },
  }
  const tags = Object.fromEntries(Object.entries(looks).map(([tag, look]) => [tag, enlarged(look, textScale)]))
  const list = {
    markerTextStyle: { color: text2, lineHeight: 24 * textScale },
    markerBoxStyle: { paddingRight: 4 },
    // Room for "10."
    enableDynamicMarkerBoxWidth: true,
  }
  return { base, tags, list }
}
