import type { Element, Node } from '@native-html/render'

const blocksWithMargins = new Set(['div', 'p', 'iframe', 'h1', 'h2', 'h3', 'h4', 'h5', 'h6'])

const isElement = (node: Node): node is Element => 'attribs' in node

const setMarginBelow = (element: Element, margin: string) => {
  element.attribs['style'] = `margin-bottom: ${margin};`
}

/** Gives a block a margin below, unless the blocks inside it bring theirs. Called once an element's children are known. */
export function spaceBlocks(element: Element): void {
  const children = element.children.filter(isElement)
  if (element.name === 'div') {
    setMarginBelow(element, children.some(({ name }) => blocksWithMargins.has(name)) ? '0' : '20px')
  }
  const last = children.at(-1)
  if (element.name === 'blockquote' && last) setMarginBelow(last, '0')
}
