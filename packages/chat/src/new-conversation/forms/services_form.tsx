import { StackActions } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { ActionButton } from '../../display/action_button'
import { Badge } from '../../display/badge'
import { Banner } from '../../display/banners/banner'
import { TextButton } from '../../display/buttons/text_button'
import ChatErrorBoundary from '../../display/error_boundary'
import { Heading } from '../../display/heading'
import { Switch } from '../../display/switch'
import { Haptic } from '../../host/adapters'
import { useChatNavigation } from '../../routes/chat_routes'
import { chatPluralize } from '../../text/pluralize'
import { tokens } from '../../theme/tokens'
import type { PlanId } from '../services_conversation'
import type { TeamFilterType } from '../services_teams'
import { FilterByPlan } from './filter_by_plan'
import { Divider, FormList, formStyles, MemberSection } from './form_parts'
import { useFindOrCreateServicesConversation, useTeamMembersForNewConversation } from './team_requests'
import { type TeamSelection, useTeamSelection } from './team_selection'

interface Props {
  initialTeamIds: number[] | undefined
  initialPlanId: PlanId | undefined
  teamFilterType: TeamFilterType | undefined
}

/** Keeps the selection outside the boundary: after a failure it is still the same. */
export function ServicesForm({ initialTeamIds, initialPlanId, teamFilterType }: Props) {
  const selection = useTeamSelection(initialTeamIds, initialPlanId)
  return (
    <ChatErrorBoundary>
      <FormWithSelection selection={selection} teamFilterType={teamFilterType} />
    </ChatErrorBoundary>
  )
}

function FormWithSelection({
  selection,
  teamFilterType,
}: Pick<Props, 'teamFilterType'> & { selection: TeamSelection }) {
  const navigation = useChatNavigation()
  const { teamIds, planId } = selection
  const { members, isError } = useTeamMembersForNewConversation({ teamIds, planId })
  const { mutate, isPending, selectionHasConversation, isLoadingConversationCheck } =
    useFindOrCreateServicesConversation({
      teamIds,
      planId: selection.wantsPlan ? planId : undefined,
      onSuccess({ id }) {
        // In one step: where the chat was opened at this form, going back first would close the chat.
        navigation.getParent()?.dispatch(StackActions.replace('Conversation', { conversation_id: id }))
        if (!selectionHasConversation) Haptic.notificationSuccess()
      },
    })
  const selectTeams = () => {
    Haptic.impactLight()
    navigation.navigate('ConversationFilterRecipients', {
      source_app_name: 'Didivizo',
      team_ids: teamIds,
      team_filter_type: teamFilterType,
    })
  }

  const form = (
    <>
      <TeamsSection selection={selection} onSelectTeams={selectTeams} />
      <Divider />
      <PlanSection selection={selection} />
      <Divider />
      <MemberSection
        count={members.length}
        childMembers={members.filter(({ child }) => child)}
        showChildren
        failure={isError && 'There was an issue loading team members, please refresh and try again.'}
      />
    </>
  )
  return (
    <View style={formStyles.fill}>
      <FormList FormContent={form} memberData={members.filter(({ child }) => !child)} />
      <ActionButton
        title={selectionHasConversation ? 'Open conversation' : 'Start conversation'}
        infoText="Conversation will be automatically updated if any members are added or removed from included teams."
        disabled={teamIds.length === 0 || isPending || isLoadingConversationCheck}
        loading={isPending || isLoadingConversationCheck}
        onPress={mutate}
      />
    </View>
  )
}

const TeamsSection = ({ selection, onSelectTeams }: { selection: TeamSelection; onSelectTeams: () => void }) => (
  <View style={formStyles.section}>
    <View style={formStyles.row}>
      <Heading variant="h3">To:</Heading>
      <TextButton accessibilityLabel="Select teams" textStyle={{ fontSize: tokens.fontSizeLg }} onPress={onSelectTeams}>
        {chatPluralize(selection.teamIds.length, 'team')}
      </TextButton>
    </View>
    <View style={styles.badges}>
      {selection.teams.map(({ teamName, serviceTypeAcronyms = [], value: { teamId } }) => (
        <Badge
          key={teamId}
          label={`${teamName} | ${serviceTypeAcronyms.join(', ')}`}
          iconNameRight="general.x"
          onPress={() => selection.removeTeam(teamId)}
        />
      ))}
    </View>
  </View>
)

function PlanSection({ selection }: { selection: TeamSelection }) {
  const { teamIds, teams, planId, setPlanId, spansSeveral, filtersByPlan, switchPlanFilter } = selection
  return (
    <View style={formStyles.section}>
      <View style={formStyles.row}>
        <Heading variant="h3" style={formStyles.fill}>
          Filter by plan
        </Heading>
        <Switch
          accessibilityLabel="Filter by plan"
          value={filtersByPlan}
          disabled={spansSeveral}
          onValueChange={switchPlanFilter}
        />
      </View>
      {spansSeveral && (
        <Banner description="Plan filtering is not possible using teams from multiple service types. Try choosing teams above with only one service type." />
      )}
      {filtersByPlan && (
        <FilterByPlan
          teamIds={teamIds}
          selectedPlanId={planId}
          serviceTypeName={teams[0]?.serviceTypeNames?.[0]}
          onPlanSelect={setPlanId}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } })
