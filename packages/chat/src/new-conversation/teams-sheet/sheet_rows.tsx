import { ariaState } from 'brindo/primitives'
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native'
import { TextButton } from '../../display/buttons/text_button'
import { Heading } from '../../display/heading'
import { Icon } from '../../display/icon'
import { belongingTo } from '../../display/roles'
import { Text } from '../../display/text'
import { useChatRoute } from '../../routes/chat_routes'
import { chatPluralize } from '../../text/pluralize'
import { MAX_FONT_SIZE_MULTIPLIER } from '../../theme/constants'
import { useChatTheme } from '../../theme/theme_context'
import { tokens } from '../../theme/tokens'
import { toggleTeams } from '../service_types'
import type { HeaderData, TeamData } from './sheet_items'

const MOST_TEAMS_TO_SELECT_AT_ONCE = 10

interface RowProps<Data> {
  data: Data
  style: ViewStyle | undefined
  setTeamFilters: (filters: { team_ids: number[] }) => void
}

const useSelectedIds = () => useChatRoute<'ConversationFilterRecipients'>().params?.team_ids ?? []

export function HeaderRow({ data, nativeID, style, setTeamFilters }: RowProps<HeaderData> & { nativeID: string }) {
  const { serviceTypeName, teamIdsForServiceType: teamIds } = data
  const { colors } = useChatTheme()
  const selected = useSelectedIds()
  const teams = chatPluralize(teamIds.length, 'team')
  const verb = teamIds.every((id) => selected.includes(id)) ? 'Deselect' : 'Select'
  return (
    <View style={[styles.row, { backgroundColor: colors.surfaceColor100 }, style]}>
      <Icon name="services.folderClosed" size={tokens.fontSizeMd} color={colors.interaction} style={styles.folder} />
      <Heading
        variant="h3"
        numberOfLines={2}
        nativeID={nativeID}
        accessibilityHint={`${teams} available to select`}
        style={styles.serviceType}
      >
        {serviceTypeName}
      </Heading>
      {teamIds.length <= MOST_TEAMS_TO_SELECT_AT_ONCE && (
        <TextButton
          variant="tertiary"
          maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER}
          accessibilityLabel={`${verb} ${teams} for ${serviceTypeName}`}
          onPress={() => setTeamFilters({ team_ids: toggleTeams(selected, teamIds) })}
        >
          {`${verb} all`}
        </TextButton>
      )}
    </View>
  )
}

export function CheckboxRow({
  data,
  style,
  setTeamFilters,
  accessibilityLabelledBy,
}: RowProps<TeamData> & { accessibilityLabelledBy: string }) {
  const { colors } = useChatTheme()
  const selected = useSelectedIds()
  const checked = selected.includes(data.teamId)
  const look = {
    backgroundColor: colors.surfaceColor100,
    borderTopWidth: 1,
    borderTopColor: colors.borderColorDefaultDim,
  }
  return (
    <Pressable
      accessibilityRole="checkbox"
      {...ariaState({ checked })}
      accessibilityLabel={`${data.teamName} team`}
      {...belongingTo(accessibilityLabelledBy)}
      onPress={() => setTeamFilters({ team_ids: toggleTeams(selected, [data.teamId]) })}
      style={({ pressed }) => [styles.row, look, style, pressed && styles.pressed]}
    >
      <CheckboxIcon checked={checked} />
      <Text numberOfLines={2} style={styles.team}>
        {data.teamName}
      </Text>
    </Pressable>
  )
}

function CheckboxIcon({ checked }: { checked: boolean }) {
  const { colors } = useChatTheme()
  if (!checked) return <View style={[styles.mark, { borderWidth: 2, borderColor: colors.borderColorDefaultDarker }]} />
  return (
    <View style={[styles.mark, { backgroundColor: colors.statusSuccessIcon }]}>
      <Icon name="general.thickCheckmark" color={tokens.colorNeutral100White} />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 16,
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
  folder: { marginHorizontal: 2 },
  serviceType: { flex: 1, fontSize: tokens.fontSizeSm, fontWeight: 'normal' },
  team: { flex: 1 },
  pressed: { opacity: 0.5 },
  mark: { width: 20, height: 20, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
})
