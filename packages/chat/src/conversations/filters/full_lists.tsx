import { FlashList } from '@shopify/flash-list'
import type { ReactElement } from 'react'
import { StyleSheet } from 'react-native'
import { Text } from '../../display/text'
import { chatHost } from '../../host/host'
import type { ChatGroup } from '../../service/conversations/conversation'
import { useFilterContext } from './filter_context'
import { GroupRow, TeamRow } from './filter_rows'
import { useGroupsToFilter, useTeamsToFilter } from './groups_to_filter'

interface FullListProps<Group> {
  all: Group[]
  query: { isRefetching: boolean; refetch: () => unknown; fetchNextPage: () => void }
  emptyText: string
  renderRow: (group: Group) => ReactElement
}

function FullList<Group extends ChatGroup>({ all, query, emptyText, renderRow }: FullListProps<Group>) {
  const { PullToRefresh } = chatHost()
  return (
    <FlashList
      data={all}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => renderRow(item)}
      nestedScrollEnabled
      contentContainerStyle={{ paddingBottom: useFilterContext().platformListPaddingBottom }}
      ListEmptyComponent={<Text style={styles.empty}>{emptyText}</Text>}
      refreshControl={<PullToRefresh refreshing={query.isRefetching} onRefresh={() => void query.refetch()} />}
      onEndReached={query.fetchNextPage}
    />
  )
}

export function GroupFilters() {
  const query = useGroupsToFilter()
  return (
    <FullList
      all={query.groups}
      query={query}
      emptyText="No groups available"
      renderRow={(group) => <GroupRow group={group} />}
    />
  )
}

export function TeamFilters() {
  const query = useTeamsToFilter()
  return (
    <FullList
      all={query.teams}
      query={query}
      emptyText="No teams available"
      renderRow={(team) => <TeamRow team={team} />}
    />
  )
}

const styles = StyleSheet.create({ empty: { padding: 16, textAlign: 'center' } })
