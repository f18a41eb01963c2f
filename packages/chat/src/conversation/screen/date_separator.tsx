import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { Text } from '../../display/text'
import { date as formatDate, getRelativeDateStatus } from '../../text/dates'
import { CONVERSATION_MESSAGE_LIST_PADDING_HORIZONTAL } from '../../theme/constants'
import { useChatTheme } from '../../theme/theme_context'

export const InlineDateSeparator = memo(function InlineDateSeparator({ date }: { date: string }) {
  const rule = <View style={[styles.rule, { backgroundColor: useChatTheme().colors.borderColorDefaultBase }]} />
  return (
    <View style={styles.row}>
      {rule}
      <Text variant="footnote">
        {formatDate(date, { style: 'long', year: !getRelativeDateStatus(date).isThisYear })}
      </Text>
      {rule}
    </View>
  )
})

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingTop: 8,
    paddingBottom: 16,
    paddingHorizontal: CONVERSATION_MESSAGE_LIST_PADDING_HORIZONTAL,
  },
  rule: { flex: 1, height: 1 },
})
