import { StyleSheet } from 'react-native'
import { TextInlineButton } from '../../display/buttons/text_inline_button'
import { Text } from '../../display/text'
import { followLink } from '../../host/web_addresses'
import { useInnerAction } from '../inner_actions'
import { type MarkupNode, parseSimpleMarkdown } from './simple_markdown'

const LONGEST_PARSED_TEXT = 5000

export function MessageMarkdown({ text }: { text: string | undefined }) {
  if (!text) return null
  if (text.length > LONGEST_PARSED_TEXT) return <Text>{text}</Text>
  return (
    <Text>
      {parseSimpleMarkdown(text).map((node, place) => (
        <Run key={place} {...node} />
      ))}
    </Text>
  )
}

function Run({ type, content }: MarkupNode) {
  if (type === 'text') return content
  if (type === 'link') return <Link address={content} />
  return <Text style={styles[type]}>{content}</Text>
}

function Link({ address }: { address: string }) {
  const open = () => followLink(address)
  useInnerAction(`Open ${address}`, open)
  return (
    <TextInlineButton accessibilityRole="link" accessibilityHint="Opens browser" onPress={open}>
      {address}
    </TextInlineButton>
  )
}

const styles = StyleSheet.create({ bold: { fontWeight: 'bold' }, italic: { fontStyle: 'italic' } })
