import { Select, Text, useTheme } from 'brindo'
import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, View } from 'react-native'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { Modal } from '@/ui-foundation/modal/modal'
import { TeamLeaderSelection } from './team_leader_selection'
import type { TeamLeader } from './team_leaders'
import type { EmailForm } from './use_email_form'

type TeamLeadersSectionProps = Pick<EmailForm, 'selectedTeamLeaders' | 'setSelectedTeamLeaders'> & {
  assignedTeamLeaders: TeamLeader[]
}

/** The line of the recipients, which begins with the first leader. */
export function TeamLeadersSection(props: TeamLeadersSectionProps) {
  const { assignedTeamLeaders, selectedTeamLeaders, setSelectedTeamLeaders } = props
  const { text3, borderContrastLow } = useTheme()
  const selection = useModal()
  const hasLeaders = assignedTeamLeaders.length > 0

  const preselect = useEffectEvent(() => setSelectedTeamLeaders(assignedTeamLeaders.slice(0, 1)))
  useEffect(() => preselect(), [])

  const names = selectedTeamLeaders.map(({ personName }) => personName).join(', ')
  const done = (chosen: TeamLeader[]) => {
    setSelectedTeamLeaders(chosen)
    selection.close()
  }
  return (
    <View style={[styles.line, { borderBottomColor: borderContrastLow }]}>
      <Text secondary style={[styles.label, { color: text3 }]}>
        {'To: '}
      </Text>
      <Select
        title={names || (hasLeaders ? 'Select team leaders' : 'No team leaders available')}
        style={styles.select}
        onPress={hasLeaders ? selection.open : undefined}
      />
      <Modal visible={selection.isVisible} onClose={selection.close}>
        <TeamLeaderSelection
          teamLeaders={assignedTeamLeaders}
          selected={selectedTeamLeaders}
          onDone={done}
          onClose={selection.close}
        />
      </Modal>
    </View>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', minHeight: 44, borderBottomWidth: 1 },
  label: { minWidth: 50 },
  select: { flex: 1, borderWidth: 0, paddingHorizontal: 0 },
})
