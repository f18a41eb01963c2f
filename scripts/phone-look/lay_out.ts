// In a browser's page: React Native's own layout engine places the views, and the browser draws them there.
import * as Yoga from 'yoga-layout'
import type { Phone, Places, View } from './phone.ts'
import { withSystemParts } from './system_views.ts'

interface Part {
  view: View
  node: Yoga.Node
  element: HTMLElement
  text?: HTMLElement
  parts: Part[]
}

const config = Yoga.default.Config.create()
// As React Native sets it up.
config.setErrata(Yoga.Errata.All)
config.setPointScaleFactor(devicePixelRatio)

let phone: Phone
let windows: View[]
let places: Places

// biome-ignore lint/suspicious/noExplicitAny: looked up by the names of styles
const words: Record<string, any> = {
  FlexDirection: Yoga.FlexDirection,
  FlexWrap: Yoga.Wrap,
  JustifyContent: Yoga.Justify,
  AlignItems: Yoga.Align,
  AlignSelf: Yoga.Align,
  AlignContent: Yoga.Align,
  Overflow: Yoga.Overflow,
  Display: Yoga.Display,
}
const gutters: Record<string, Yoga.Gutter> = {
  Gap: Yoga.Gutter.All,
  RowGap: Yoga.Gutter.Row,
  ColumnGap: Yoga.Gutter.Column,
}
const sides = /^(Margin|Padding|Border)(Top|Bottom|Left|Right|Start|End|Horizontal|Vertical)?(Width)?$/
const pascalCase = (word: string) => word.replace(/(^|-)(.)/g, (_, _dash, letter) => letter.toUpperCase())

function setLayout(node: Yoga.Node, style: View['style']) {
  const set = (what: string, ...values: unknown[]) => Reflect.get(node, `set${what}`)?.apply(node, values)
  for (const [key, value] of Object.entries(style)) {
    const name = pascalCase(key)
    const [, box, side = 'All'] = sides.exec(name) ?? []
    if (box) set(box, Yoga.Edge[side as 'All'], value)
    else if (name === 'Position') set('PositionType', Yoga.PositionType[pascalCase(value) as 'Absolute'])
    else if (name in gutters) set('Gap', gutters[name], value)
    else if (name in Yoga.Edge) set('Position', Yoga.Edge[name as 'Top'], value)
    else set(name, name in words ? words[name][pascalCase(value)] : value)
  }
}

const withUnit = (name: string, value: unknown) =>
  typeof value === 'number' && !/^(opacity|zIndex|fontWeight|scale|rotate)/.test(name) ? `${value}px` : value
const move = (by: object) => Object.entries(by).map(([name, value]) => `${name}(${withUnit(name, value)})`)

function setLook(element: HTMLElement, style: View['style'], letters = 1) {
  for (const [name, value] of Object.entries(style)) {
    if (!/^(background|border|color|font[SW]|letter|line|opacity|overflow|text|transform$|zIndex)/.test(name)) continue
    const size = /^(fontSize|lineHeight)$/.test(name) ? value * letters : value
    Object.assign(element.style, { [name]: Array.isArray(size) ? size.flatMap(move).join(' ') : withUnit(name, size) })
  }
}

const paint = (color: number) => `#${(((color << 8) | (color >>> 24)) >>> 0).toString(16).padStart(8, '0')}`

function drawShape({ type, props, style, children }: View): SVGElement {
  const tag = /^RNSVGSvg/.test(type) ? 'svg' : type === 'RNSVGGroup' ? 'g' : type.slice('RNSVG'.length).toLowerCase()
  const element = document.createElementNS('http://www.w3.org/2000/svg', tag)
  for (const [name, value] of Object.entries(props)) {
    const text = value?.type === 2 ? 'currentColor' : value?.type === 0 ? paint(value.payload) : (value ?? 'none')
    element.setAttribute(name.replace(/[A-Z]/g, '-$&').toLowerCase(), text)
  }
  const { minX, minY, vbWidth, vbHeight, matrix } = props
  if (tag === 'svg') element.setAttribute('viewBox', `${minX} ${minY} ${vbWidth} ${vbHeight}`)
  if (matrix) element.setAttribute('transform', `matrix(${matrix})`)
  element.style.color = style['color']
  element.append(...children.map((child) => drawShape(child as View)))
  return element
}

