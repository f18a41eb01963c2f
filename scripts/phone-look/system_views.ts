// What a phone's system makes of the views that are its own, told in plain ones.
import type { Phone, View } from './phone.ts'

const plain = { type: 'View', props: {}, style: {}, children: [] }
const fill = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 }
const row = { ...fill, flexDirection: 'row', alignItems: 'center', gap: 16 }

/** Only what a sheet leaves free is seen of the screens below. */
function stack(view: View): View {
  const screens = view.children as View[]
  const lowest = screens.findLastIndex(({ props }) => props['stackPresentation'] === 'push')
  const marked = screens.map((screen, index) => ({ ...screen, props: { ...screen.props, canGoBack: index > 0 } }))
  return { ...view, children: marked.slice(Math.max(0, lowest)) }
}

function screen(view: View, { os, insets }: Phone): View {
  const [content, header] = view.children as View[]
  if (!header || header.props['hidden']) return { ...view, children: view.children.slice(0, 1) }
  // An iPhone's bar begins a little above the lower end of the island.
  const [top, height] = os === 'ios' ? [insets.top - 5, 44] : [insets.top, 56]
  const paddingTop = header.props['translucent'] ? 0 : top + height
  const place = { position: 'absolute', left: 16, right: 16, top, height }
  const bar = { ...plain, style: place, children: headerRows(header, os, view.props['canGoBack']) }
  return { ...view, style: { ...view.style, paddingTop }, children: [content as View, bar] }
}

function headerRows({ props, children }: View, os: Phone['os'], canGoBack: boolean): View[] {
  const given = (type: string) => children.filter((child) => (child as View).props['type'] === type)
  const text = (words: string, fontSize: number): View => {
    const style = { color: props['titleColor'], fontSize, fontWeight: '600' }
    return { type: 'Text', props: { numberOfLines: 1, allowFontScaling: false }, style, children: [words] }
  }
  const [left = [], center = [], right = []] = ['left', 'center', 'right'].map(given)
  const back = canGoBack && !props['hideBackButton'] ? [text('‹', 32)] : []
  const title = center.length > 0 ? center : [text(props['title'], os === 'ios' ? 17 : 20)]
  const isCentered = os === 'ios' || center.length > 0
  // On Android the app's own left part holds the title.
  const start = left.length > 0 ? left : isCentered ? back : [...back, ...title]
  const sides = [
    { ...plain, style: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 16 }, children: start },
    ...right,
  ]
  const middle = { ...plain, style: { ...row, justifyContent: 'center' }, children: isCentered ? title : [] }
  return [middle, { ...plain, style: row, children: sides }]
}

function safeArea(view: View, { insets }: Phone): View {
  const style: View['style'] = { ...view.style, borderColor: 'transparent' }
  // A border adds to the padding that the view has already.
  for (const [edge, inset] of Object.entries(insets))
    if (view.props['edges']?.[edge] !== 'off')
      style[`border${edge.replace(/^./, (letter) => letter.toUpperCase())}Width`] = inset
  return { ...view, style }
}

function textInput({ props, style }: View): View {
  const value = props['value'] || props['defaultValue']
  const color = value ? style['color'] : (props['placeholderTextColor'] ?? '#999')
  const lines = { ...props, numberOfLines: props['multiline'] ? 0 : 1 }
  return { type: 'Text', props: lines, style: { ...style, color }, children: [value || props['placeholder'] || ' '] }
}

export function withSystemParts(view: View, phone: Phone): View {
  const { type, props, style } = view
  if (type === 'KeyboardProvider') return { ...view, style: { flex: 1 } }
  if (type === 'RNSScreenStack') return stack(view)
  if (/^RNS(Modal)?Screen$/.test(type) && (view.children[1] as View)?.type === 'RNSScreenStackHeaderConfig')
    return screen(view, phone)
  if (type === 'RNCSafeAreaView') return safeArea(view, phone)
  if (type === 'TextInput') return textInput(view)
  if (/Switch$/.test(type)) {
    const size = phone.os === 'ios' ? { width: 51, height: 31, alignSelf: 'flex-start' } : { width: 47, height: 27 }
    return {
      ...plain,
      style: { ...size, ...style, borderRadius: 16, backgroundColor: props['value'] ? '#34c759' : '#ccc' },
    }
  }
  if (/^(WebView|Pdf|Map|LottieView|VideoView|DateTimePicker)$/.test(type))
    return { ...plain, style: { ...style, backgroundColor: '#8883' } }
  return view
}
