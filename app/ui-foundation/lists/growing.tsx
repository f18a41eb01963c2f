import { Spinner, space, Text, TextLink } from 'brindo'
import { StyleSheet, View } from 'react-native'
import type { usePages } from '@/core-services/query-cache/reads'
import { useSpokenChanges } from '../use_spoken_changes'

type Pages = Pick<ReturnType<typeof usePages>, 'loadMore' | 'isLoadingMore' | 'isCutShort'>

/** What a list needs to read on as it is scrolled, and to say at its end when that has failed. */
export const growing = (pages: Pages) => ({
  // Its end moves with the notice. The list would ask again and again.
  onEndReached: pages.isCutShort ? null : pages.loadMore,
  onEndReachedThreshold: 4,
  ListFooterComponent: <ListEnd {...pages} />,
})

/** For a list that has a footer of its own. */
export function ListEnd({ isLoadingMore, isCutShort, loadMore }: Pages) {
  useSpokenChanges(isCutShort ? NOTICE : '')
  if (isLoadingMore) {
    return (
      <View accessible role="progressbar" aria-label="Loading more" style={styles.end}>
        <Spinner />
      </View>
    )
  }
  return (
    isCutShort && (
      <View style={styles.end}>
        <Text secondary style={styles.notice}>
          {NOTICE}
        </Text>
        <TextLink onPress={loadMore}>Try again</TextLink>
      </View>
    )
  )
}

const NOTICE = 'There is more, but it couldn’t be loaded.'

const styles = StyleSheet.create({
  end: { alignItems: 'center', gap: space(1), padding: space(3) },
  notice: { textAlign: 'center' },
})