function write({ props, style, children }: View, element: HTMLElement, inherited = phone.fontScale) {
  const { allowFontScaling, maxFontSizeMultiplier: most } = props
  const letters = allowFontScaling === false ? 1 : most ? Math.min(phone.fontScale, most) : inherited
  setLook(element, element.tagName === 'P' ? { fontSize: 14, ...style } : style, letters)
  for (const child of children) {
    if (typeof child === 'string') element.append(child)
    else if (child.type === 'Text') write(child, element.appendChild(document.createElement('span')), letters)
    else {
      const part = build(child)
      part.node.calculateLayout('auto', 'auto')
      draw(part, element)
      Object.assign(part.element.style, { position: 'relative', display: 'inline-block' })
    }
  }
}

function measuredText(view: View, node: Yoga.Node): HTMLElement {
  const text = document.body.appendChild(document.createElement('p'))
  write(view, text)
  const lines = view.props['numberOfLines']
  // Phones cut a single line anywhere, browsers only between words.
  Object.assign(text.style, { webkitLineClamp: lines || 'none', wordBreak: lines === 1 ? 'break-all' : 'normal' })
  const letters = document.createRange()
  letters.selectNodeContents(text)
  node.setMeasureFunc((width, mode) => {
    text.style.maxWidth = mode === Yoga.MeasureMode.Undefined ? 'none' : `${width}px`
    const box = text.getBoundingClientRect()
    // As wide as the widest line.
    return { width: Math.min(letters.getBoundingClientRect().width, box.width), height: box.height }
  })
  return text
}

function build(given: View): Part {
  const view = withSystemParts(given, phone)
  const { type, props, style } = view
  const part: Part = { view, node: Yoga.default.Node.create(config), element: document.createElement('div'), parts: [] }
  setLayout(part.node, style)
  setLook(part.element, style)
  if (props['colors']) part.element.style.background = `linear-gradient(${props['colors'].map(paint)})`
  const { uri, testUri } = [props['source']].flat()[0] ?? {}
  // jest names the pictures that come with the app as seen from a package's inner folder.
  const src = testUri ? new URL(testUri, `${origin}/node_modules/a/b/`).href : uri
  if (src && props['tintColor']) {
    const mask = `url(${src}) center / contain no-repeat`
    Object.assign(part.element.style, { background: props['tintColor'], mask })
  } else if (src) part.element.append(Object.assign(new Image(), { src, className: props['contentFit'] }))
  if (type === 'Text') part.text = measuredText(view, part.node)
  else if (/^RNSVG/.test(type)) part.element.append(drawShape(view))
  else {
    const children = view.children as View[]
    windows.push(...children.filter((child) => child.type === 'ModalHost'))
    part.parts = children.filter((child) => child.type !== 'ModalHost').map(build)
    for (const [index, { node }] of part.parts.entries()) part.node.insertChild(node, index)
  }
  return part
}

function draw({ view, node, element, text, parts }: Part, parent: Element) {
  const { left, top, width, height } = node.getComputedLayout()
  if (view.id !== undefined) places[view.id] = { left, top, width, height }
  // A browser counts from within the border.
  const [x = 0, y = 0] = [Yoga.Edge.Left, Yoga.Edge.Top].map((edge) => node.getParent()?.getComputedBorder(edge) ?? 0)
  const place = { left: `${left - x}px`, top: `${top - y}px`, width: `${width}px`, height: `${height}px` }
  Object.assign(element.style, place, node.getDisplay() === Yoga.Display.None && { display: 'none' })
  parent.append(element)
  if (text) {
    const padding = (edge: Yoga.Edge) => `${node.getComputedPadding(edge)}px`
    const { Left, Right, Top } = Yoga.Edge
    Object.assign(text.style, { left: padding(Left), right: padding(Right), top: padding(Top), maxWidth: 'none' })
    element.append(text)
  }
  for (const part of parts) draw(part, element)
}

function drawWindow(view: View, top = 0) {
  const part = build({ ...view, type: 'View', style: { marginTop: top, height: phone.height - top } })
  part.node.calculateLayout(phone.width, phone.height)
  draw(part, document.body)
  part.node.freeRecursive()
}

declare global {
  var layOut: (view: View, phone: Phone) => Promise<Places>
}

globalThis.layOut = async (view, onPhone) => {
  phone = onPhone
  windows = []
  places = []
  document.body.replaceChildren()
  document.body.className = phone.os
  drawWindow(view)
  for (const window of windows) {
    const isSheet = phone.os === 'ios' && /Sheet$/.test(window.props['presentationStyle'])
    drawWindow(window, isSheet ? phone.insets.top : 0)
  }
  await Promise.allSettled(Array.from(document.images, (image) => image.decode()))
  return places
}
