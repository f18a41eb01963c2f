/** Keeps of foreign HTML only what the toolbar can make. */
export const cleaningScript = `
const KEPT_AS = new Map(Object.entries({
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
}).flatMap(([kept, names]) => names.split(' ').map((name) => [name, kept])))

// What stands in these is no text for a reader.
const DROPPED_WHOLE = new Set('script style title template noscript noembed noframes iframe object svg'.split(' '))

function isAllowedAddress(address) {
  try {
    return ['http:', 'https:', 'mailto:', 'tel:'].includes(new URL(address).protocol)
  } catch {
    return false
  }
}

// Builds new elements, so that no attribute comes along by oversight.
function copyClean(source, target) {
  for (const node of source.childNodes) {
    if (node.nodeType === Node.TEXT_NODE) target.append(node.data)
    if (node.nodeType !== Node.ELEMENT_NODE || DROPPED_WHOLE.has(node.localName)) continue
    const name = KEPT_AS.get(node.localName)
    if (!name || (name === 'a' && !isAllowedAddress(node.getAttribute('href')))) {
      copyClean(node, target)
      if (node.localName === 'td' || node.localName === 'th') target.append(' ')
      continue
    }
    const copy = target.appendChild(document.createElement(name))
    if (name === 'a') copy.setAttribute('href', node.getAttribute('href'))
    copyClean(node, copy)
  }
  return target
}

const cleanCopyOf = (source) => copyClean(source, document.createElement('div'))

// In a template nothing runs and nothing loads.
function parseClean(html) {
  const template = document.createElement('template')
  template.innerHTML = html
  return cleanCopyOf(template.content)
}
`
