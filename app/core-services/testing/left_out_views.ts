// What a page holds, and a phone's screen reader never meets.
import { Platform, StyleSheet } from 'react-native'
import type { TestInstance } from 'test-renderer'

const ownLook = /^(background|border.*Width$|boxShadow|opacity|outlineWidth|overflow|transform$|zIndex)/
const ownTask = /^(accessible|aria-hidden|nativeID|on(?!Layout).*|pointerEvents|testID)$/

/** React Native hands on no view that only places others: the rules of its ViewShadowNode.cpp. */
const reachesPhone = ({ props }: TestInstance) =>
  props['collapsable'] === false ||
  Object.entries(props).some(([name, value]) => value && ownTask.test(name)) ||
  Object.keys(StyleSheet.flatten(props['style']) ?? {}).some((name) => ownLook.test(name))

const nameOf = ({ props }: TestInstance): string | undefined => props['aria-label'] ?? props['accessibilityLabel']

const wordsOfLostViews = (page: TestInstance) =>
  page
    .queryAll((element) => element.type === 'View' && !reachesPhone(element))
    .flatMap((view) => nameOf(view) ?? /^tab.+/.exec(view.props['accessibilityRole'])?.[0] ?? [])

/** An iPhone's texts give only their words and links: RCTParagraphComponentView.mm. */
const viewsInTexts = (page: TestInstance) =>
  page
    .queryAll(({ type }) => type === 'Text')
    .flatMap((text) => text.queryAll(({ type, props }) => type !== 'Text' && props['accessible'] === true))
    .map((view) => nameOf(view) ?? 'a view in a text')

export const leftOutViews = (page: TestInstance): string[] =>
  [...wordsOfLostViews(page), ...(Platform.OS === 'ios' ? viewsInTexts(page) : [])].map(
    (words) => `No screen reader meets "${words}"`,
  )
