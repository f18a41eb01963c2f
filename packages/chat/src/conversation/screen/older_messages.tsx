import { StyleSheet, View } from 'react-native'
import { TextInlineButton } from '../../display/buttons/text_inline_button'
import { Spinner } from '../../display/spinner'
import { Text } from '../../display/text'
import type { useConversationMessages } from '../../messages/message_reads'
import { useChatTheme } from '../../theme/theme_context'

type Pages = Pick<
  ReturnType<typeof useConversationMessages>,
  'isFetchingNextPage' | 'isFetchNextPageError' | 'fetchNextPage'
>

/** Stands above the oldest message, which would else pass for the first while a page is slow or has failed. */
export function OlderMessages({ isFetchingNextPage, isFetchNextPageError, fetchNextPage }: Pages) {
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
