import { FlashList } from '@shopify/flash-list'
import { phone } from 'brindo/host'
import { NativeTextInput } from 'brindo/primitives'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ChatBlankState } from '../../display/blank_state'
import { ToggleButton } from '../../display/buttons/toggle_button'
import FormSheet, { getFormSheetScreenOptions } from '../../display/form_sheet'
import { Heading } from '../../display/heading'
import { NoRows } from '../../display/no_rows'
import { type ChatScreenProps, type RecipientParams, useChatNavigation } from '../../routes/chat_routes'
import { useChatTheme } from '../../theme/theme_context'
import { tokens } from '../../theme/tokens'
import { TeamFilterTypes, useServiceTypesWithTeams } from '../services_teams'
import { keyOfItem, SectionTypes, type SheetItem, useFlattenedArrayOfServiceTypesWithTeams } from './sheet_items'
import { CheckboxRow, HeaderRow } from './sheet_rows'

export const ConversationFilterReceipientsScreenOptions = getFormSheetScreenOptions({
  sheetAllowedDetents: phone() === 'android' ? [0.75, 0.94] : [0.75, 1],
  headerTitle: 'Teams I lead',
})

const useSheetNavigation = () => useChatNavigation<'ConversationFilterRecipients'>()

/** Selection, filter and search live in the route's parameters, and travel to the form with "Apply". */
export function ConversationFilterRecipientsScreen({
  route: { params = {} },
}: ChatScreenProps<'ConversationFilterRecipients'>) {
  const { colors } = useChatTheme()
  const { setParams } = useSheetNavigation()
  const { bottom } = useSafeAreaInsets()
  const [headerHeight, setHeaderHeight] = useState(200)
  const { serviceTypes, ...query } = useServiceTypesWithTeams({
    filterType: params.team_filter_type,
    searchQuery: params.search_query,
  })
  const items = useFlattenedArrayOfServiceTypesWithTeams({
    data: serviceTypes,
    firstRowStyle: styles.firstRow,
    lastRowStyle: styles.lastRow,
  })

  const renderItem = ({ item: { type, data, sectionStyle } }: { item: SheetItem }) =>
    type === SectionTypes.header ? (
      <HeaderRow
        data={data}
        nativeID={`header-${data.serviceTypeId}`}
        style={sectionStyle}
        setTeamFilters={setParams}
      />
    ) : (
      <CheckboxRow
        data={data}
        accessibilityLabelledBy={`header-${data.serviceTypeId}`}
        style={sectionStyle}
        setTeamFilters={setParams}
      />
    )

  return (
    <FormSheet.Root style={[styles.fill, { backgroundColor: colors.surfaceColor080 }]} contentStyle={styles.fill}>
      <View onLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}>
        <SheetHeader params={params} />
        <FilterBlock params={params} />
      </View>
      <FlashList
        data={items}
        keyExtractor={keyOfItem}
        getItemType={({ type }) => type}
        renderItem={renderItem}
        nestedScrollEnabled
        keyboardShouldPersistTaps="handled"
        maintainVisibleContentPosition={{ disabled: true }}
        contentContainerStyle={{ paddingBottom: bottom + (phone() === 'ios' ? headerHeight + 16 : 24) }}
        ListHeaderComponent={
          <Heading variant="h3" style={styles.heading}>
            Service Types
          </Heading>
        }
        ListEmptyComponent={
          <NoRows reads={[query]}>
            <ChatBlankState.Root>
              <ChatBlankState.Heading>No teams found</ChatBlankState.Heading>
            </ChatBlankState.Root>
          </NoRows>
        }
      />
    </FormSheet.Root>
  )
}

function SheetHeader({ params }: { params: RecipientParams }) {
  const navigation = useSheetNavigation()
  const count = params.team_ids?.length ?? 0
  return (
    <FormSheet.Header style={styles.header}>
      <FormSheet.HeaderTitle>{count > 0 ? `Selected teams (${count})` : 'Select teams'}</FormSheet.HeaderTitle>
      <FormSheet.HeaderActions>
        <FormSheet.HeaderTextButton
          accessibilityHint="Cancels any selected teams and closes this modal."
          onPress={() => navigation.goBack()}
        >
          Cancel
        </FormSheet.HeaderTextButton>
        <FormSheet.HeaderButton
          title="Apply"
          disabled={count === 0}
          accessibilityHint={
            count > 0
              ? 'Saves selected teams and navigates to the final step to create your conversation.'
              : 'Select at least one team to navigate to the final step in creating your conversation.'
          }
          onPress={() => navigation.popTo('ConversationNew', params)}
        />
      </FormSheet.HeaderActions>
    </FormSheet.Header>
  )
}

const filters = [
  [TeamFilterTypes.TeamsIlead, 'Show all teams I lead'],
  [TeamFilterTypes.MyTeams, 'Show all my teams'],
  [TeamFilterTypes.All, 'Show all teams'],
] as const

function FilterBlock({
  params: { team_filter_type = TeamFilterTypes.TeamsIlead, search_query },
}: {
  params: RecipientParams
}) {
  const { colors } = useChatTheme()
  const { setParams } = useSheetNavigation()
  const borderColor = colors.borderColorDefaultBase
  return (
    <View style={[styles.filters, { backgroundColor: colors.fillColorNeutral100Inverted, borderColor }]}>
      <NativeTextInput
        placeholder="Search teams"
        accessibilityLabel="Search teams"
        placeholderTextColor={colors.textColorDefaultPlaceholder}
        defaultValue={search_query}
        onChangeText={(text) => setParams({ search_query: text })}
        style={[styles.search, { color: colors.textColorDefaultPrimary, borderColor }]}
      />
      <View style={styles.toggles}>
        {filters.map(([type, label]) => (
          <ToggleButton
            key={type}
            title={type}
            accessibilityLabel={label}
            active={type === team_filter_type}
            onPress={() => setParams({ team_filter_type: type, team_ids: [] })}
          />
        ))}
      </View>
    </View>
  )
}

const radius = tokens.borderRadiusLg

const styles = StyleSheet.create({
  fill: { flex: 1 },
  header: { borderBottomWidth: 0 },
  filters: { gap: 12, paddingHorizontal: 16, paddingBottom: 16, borderBottomWidth: 1 },
  search: { fontSize: 16, borderWidth: 1, borderRadius: 24, paddingHorizontal: 16, paddingVertical: 12 },
  toggles: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  heading: { padding: 16 },
  firstRow: { borderTopLeftRadius: radius, borderTopRightRadius: radius },
  lastRow: { borderBottomLeftRadius: radius, borderBottomRightRadius: radius, marginBottom: 16 },
})
