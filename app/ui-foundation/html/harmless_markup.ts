import { defaultHTMLElementModels, type Element } from '@native-html/render'

/** Far beyond what an editor writes, and far below what exhausts a phone's stack. */
const DEEPEST = 100

function isTooDeep(element: Element): boolean {
  let depth = 0
  for (let above = element.parent; above && depth <= DEEPEST; above = above.parent) depth += 1
  return depth > DEEPEST
}

/** What browsers don't show, either. */
export const hiddenTags = ['noscript', 'template']

/**
 * The renderer leaves out a tag that it doesn't know, with all text in it. Mails and word processors write some that
 * browsers know: <center>, <font>, <o:p>.
 */
export function keepText(element: Element, ownModels: object): void {
  const isKnown =
    element.name === 'html' ||
    [defaultHTMLElementModels, ownModels].some((models) => Object.hasOwn(models, element.name))
  if (!isKnown) element.name = element.name === 'center' ? 'div' : 'span'
}

/** The renderer looks classes and ids up in plain objects, where "constructor" finds something. */
export function makeHarmless(element: Element): void {
  if (isTooDeep(element)) throw new Error('The text is nested too deeply')
  // Nothing is lost: no style of ours goes by class or id.
  delete element.attribs['class']
  delete element.attribs['id']
}
