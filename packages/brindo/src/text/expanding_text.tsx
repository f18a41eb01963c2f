import { useState } from 'react'
import { LayoutAnimation, type StyleProp, type TextStyle } from 'react-native'
import { TextLink } from '../controls/buttons'
import { Text } from './typography'

const longestShortText = 150
const collapsedLength = 120

type ExpandingTextProps = { children?: string | null | undefined; style?: StyleProp<TextStyle> }

export function ExpandingText({ children, style }: ExpandingTextProps) {
  const [expanded, setExpanded] = useState(false)
  const flatText = (children ?? '').replace(/[\n\r]/g, ' ')

  if (flatText.length <= longestShortText) return <Text style={style}>{flatText}</Text>

  const toggle = () => {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut)
    setExpanded(!expanded)
  }
  return (
    <Text style={style} onPress={toggle}>
      {expanded ? `${children} ` : `${flatText.slice(0, collapsedLength).trim()}... `}
      <TextLink>{expanded ? 'Read less' : 'Read more'}</TextLink>
    </Text>
  )
}
