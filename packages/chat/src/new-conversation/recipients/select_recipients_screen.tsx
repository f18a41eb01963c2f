import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ChatBlankState } from '../../display/blank_state'
import { Button } from '../../display/buttons/button'
import { DefaultLoading } from '../../display/default_loading'
import { Heading } from '../../display/heading'
import { type ListRead, NoRows } from '../../display/no_rows'
import { useCanCreateConversations } from '../../gate/app_grants'
import { Haptic } from '../../host/adapters'
import { type ChatScreenProps, useChatNavigation } from '../../routes/chat_routes'
import { useServiceTypesWithTeams } from '../services_teams'
import { useEligibleGroups, useRecipientChoice } from './recipient_choice'
import { GroupsRecipientRow, GroupsWithoutChatDisclaimerRow, TeamRecipientRow, ViewMoreLinkRow } from './recipient_rows'

const ROWS_OF_A_SECTION = 5

type Props = ChatScreenProps<'ConversationSelectRecipients'>

export const ConversationSelectRecipientsScreen = (props: Props) => (
  <ScrollView contentContainerStyle={[styles.sections, { paddingBottom: 16 + useSafeAreaInsets().bottom }]}>
    <GroupsSection {...props} />
    <TeamsSection {...props} />
  </ScrollView>
)

function GroupsSection({ route }: Props) {
  const navigation = useChatNavigation()
  const { groups, hasOthers, query } = useEligibleGroups()
  const { chooseGroup } = useRecipientChoice()
  if (!useCanCreateConversations('Groups')) return null
  return (
    <Section
      title="My groups"
      query={query}
      blankText={groups.length === 0 && 'Join a group with chat enabled and permissions to start a new conversation.'}
    >
      {groups.slice(0, ROWS_OF_A_SECTION).map((group) => (
        <GroupsRecipientRow key={group.id} group={group} onPress={chooseGroup} />
      ))}
      {groups.length > ROWS_OF_A_SECTION ? (
        <ViewMoreLinkRow
          accessibilityHint="Navigate to a full list of your groups."
          onPress={() => navigation.navigate('ConversationSelectGroupRecipients', { ...route.params })}
        />
      ) : (
        hasOthers && <GroupsWithoutChatDisclaimerRow />
      )}
    </Section>
  )
}

function TeamsSection({ route }: Props) {
  const navigation = useChatNavigation()
  const { serviceTypes, ...query } = useServiceTypesWithTeams()
  const { chooseTeams } = useRecipientChoice()
  if (!useCanCreateConversations('Didivizo')) return null
  const selectTeams = () => {
    Haptic.impactLight()
    navigation.navigate('ConversationFilterRecipients', { source_app_name: 'Didivizo' })
  }
  return (
    <Section
      title="Teams I lead"
      button={
        serviceTypes.length > 0 && (
          <Button
            title="Select teams"
            variant="outline"
            size="sm"
            iconNameLeft="general.search"
            onPress={selectTeams}
          />
        )
      }
      query={query}
      blankText={serviceTypes.length === 0 && "You don't lead any teams."}
    >
      {serviceTypes.slice(0, ROWS_OF_A_SECTION).map((serviceType) => (
        <TeamRecipientRow key={serviceType.id} serviceType={serviceType} onPress={chooseTeams} />
      ))}
      {serviceTypes.length > ROWS_OF_A_SECTION && (
        <ViewMoreLinkRow
          accessibilityHint="Navigate to a full list of teams you lead."
          onPress={() => navigation.navigate('ConversationSelectTeamsILeadRecipients', { ...route.params })}
        />
      )}
    </Section>
  )
}

interface SectionProps {
  title: string
  button?: ReactNode
  query: ListRead & { isFetching: boolean }
  /** Shown in place of the rows. */
  blankText: string | false
  children: ReactNode
}

function Section({ title, button, query, blankText, children }: SectionProps) {
  const body = blankText ? (
    <NoRows reads={[query]}>
      <RecipientsBlankState text={blankText} />
    </NoRows>
  ) : (
    children
  )
  return (
    <View>
      <View style={styles.header}>
        <Heading variant="h3">{title}</Heading>
        {button}
      </View>
      {query.isFetching ? <DefaultLoading /> : body}
    </View>
  )
}

const RecipientsBlankState = ({ text }: { text: string }) => (
  <ChatBlankState.Root style={styles.blank}>
    <ChatBlankState.Imagery name="general.outlinedTextMessage" />
    <ChatBlankState.Content>
      <ChatBlankState.Text>{text}</ChatBlankState.Text>
    </ChatBlankState.Content>
  </ChatBlankState.Root>
)

const styles = StyleSheet.create({
  sections: { gap: 24, paddingTop: 16 },
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  blank: { paddingTop: 24, paddingBottom: 48 },
})
