import { FlashList } from '@shopify/flash-list'
import { StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Heading } from '../../display/heading'
import { useServiceTypesWithTeams } from '../services_teams'
import { useEligibleGroups, useRecipientChoice } from './recipient_choice'
import { GroupsRecipientRow, GroupsWithoutChatDisclaimerRow, TeamRecipientRow } from './recipient_rows'

const useListFrame = (title: string) => ({
  keyExtractor: ({ id }: { id: string | number }) => String(id),
  contentContainerStyle: { paddingBottom: 16 + useSafeAreaInsets().bottom },
  ListHeaderComponent: (
    <Heading variant="h3" style={styles.heading}>
      {title}
    </Heading>
  ),
})

export function ConversationSelectGroupRecipientsScreen() {
  const { groups, hasOthers } = useEligibleGroups()
  const { chooseGroup } = useRecipientChoice()
  return (
    <FlashList
      {...useListFrame('All my groups')}
      data={groups}
      renderItem={({ item }) => <GroupsRecipientRow group={item} onPress={chooseGroup} />}
      ListFooterComponent={hasOthers ? GroupsWithoutChatDisclaimerRow : null}
    />
  )
}

export function ConversationSelectTeamsILeadRecipientsScreen() {
  const { serviceTypes } = useServiceTypesWithTeams()
  const { chooseTeams } = useRecipientChoice()
  return (
    <FlashList
      {...useListFrame('All teams I lead')}
      data={serviceTypes}
      renderItem={({ item }) => <TeamRecipientRow serviceType={item} onPress={chooseTeams} />}
    />
  )
}

const styles = StyleSheet.create({ heading: { paddingHorizontal: 16, paddingTop: 24, paddingBottom: 8 } })
