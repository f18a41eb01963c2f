/** What the toolbar can make, and the foreign elements that are kept as it. */
const KEPT_AS = new Map(
  Object.entries({
    b: 'b strong',
    i: 'i em',
    strike: 'strike s del',
    a: 'a',
    br: 'br',
    h1: 'h1 h2 h3 h4 h5 h6',
    blockquote: 'blockquote',
    ul: 'ul',
    ol: 'ol',
    li: 'li',
    div: 'div p pre tr dt dd section article header footer figcaption',
  }).flatMap(([kept, names]) => names.split(' ').map((name) => [name, kept] as const)),
)

/** What stands in these is no text for a reader. */
const DROPPED_WHOLE = new Set('script style title template noscript noembed noframes iframe object svg'.split(' '))

export function isAllowedAddress(address: string): boolean {
  try {
    return ['http:', 'https:', 'mailto:', 'tel:'].includes(new URL(address).protocol)
  } catch {
    return false
  }
}

const isElement = (node: Node): node is Element => node.nodeType === Node.ELEMENT_NODE

/** Builds new elements, so that no attribute comes along by oversight. */
function copyClean<Target extends Element>(source: Node, target: Target): Target {
  for (const node of source.childNodes) {
    if (node.nodeType === Node.TEXT_NODE) target.append((node as Text).data)
    if (!isElement(node) || DROPPED_WHOLE.has(node.localName)) continue
    const name = KEPT_AS.get(node.localName)
    const address = node.getAttribute('href') ?? ''
    if (!name || (name === 'a' && !isAllowedAddress(address))) {
      copyClean(node, target)
      if (node.localName === 'td' || node.localName === 'th') target.append(' ')
      continue
    }
    const copy = target.appendChild(document.createElement(name))
    if (name === 'a') copy.setAttribute('href', address)
    copyClean(node, copy)
  }
  return target
}

export const cleanCopyOf = (source: Node) => copyClean(source, document.createElement('div'))

/** In a template nothing runs and nothing loads. */
export function parseClean(html: string) {
  const template = document.createElement('template')
  template.innerHTML = html
  return cleanCopyOf(template.content)
}
