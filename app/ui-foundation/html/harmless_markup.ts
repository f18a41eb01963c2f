import type { Element } from '@native-html/render'

/** Far beyond what an editor writes, and far below what exhausts a phone's stack. */
const DEEPEST = 100

function isTooDeep(element: Element): boolean {
  let depth = 0
  for (let above = element.parent; above && depth <= DEEPEST; above = above.parent) depth += 1
  return depth > DEEPEST
}

/** The renderer looks tags, classes and ids up in plain objects, where "constructor" finds something. */
export function makeHarmless(element: Element): void {
  if (isTooDeep(element)) throw new Error('The text is nested too deeply')
  if (element.name in Object.prototype) element.name = 'span'
  // Nothing is lost: no style of ours goes by class or id.
  delete element.attribs['class']
  delete element.attribs['id']
}
