import { space } from 'brindo'
import { FlatList, View } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { useRead } from '@/core-services/query-cache/reads'
import { type Group, MyGroupsListItem, myGroups } from '@/features/group-discovery'
import { BlankStateCard } from '@/ui-foundation/empty-states/blank_state_card'
import { edgeToEdge } from './card_parts'
import { useReloadOnPull } from './refresh_context'

const CARD_WIDTH = 140

const Gap = () => <View style={{ width: space(1.5) }} />

export function MyGroupsSection() {
  const { data: groups, refetch } = useRead<Group[] | null>(myGroups, { refused: [], failed: null })
  const reloadAll = useReloadOnPull(refetch)
  return (
    <View style={{ marginBottom: space(2) }}>
      {groups === null ? (
        <BlankStateCard
          text="Your groups could not be loaded."
          exploreButtonText="Try Again"
          onPressExploreButton={reloadAll}
        />
      ) : groups.length > 0 ? (
        <FlatList
          horizontal
          // Else an iPhone's clock doesn't lead to the top of the page.
          scrollsToTop={false}
          data={groups}
          renderItem={({ item }) => <MyGroupsListItem group={item} width={CARD_WIDTH} />}
          ItemSeparatorComponent={Gap}
          initialNumToRender={4}
          windowSize={3}
          showsHorizontalScrollIndicator={false}
          style={edgeToEdge.scroller}
          contentContainerStyle={edgeToEdge.content}
        />
      ) : (
        <NoGroups />
      )}
    </View>
  )
}

function NoGroups() {
  const navigation = useNavigation()
  function explore() {
    // Where the stack doesn't hold the screen, `popTo` would put it in the home's place.
    if (navigation.getState().routes.some(({ name }) => name === 'Groups')) navigation.popTo('Groups')
    else navigation.navigate('Groups')
  }
  return (
    <BlankStateCard
      text="Groups you join will appear here for easy access"
      exploreButtonText="Explore groups"
      onPressExploreButton={explore}
    />
  )
}
