import { cloneElement, isValidElement, type ReactNode } from 'react'
import { smartypantsu } from 'smartypants'

/** Most texts have none of it, and are spared some thirty replacements. */
const plainPunctuation = /["'`\\&]|--|\. ?\./

export const smartenQuotes = <Value>(value: Value) =>
  (typeof value === 'string' && plainPunctuation.test(value) ? smartypantsu(value, '1') : value) as Value

/** The same children with every text in them smartened. */
export function smartenChildren(children: ReactNode, key = ''): ReactNode {
  if (Array.isArray(children)) {
    return children.map((child, index) => smartenChildren(child, [key, index].filter(Boolean).join('-')))
  }
  if (isValidElement<{ children?: ReactNode }>(children)) {
    const inner = children.props.children
    return inner === undefined
      ? cloneElement(children, { key })
      : cloneElement(children, { key }, smartenChildren(inner, key))
  }
  return smartenQuotes(children)
}
