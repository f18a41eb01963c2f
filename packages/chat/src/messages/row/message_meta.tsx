import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { TextInlineButton } from '../../display/buttons/text_inline_button'
import { Icon } from '../../display/icon'
import { Spinner } from '../../display/spinner'
import { Text } from '../../display/text'
import { platformFontWeightMedium } from '../../theme/constants'
import { useChatTheme } from '../../theme/theme_context'
import { useInnerAction } from '../inner_actions'
import { isNewMessage, type Message } from '../message'
import { useMessageCreateOrUpdate } from '../sending'

/** A message that gets through this quickly never reads "Sending". */
const SENDING_GRACE = 2000

interface MessageMetaProps {
  message: Message
  conversationId: string
  time: string
  isRead: boolean
}

/** What stands in the line below a bubble. */
export function MessageMeta({ message, conversationId, time, isRead }: MessageMetaProps) {
  if (message.error) return <Failure message={message} conversationId={conversationId} />
  if (message.pending) return <Pending isEdit={!isNewMessage(message)} />
  return (
    <>
      {message.mine && <MessageReadReceipts isRead={isRead} />}
      <Text variant="footnote">{time}</Text>
      {!!message.textEditedAt && (
        <Text variant="footnote">
          |{' '}
          <Text variant="footnote" style={styles.edited}>
            Edited
          </Text>
        </Text>
      )}
    </>
  )
}

function MessageReadReceipts({ isRead }: { isRead: boolean }) {
  const color = useChatTheme().colors.iconColorDefaultSecondary
  return (
    <View style={styles.group}>
      <Icon name={isRead ? 'general.checkDouble' : 'general.check'} color={color} />
      <Text variant="footnote" style={styles.receipt}>
        {isRead ? 'Read' : 'Sent'}
      </Text>
    </View>
  )
}

function Pending({ isEdit }: { isEdit: boolean }) {
  const color = useChatTheme().colors.iconColorDefaultSecondary
  const [isSlow, setIsSlow] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setIsSlow(true), SENDING_GRACE)
    return () => clearTimeout(timer)
  }, [])
  if (!isEdit && !isSlow) return null
  return (
    <View style={styles.group}>
      <Icon name="general.outlinedClock" size={12} color={color} />
      <Text variant="footnote">{isEdit ? 'Saving' : 'Sending'}</Text>
    </View>
  )
}

function Failure({ message, conversationId }: Pick<MessageMetaProps, 'message' | 'conversationId'>) {
  const { statusErrorIcon, statusErrorText } = useChatTheme().colors
  const { retry } = useMessageCreateOrUpdate({ conversationId })
  useInnerAction('Try again', () => retry(message.id))
  return (
    <View style={styles.group}>
      {message.pending ? (
        <Spinner size={12} />
      ) : (
        <Icon name="general.exclamationTriangle" size={12} color={statusErrorIcon} />
      )}
      <Text variant="footnote" style={{ color: statusErrorText }}>
        Failed to {isNewMessage(message) ? 'send' : 'edit'} |{' '}
        <TextInlineButton
          variant="footnote"
          appearance="danger"
          disabled={message.pending}
          onPress={() => retry(message.id)}
        >
          Try again
        </TextInlineButton>
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  group: { flexDirection: 'row', alignItems: 'center', gap: 4, flexShrink: 1 },
  receipt: { fontWeight: '600' },
  edited: { fontWeight: platformFontWeightMedium },
})
