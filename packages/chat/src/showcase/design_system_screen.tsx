import { useState } from 'react'
import { ScrollView } from 'react-native'
import { ChatBlankState } from '../display/blank_state'
import { Person } from '../display/person'
import { Spinner } from '../display/spinner'
import { Switch } from '../display/switch'
import { useChatTheme } from '../theme/theme_context'
import { HapticsSection } from './haptics_section'
import { ImageIconsSection } from './image_icons_section'
import { PressablesSection } from './pressables_section'
import { sampleAvatar } from './sample_data'
import { CollapsableSection, Column, onPress, Row, ShowcaseGroup } from './showcase_parts'
import { StatusComponentsSection } from './status_section'
import { HeadingTextSection, ThemeSection } from './text_sections'

const IndicatorsSection = () => (
  <ShowcaseGroup title="Spinner" description="Within or next to small components, not for a whole screen.">
    <Spinner size={24} />
  </ShowcaseGroup>
)

function FormControlsSection() {
  const [first, setFirst] = useState(true)
  const [second, setSecond] = useState(false)
  return (
    <ShowcaseGroup
      title="Switch"
      description="The phone's switch in the theme's colours, for a setting such as muting a conversation."
    >
      <Row>
        <Switch accessibilityLabel="First" value={first} onValueChange={setFirst} />
        <Switch accessibilityLabel="Second" value={second} onValueChange={setSecond} />
        <Switch accessibilityLabel="On and disabled" value disabled />
        <Switch accessibilityLabel="Off and disabled" value={false} disabled />
      </Row>
    </ShowcaseGroup>
  )
}

const badges = [{ title: 'Conversation owner' }, { title: 'Leader' }]

const MiscComponentsSection = () => (
  <>
    <ShowcaseGroup title="Person" description="One row of a list of people.">
      <Column>
        <Person person={{ type: 'Member', id: 1, name: 'Sam Lee', avatar: sampleAvatar(), child: false, badges }} />
        <Person person={{ type: 'Member', id: 2, name: 'Bo Lee', avatar: sampleAvatar('bo'), child: true }} />
      </Column>
    </ShowcaseGroup>
    <ShowcaseGroup title="BlankState" description="Put together from imagery, heading, text and button.">
      <ChatBlankState.Root>
        <ChatBlankState.Imagery name="general.outlinedTextMessage" />
        <ChatBlankState.Content>
          <ChatBlankState.Heading>No messages</ChatBlankState.Heading>
          <ChatBlankState.Text>Conversation is hidden from everyone until you send a message.</ChatBlankState.Text>
        </ChatBlankState.Content>
        <ChatBlankState.Button
          title="Go back"
          accessibilityRole="link"
          accessibilityHint="Navigates back to the conversations list"
          onPress={onPress}
        />
      </ChatBlankState.Root>
    </ShowcaseGroup>
  </>
)

const sections = Object.entries({
  Theme: ThemeSection,
  Indicators: IndicatorsSection,
  'Heading & Text': HeadingTextSection,
  Pressables: PressablesSection,
  Haptics: HapticsSection,
  'Images & Icons': ImageIconsSection,
  'Form Controls': FormControlsSection,
  'Status components': StatusComponentsSection,
  'Misc components': MiscComponentsSection,
})

/** For developers: every display component in its variants and states. */
export const DesignSystemScreen = () => (
  <ScrollView
    style={{ backgroundColor: useChatTheme().colors.fillColorNeutral100Inverted }}
    contentContainerStyle={{ padding: 24 }}
  >
    {sections.map(([title, Section], place) => (
      <CollapsableSection key={title} title={title} isLast={place === sections.length - 1}>
        <Section />
      </CollapsableSection>
    ))}
  </ScrollView>
)
