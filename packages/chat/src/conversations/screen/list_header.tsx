import { ScrollView, StyleSheet, View } from 'react-native'
import { Badge } from '../../display/badge'
import { TextButton } from '../../display/buttons/text_button'
import { ToggleButton } from '../../display/buttons/toggle_button'
import { Heading } from '../../display/heading'
import { useCurrentPersonCache } from '../../gate/current_person'
import { Haptic } from '../../host/adapters'
import { pathSegment, showAlert } from '../../host/host'
import { useChatNavigation, useChatRoute } from '../../routes/chat_routes'
import { useApiGet } from '../../service/cache/single_reads'
import { groupsSource, useCanDisplayGroups, useCanDisplayTeams } from '../../service/conversations/chat_groups'
import type { ChatGroup } from '../../service/conversations/conversation'
import { MAX_FONT_SIZE_MULTIPLIER_LANDMARK } from '../../theme/constants'
import { useAtFontScaleBreakpoint } from '../../theme/font_scale'
import { useChatTheme } from '../../theme/theme_context'
import { useMarkAllRead } from '../conversation_mutations'
import { filterKindOf, noFilter } from '../filters/filter_rules'

/** The title names what the list was narrowed to. */
const everything = { ...noFilter, title: undefined }

const useListParams = () => useChatRoute<'Conversations'>().params ?? {}

export function ListHeaderComponent() {
  const { colors } = useChatTheme()
  return (
    <View style={[styles.header, { borderBottomColor: colors.fillColorNeutral050Base }]}>
      <View style={[styles.titleRow, useAtFontScaleBreakpoint() ? styles.stacked : styles.spread]}>
        <Heading variant="h2" numberOfLines={1}>
          Conversations
        </Heading>
        <MarkAllReadButton />
      </View>
      <FilterToggles />
      <ChatGroupBadge rowPaddingHorizontal={16} />
    </View>
  )
}

function MarkAllReadButton() {
  const isFiltered = filterKindOf(useListParams()) !== 'All'
  const person = useCurrentPersonCache()
  const { markAllRead, isPending } = useMarkAllRead()
  const mark = () => {
    person.update({ unreadCount: 0 })
    Haptic.notificationSuccess()
    markAllRead()
  }
  const askFirst = () =>
    showAlert('Mark all read', 'This includes conversations not shown by the current filter.', [
      { text: 'Cancel', style: 'cancel' },
      { text: 'OK', onPress: mark },
    ])
  return (
    <TextButton
      disabled={isPending}
      maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER_LANDMARK}
      accessibilityShowsLargeContentViewer
      accessibilityLargeContentTitle="Mark all read"
      onPress={isFiltered ? askFirst : mark}
    >
      Mark all read
    </TextButton>
  )
}

const quickToggles = [
  { title: 'All', label: 'Show all conversations', appName: undefined },
  { title: 'Groups', label: 'Filter to group conversations', appName: 'Groups' },
  { title: 'Teams', label: 'Filter to team conversations', appName: 'Didivizo' },
]

function FilterToggles() {
  const navigation = useChatNavigation<'Conversations'>()
  const { chat_group_graph_id, group_source_app_name = '' } = useListParams()
  const kind = filterKindOf({ chat_group_graph_id, group_source_app_name })
  const hasBoth = [useCanDisplayGroups(groupsSource), useCanDisplayTeams()].every(Boolean)
  return (
    <ScrollView
      horizontal
      // Else an iPhone's clock doesn't lead to the top of the list.
      scrollsToTop={false}
      showsHorizontalScrollIndicator={false}
      accessibilityRole="toolbar"
      contentContainerStyle={styles.toggles}
    >
      {hasBoth &&
        quickToggles.map(({ title, label, appName }) => (
          <ToggleButton
            key={title}
            title={title}
            active={kind === title}
            accessibilityLabel={label}
            onPress={() => navigation.setParams({ ...everything, group_source_app_name: appName })}
          />
        ))}
      <ToggleButton
        title={hasBoth ? 'More' : 'Filter'}
        active={kind === 'More'}
        accessibilityLabel={hasBoth ? 'View all filters' : 'View more filters'}
        iconNameRight="general.threeReducingHorizontalBars"
        onPress={() => navigation.navigate('ConversationFilters', { chat_group_graph_id, group_source_app_name })}
      />
    </ScrollView>
  )
}

export function ChatGroupBadge({ rowPaddingHorizontal }: { rowPaddingHorizontal: number }) {
  const navigation = useChatNavigation<'Conversations'>()
  const { chat_group_graph_id: id } = useListParams()
  const { data: group, isLoading } = useApiGet<ChatGroup>({
    url: `/me/groups/${id ? pathSegment(id) : ''}`,
    data: { fields: { Group: [] } },
    enabled: Boolean(id),
  })
  if (!group && !isLoading) return null
  return (
    // It has its place before it is seen: the rows below would move away from under a finger.
    <View style={{ paddingHorizontal: rowPaddingHorizontal, opacity: group ? 1 : 0 }}>
      <Badge
        label={group?.name || '\u00a0'}
        iconNameRight="general.x"
        onPress={group && (() => navigation.setParams(everything))}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  header: { gap: 12, paddingBottom: 16, borderBottomWidth: 1 },
  titleRow: { paddingTop: 8, paddingHorizontal: 16, gap: 8 },
  spread: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between' },
  stacked: { alignItems: 'flex-start' },
  toggles: { gap: 8, paddingHorizontal: 16 },
})
