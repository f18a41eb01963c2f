import type { CustomMixedRenderer, TNode } from '@native-html/render'
import { Button, space, TextLink } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { proposeVisit } from '@/core-services/app-state/visit_port'

export const classesOf = (attributes: Record<string, string>): string[] => attributes['class']?.split(/\s+/) ?? []

const textOf = (node: TNode): string => (node.type === 'text' ? node.data : node.children.map(textOf).join(''))

/** A link of a message: a button where the message marks it as one. */
export const MessageButton: CustomMixedRenderer = ({ tnode }) => {
  const classes = classesOf(tnode.attributes)
  const label = textOf(tnode).trim()
  const visit = () => proposeVisit(tnode.attributes['href'] ?? '', { actionType: 'push' })
  if (!classes.includes('button')) {
    return (
      <TextLink style={styles.link} onPress={visit}>
        {label}
      </TextLink>
    )
  }
  const dissents = classes.includes('dissenting-button')
  return (
    <View style={styles.row}>
      <Button text={label} destroy={dissents} secondary={dissents} style={styles.button} onPress={visit} />
    </View>
  )
}

const styles = StyleSheet.create({
  link: { fontWeight: '600', marginHorizontal: 2 },
  row: { alignItems: 'flex-start', justifyContent: 'flex-end', maxWidth: '100%' },
  button: { marginVertical: space(0.5), marginRight: space(1) },
})
