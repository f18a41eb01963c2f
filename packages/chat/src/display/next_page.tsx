import { StyleSheet, View } from 'react-native'
import { useChatTheme } from '../theme/theme_context'
import { TextInlineButton } from './buttons/text_inline_button'
import { Spinner } from './spinner'
import { Text } from './text'

interface Pages {
  isFetchingNextPage: boolean
  isFetchNextPageError: boolean
  fetchNextPage: () => unknown
}

/** Stands beyond the last row, which would else pass for the end while a page is slow or has failed. */
export function NextPage({ isFetchingNextPage, isFetchNextPageError, fetchNextPage }: Pages) {
  const color = useChatTheme().colors.statusErrorText
  if (!isFetchingNextPage && !isFetchNextPageError) return null
  return (
    <View style={styles.row}>
      {isFetchingNextPage ? (
        <Spinner />
      ) : (
        <Text variant="footnote" style={{ color }}>
          Failed to load |{' '}
          <TextInlineButton variant="footnote" appearance="danger" onPress={() => fetchNextPage()}>
            Try again
          </TextInlineButton>
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({ row: { minHeight: 44, alignItems: 'center', justifyContent: 'center' } })
