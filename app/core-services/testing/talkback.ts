// What Android's screen reader says of a button: the rules of React Native's BaseViewManager and ReactAccessibilityDelegate.
import type { TestInstance } from 'test-renderer'

const isStop = ({ type, props }: TestInstance) => type !== 'Text' && props['accessible'] === true
const nameOf = ({ props }: TestInstance): string | undefined => props['aria-label'] ?? props['accessibilityLabel']

/** What it says after the name, or in place of the texts where there is none. */
const detailOf = ({ props }: TestInstance): string | undefined =>
  (props['aria-busy'] ?? props['accessibilityState']?.busy)
    ? 'busy'
    : (props['aria-valuetext'] ?? props['accessibilityValue']?.text)

/** Without those inside that are stops of their own. */
const textsOf = ({ children }: TestInstance): string =>
  children
    .map((child) => (typeof child === 'string' ? child : isStop(child) ? '' : (nameOf(child) ?? textsOf(child))))
    .join(' ')
    .trim()

const allTextsOf = ({ children }: TestInstance): string =>
  children.map((child) => (typeof child === 'string' ? child : allTextsOf(child))).join(' ')

export const namelessButtons = (page: TestInstance): string[] =>
  page
    .queryAll((element) => isStop(element) && typeof element.props['onClick'] === 'function' && !nameOf(element))
    .filter((button) => detailOf(button) || !textsOf(button))
    .map((button) => `TalkBack calls "${allTextsOf(button)}" only "${detailOf(button) ?? ''}"`)
