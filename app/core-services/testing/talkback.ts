// What Android's screen reader says of a button: the rules of React Native's BaseViewManager and ReactAccessibilityDelegate.
import type { TestInstance } from 'test-renderer'

const isStop = ({ type, props }: TestInstance) =>
  type !== 'Text' && props['accessible'] === true && props['importantForAccessibility'] !== 'no'
const isButton = (element: TestInstance) => isStop(element) && typeof element.props['onClick'] === 'function'
const nameOf = ({ props }: TestInstance): string | undefined => props['aria-label'] ?? props['accessibilityLabel']

const isHidden = ({ props }: TestInstance) =>
  props['aria-hidden'] === true || props['importantForAccessibility'] === 'no-hide-descendants'

/** What it says after the name, or in place of the texts where there is none. */
const detailOf = ({ props }: TestInstance): string | undefined =>
  (props['aria-busy'] ?? props['accessibilityState']?.busy)
    ? 'busy'
    : (props['aria-valuetext'] ?? props['accessibilityValue']?.text)

/** Without those inside that are stops of their own. */
const textsOf = ({ children }: TestInstance): string =>
  children
    .map((child) => {
      if (typeof child === 'string') return child
      return isStop(child) || isHidden(child) ? '' : (nameOf(child) ?? textsOf(child))
    })
    .join(' ')
    .trim()

const allTextsOf = ({ children }: TestInstance): string =>
  children.map((child) => (typeof child === 'string' ? child : allTextsOf(child))).join(' ')

export const namelessButtons = (page: TestInstance): string[] =>
  page
    .queryAll((element) => isButton(element) && !nameOf(element))
    .filter((button) => detailOf(button) || !textsOf(button))
    .map((button) => `TalkBack calls "${allTextsOf(button)}" only "${detailOf(button) ?? ''}"`)

/** Stops that tear something out of the row that it belongs to, or say a name that the next one says again. */
export function needlessStops(page: TestInstance): string[] {
  const inButtons = page
    .queryAll(isButton)
    .flatMap((button) => button.queryAll((part) => part !== button && isStop(part) && !isButton(part)))
    .map((part) => `TalkBack stops at "${nameOf(part) ?? allTextsOf(part)}" inside a button`)
  const namedParts = page
    .queryAll((element) => element.type === 'View' && !isStop(element) && !!nameOf(element) && !!textsOf(element))
    .map((part) => `TalkBack says "${nameOf(part)}" before the texts in it`)
  return [...inButtons, ...namedParts]
}
