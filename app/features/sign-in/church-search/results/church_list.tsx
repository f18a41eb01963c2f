import { FlashList } from '@shopify/flash-list'
import { space } from 'brindo'
import { useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { Resource } from '@/core-services/requests/json_api'
import type { ChurchSearchState } from '../church_search'
import { gridFor, TILE_MARGIN, tilesOf } from './church_grid'
import { ChurchInfoItem } from './church_info_item'
import { EnvironmentSwitcher } from './environment_switcher'
import { MissingChurchButton } from './missing_church_button'
import { NoResults } from './no_results'

interface ChurchListProps
  extends Pick<ChurchSearchState, 'campuses' | 'organizations' | 'postalCode' | 'searchByPostalCode' | 'didSearch'> {
  onPress: (campus: Resource, org: Resource) => void
  onHelpPress: () => void
  fetchNextPage: () => void
}

/** What the search has found. */
export function ChurchList({ campuses, organizations, onPress, fetchNextPage, ...search }: ChurchListProps) {
  const tiles = useMemo(() => tilesOf(campuses, organizations), [campuses, organizations])
  return (
    <View style={styles.page}>
      <EnvironmentSwitcher />
      {campuses.length === 0 ? (
        <NoResults {...search} />
      ) : (
        <ChurchGrid tiles={tiles} onPress={onPress} onHelpPress={search.onHelpPress} fetchNextPage={fetchNextPage} />
      )}
    </View>
  )
}

interface ChurchGridProps extends Pick<ChurchListProps, 'onPress' | 'onHelpPress' | 'fetchNextPage'> {
  tiles: ReturnType<typeof tilesOf>
}

function ChurchGrid({ tiles, onPress, onHelpPress, fetchNextPage }: ChurchGridProps) {
  const [grid, setGrid] = useState<ReturnType<typeof gridFor>>()
  return (
    <View style={styles.grid} onLayout={({ nativeEvent }) => setGrid(gridFor(nativeEvent.layout.width))}>
      {grid && (
        <FlashList
          key={grid.columns}
          numColumns={grid.columns}
          data={tiles}
          keyExtractor={({ campus }) => campus.id}
          renderItem={({ item: { campus, org } }) => (
            <View style={styles.cell}>
              <ChurchInfoItem campus={campus} org={org} size={grid.size} onPress={onPress} />
            </View>
          )}
          extraData={grid.size}
          onEndReached={fetchNextPage}
          onEndReachedThreshold={4}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.content}
          ListFooterComponent={<MissingChurchButton onPress={onHelpPress} style={styles.footer} />}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  grid: { flex: 1, margin: space(1), marginBottom: 0 },
  cell: { padding: TILE_MARGIN },
  content: { paddingBottom: space(7) },
  footer: { marginTop: space(2) },
})
