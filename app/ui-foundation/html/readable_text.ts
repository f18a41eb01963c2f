import { type Element, isDomElement, isDomText, type Node, TRenderEngine } from '@native-html/render'
import { asHtml } from './plain_text'

const reader = new TRenderEngine()

// Where a line and a paragraph end. Several in a row are one.
const LINE = '\u2028'
const PARAGRAPH = '\u2029'

const paragraphs = /^(p|div|h[1-6]|[uo]l|blockquote|pre|table|figure)$/
const lines = /^t[rdh]$/

/** The address of a link, unless its text names it. */
function addressBeside(text: string, href = ''): string {
  const address = /^(?:mailto:|tel:|(?=https?:))(.+)/i.exec(href)?.[1]
  return address && !text.includes(address.replace(/\/$/, '')) ? ` (${address})` : ''
}

function markerOf(item: Element): string {
  const list = item.parent
  if (!list || !isDomElement(list) || list.name !== 'ol') return '-'
  return `${list.children.filter((one) => isDomElement(one) && one.name === 'li').indexOf(item) + 1}.`
}

function textOf(node: Node): string {
  if (isDomText(node)) return node.data.replace(/[ \t\r\n\f]+/g, ' ')
  if (!isDomElement(node)) return ''
  const text = node.children.map(textOf).join('')
  if (node.name === 'br') return '\n'
  if (node.name === 'a') return text + addressBeside(text, node.attribs['href'])
  if (node.name === 'li') return `${LINE}${markerOf(node)} ${text.trim().replaceAll(PARAGRAPH, LINE)}${LINE}`
  const edge = paragraphs.test(node.name) ? PARAGRAPH : lines.test(node.name) ? LINE : ''
  return edge + text + edge
}

/** What a text says, for a field that holds only letters. */
export const readableText = (written: string): string =>
  reader
    .parseDocument(asHtml(written))
    .children.map(textOf)
    .join('')
    .replace(/\s*\u2029\s*/g, '\n\n')
    .replace(/\s*\u2028\s*/g, '\n')
    .replace(/ *\n */g, '\n')
    .replaceAll('\u00a0', ' ')
    .trim()
