export interface MarkupNode {
  type: 'text' | 'bold' | 'italic' | 'link'
  content: string
}

const MARKUP = /(\*\*|__)(.+?)\1|(?<!\*)\*(.+?)\*|(?<!_)_(.+?)_|https?:\/\/\S+/g

/** The end of a sentence is no part of the address before it. */
function linkNodes(address: string): MarkupNode[] {
  const shortest = address.indexOf('//') + 3
  let end = address.length
  while (end > shortest && '.,;!?'.includes(address.charAt(end - 1))) end--
  return [
    { type: 'link', content: address.slice(0, end) },
    { type: 'text', content: address.slice(end) },
  ]
}

/** Nothing nests: an address in bold is bold, and no link. */
export function parseSimpleMarkdown(text: string): MarkupNode[] {
  const nodes: MarkupNode[] = []
  let end = 0
  for (const match of text.matchAll(MARKUP)) {
    const [whole, , bold, starred, underscored] = match
    const italic = starred ?? underscored
    nodes.push({ type: 'text', content: text.slice(end, match.index) })
    if (bold) nodes.push({ type: 'bold', content: bold })
    else if (italic) nodes.push({ type: 'italic', content: italic })
    else nodes.push(...linkNodes(whole))
    end = match.index + whole.length
  }
  nodes.push({ type: 'text', content: text.slice(end) })
  return nodes.filter(({ content }) => content)
}

/** Without the signs of the markup, which a screen reader would read out. */
export const spokenText = (text: string): string =>
  parseSimpleMarkdown(text)
    .map(({ content }) => content)
    .join('')
