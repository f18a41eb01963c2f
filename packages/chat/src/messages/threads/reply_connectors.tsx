import type { Optional } from 'brindo/primitives'
import { StyleSheet, View } from 'react-native'
import { CONVERSATION_MESSAGE_LIST_PADDING_HORIZONTAL, MESSAGE_AUTHOR_AVATAR_COLUMN_WIDTH } from '../../theme/constants'
import type { MessageItem } from '../grouping'
import { AVATAR_CONNECTOR_SPACING } from '../row/row_layout'
import {
  HeadCurveConnector,
  LONG_CURVE,
  SHORT_CURVE,
  SwirlConnector,
  TailCurveConnector,
  VerticalLineConnector,
} from './connector_pieces'

type Flags = Optional<
  Pick<MessageItem, 'threadPosition' | 'renderAuthor' | 'prevIsMyReply' | 'nextIsMyReply' | 'nextRendersAuthor'> & {
    isReplyShadowMessage: boolean
  }
>

type ConnectorProps = { message: Flags; messageBubbleHeight: number }

function theirPiece({ threadPosition, renderAuthor, isReplyShadowMessage }: Flags, bubbleHeight: number) {
  const curve = { width: SHORT_CURVE, bubbleHeight }
  if (threadPosition === 'last') return renderAuthor ? null : <TailCurveConnector {...curve} />
  if (threadPosition === 'first' && !renderAuthor) return <HeadCurveConnector {...curve} />
  return threadPosition || isReplyShadowMessage ? <VerticalLineConnector /> : null
}

function myPiece({ threadPosition, prevIsMyReply, nextIsMyReply, isReplyShadowMessage }: Flags, bubbleHeight: number) {
  const curve = { width: LONG_CURVE, bubbleHeight }
  if (threadPosition === 'first' || isReplyShadowMessage) return <HeadCurveConnector {...curve} />
  if (threadPosition === 'last') return <TailCurveConnector {...curve} />
  if (threadPosition !== 'center') return null
  return prevIsMyReply && nextIsMyReply ? <VerticalLineConnector /> : <SwirlConnector bubbleHeight={bubbleHeight} />
}

/** Stands in the author's column, below the avatar. */
export function TheirReplyConnector({ message, messageBubbleHeight }: ConnectorProps) {
  const piece = messageBubbleHeight > 0 && theirPiece(message, messageBubbleHeight)
  return piece ? <View style={[styles.theirs, message.nextRendersAuthor && styles.short]}>{piece}</View> : null
}

/** Lies over the row, where the others have their avatars. */
export function MyReplyConnector({ message, messageBubbleHeight }: ConnectorProps) {
  const piece = messageBubbleHeight > 0 && myPiece(message, messageBubbleHeight)
  return piece ? <View style={[styles.mine, message.nextRendersAuthor && styles.short]}>{piece}</View> : null
}

const width = MESSAGE_AUTHOR_AVATAR_COLUMN_WIDTH / 2

const styles = StyleSheet.create({
  theirs: { flex: 1, width, alignSelf: 'flex-end', marginRight: 2 },
  mine: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: CONVERSATION_MESSAGE_LIST_PADDING_HORIZONTAL - 2 + width,
    width,
    pointerEvents: 'none',
  },
  short: { paddingBottom: AVATAR_CONNECTOR_SPACING },
})
