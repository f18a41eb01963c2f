import { Fragment, type ReactNode } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { Heading } from '../../display/heading'
import { NoRows } from '../../display/no_rows'
import { Text } from '../../display/text'
import type { ChatGroup } from '../../service/conversations/conversation'
import { useAtFontScaleBreakpoint } from '../../theme/font_scale'
import { useFilterContext } from './filter_context'
import { FilterRow, GroupRow, TeamRow, ViewMore } from './filter_rows'
import { FilterTypes, filterKindOf, selectActiveWithFirst } from './filter_rules'
import { useGroupsToFilter, useTeamsToFilter } from './groups_to_filter'

const ROWS_OF_A_SECTION = 5

const generalFilters = [
  ['All', undefined],
  ['Groups', 'groups'],
  ['Teams', 'services'],
] as const

/** The sheet's first screen. */
export function ConversationFilters() {
  const { params, platformListPaddingBottom } = useFilterContext()
  const { groups, ...groupsQuery } = useGroupsToFilter()
  const { teams, ...teamsQuery } = useTeamsToFilter()
  if (groups.length + teams.length === 0)
    return (
      <NoRows reads={[groupsQuery, teamsQuery]}>
        <Text style={styles.none}>No groups available</Text>
      </NoRows>
    )
  return (
    <ScrollView nestedScrollEnabled contentContainerStyle={{ paddingBottom: platformListPaddingBottom }}>
      {groups.length > 0 && teams.length > 0 && (
        <>
          <Heading variant="h3" style={styles.heading}>
            General Filters
          </Heading>
          {generalFilters.map(([kind, appName]) => (
            <FilterRow
              key={kind}
              filter={FilterTypes[kind]}
              group_source_app_name={appName}
              isActive={filterKindOf(params) === kind}
            />
          ))}
        </>
      )}
      <Section title="Groups" all={groups} fullList="GroupFilters" renderRow={(group) => <GroupRow group={group} />} />
      <Section title="Teams" all={teams} fullList="TeamFilters" renderRow={(team) => <TeamRow team={team} />} />
    </ScrollView>
  )
}

interface SectionProps<Group> {
  title: string
  all: Group[]
  fullList: 'GroupFilters' | 'TeamFilters'
  renderRow: (group: Group) => ReactNode
}

function Section<Group extends ChatGroup>({ title, all, fullList, renderRow }: SectionProps<Group>) {
  const { chat_group_graph_id } = useFilterContext().params
  const isLarge = useAtFontScaleBreakpoint()
  if (all.length === 0) return null
  return (
    <>
      <Heading variant="h3" style={[styles.heading, isLarge && styles.apart]}>
        {title}
      </Heading>
      {selectActiveWithFirst(all, ROWS_OF_A_SECTION, ({ id }) => id === chat_group_graph_id).map((group) => (
        <Fragment key={group.id}>{renderRow(group)}</Fragment>
      ))}
      {all.length > ROWS_OF_A_SECTION && <ViewMore routeName={fullList} />}
    </>
  )
}

const styles = StyleSheet.create({
  heading: { paddingHorizontal: 16, paddingTop: 24, paddingBottom: 8 },
  none: { padding: 16, textAlign: 'center' },
  apart: { marginTop: 24 },
})
