import type { ReactNode } from 'react'
import { View } from 'react-native'
import { Heading } from '../display/heading'
import { Text } from '../display/text'
import { platformFontWeightMedium } from '../theme/constants'
import { Column, ShowcaseGroup } from './showcase_parts'

export const TextGroup = ({ children }: { children: ReactNode }) => <View style={{ gap: 20 }}>{children}</View>

const TextRow = ({ title, text, children }: { title: string; text: string; children?: ReactNode }) => (
  <View style={{ gap: 12 }}>
    <Heading variant="h3">{title}</Heading>
    <Text>{text}</Text>
    {children}
  </View>
)

const TextListItem = ({ label, children }: { label: string; children: ReactNode }) => (
  <Text variant="tertiary">
    <Text variant="tertiary" style={{ fontWeight: platformFontWeightMedium }}>
      {label}
    </Text>{' '}
    {children}
  </Text>
)

export const ThemeSection = () => (
  <TextGroup>
    <Text>There are four main parts to our theming system…</Text>
    <TextRow title="Default theme" text="New theme values are added here. It does two things:">
      <TextListItem label="1.">It tells apps which values they can customize.</TextListItem>
      <TextListItem label="2.">It gives the components a value for whatever an app leaves out.</TextListItem>
    </TextRow>
    <TextRow
      title="Customizing the theme"
      text="An app overrides any value by giving ChatProvider a theme and a colorScheme, typed as CreateChatThemeProps."
    >
      <Text variant="footnote">For an example see the app's ChatContextProvider.</Text>
    </TextRow>
    <TextRow
      title="Merged theme"
      text="useCreateChatTheme merges the default theme and the app's values into one ChatTheme."
    />
    <TextRow title="Using theme values" text="The chat's components read the merged ChatTheme through useChatTheme.">
      <Text variant="footnote">For an example see Button.</Text>
    </TextRow>
  </TextGroup>
)

export const HeadingTextSection = () => (
  <>
    <ShowcaseGroup title="Heading" description="Screen readers know it as a header. h1 to h4 set its size and style.">
      <Column style={{ alignItems: 'center' }}>
        {([1, 2, 3, 4] as const).map((level) => (
          <Heading key={level} variant={`h${level}`}>{`Heading ${level}`}</Heading>
        ))}
      </Column>
    </ShowcaseGroup>
    <ShowcaseGroup title="Text" description="Body copy and supporting text.">
      <Column style={{ alignItems: 'center' }}>
        <Text>Plain text</Text>
        <Text variant="secondary">Secondary</Text>
        <Text variant="tertiary">Tertiary</Text>
        <Text variant="footnote">Footnote</Text>
      </Column>
    </ShowcaseGroup>
  </>
)
