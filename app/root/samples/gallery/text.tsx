/*
 * Shows headings, text styles, links and expanding text one below the other for comparison. It
 * holds no state, and its links do nothing when pressed.
 */
import { ExpandingText, Heading, LinkedHeading, platformMargin, ScrollView, Text, TextLink } from 'brindo'

/**
 * Contains straight quotes, a double hyphen, three dots and a line break, so the expanding text
 * can be compared with the "Plain" line, which has the same marks but for the break.
 */
const longText =
  'We meet every Tuesday in the "Oak Room" -- bring a friend and something to share...\nThere is tea, time to talk, and a short reading. Children are welcome; there is a corner with toys for them.'

export function GalleryText() {
  return (
    <ScrollView contentContainerStyle={{ padding: platformMargin, gap: 8 }}>
      <Heading level={1}>Heading 1</Heading>
      <Heading level={2}>Heading 2</Heading>
      <Heading level={3}>Heading 3</Heading>
      <Heading level={4}>Heading 4</Heading>
      <Heading settings>Settings</Heading>
      <LinkedHeading level={3} onPress={() => {}}>
        Events
      </LinkedHeading>
      <Text>Plain: it's "quoted" -- and so on...</Text>
      <Text secondary>Secondary</Text>
      <Text tertiary>Tertiary</Text>
      <Text footnote>Footnote</Text>
      <Text>
        Text with <TextLink onPress={() => {}}>a link</TextLink> in it
      </Text>
      <ExpandingText>{longText}</ExpandingText>
    </ScrollView>
  )
}
