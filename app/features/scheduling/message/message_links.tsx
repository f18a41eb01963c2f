import {
  type CustomBlockRenderer,
  type CustomMixedRenderer,
  Element,
  HTMLContentModel,
  HTMLElementModel,
  isDomElement,
  isDomText,
  type Node,
  type TNode,
} from '@native-html/render'
import { Button, space, TextLink } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { proposeVisit } from '@/core-services/app-state/visit_port'

const ROW = 'row-of-buttons'
const BUTTON = 'button-of-message'

const block = (tagName: string) => HTMLElementModel.fromCustomModel({ tagName, contentModel: HTMLContentModel.block })

export const elementModels = { [ROW]: block(ROW), [BUTTON]: block(BUTTON) }

export const classesOf = (attributes: Record<string, string>): string[] => attributes['class']?.split(/\s+/) ?? []

const isLink = (node: Node): node is Element => isDomElement(node) && node.name === 'a'
const isRow = (node: Node | undefined): node is Element => isDomElement(node) && node.name === ROW

/** VoiceOver finds no button that stands inside a text, so the links that are drawn as buttons get rows of their own. */
export function takeButtonsOutOfText(element: Pick<Element, 'children'>): void {
  const children: typeof element.children = []
  for (const child of element.children) {
    const last = children.at(-1)
    if (isLink(child) && classesOf(child.attribs).includes('button')) {
      child.name = BUTTON
      if (isRow(last)) last.children.push(child)
      else children.push(new Element(ROW, {}, [child]))
    } else if (!isRow(last) || !isDomText(child) || child.data.trim()) children.push(child)
  }
  element.children = children
}

const textOf = (node: TNode): string => (node.type === 'text' ? node.data : node.children.map(textOf).join(''))

const followLink = (node: TNode) => () => proposeVisit(node.attributes['href'] ?? '', { actionType: 'push' })

const MessageLink: CustomMixedRenderer = ({ tnode }) => (
  <TextLink style={styles.link} onPress={followLink(tnode)}>
    {textOf(tnode).trim()}
  </TextLink>
)

const ButtonRow: CustomBlockRenderer = ({ TDefaultRenderer, style, ...props }) => {
  const isCentered = props.tnode.styles.nativeTextFlow.textAlign === 'center'
  return <TDefaultRenderer {...props} style={[style, styles.row, isCentered && styles.centered]} />
}

const MessageButton: CustomBlockRenderer = ({ tnode }) => {
  const dissents = classesOf(tnode.attributes).includes('dissenting-button')
  return (
    <View style={styles.button}>
      <Button text={textOf(tnode).trim()} destroy={dissents} secondary={dissents} onPress={followLink(tnode)} />
    </View>
  )
}

export const linkRenderers = { a: MessageLink, [ROW]: ButtonRow, [BUTTON]: MessageButton }

const styles = StyleSheet.create({
  link: { fontWeight: '600', marginHorizontal: 2 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end' },
  centered: { justifyContent: 'center' },
  button: { maxWidth: '100%', marginVertical: space(0.5), marginRight: space(1) },
})
