import { platformMargin, space, TextLink, useTheme } from 'brindo'
import { fade } from 'brindo/color-shades'
import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { LinearGradient } from '@/platform/drawing/linear_gradient'
import { StyledWebView } from '@/ui-foundation/html/styled_webview'
import { sanitizeGroupTypeDescription } from '../home/group_types'
import { useGroupTypeDetail } from './group_type_context'

const LONG_DESCRIPTION = 150

export function Description() {
  const { description, description_as_plain_text } = useGroupTypeDetail().groupType.attributes
  if (!description) return <View style={{ height: space(2) }} />
  const isLong = sanitizeGroupTypeDescription(description_as_plain_text).length >= LONG_DESCRIPTION
  return (
    <View style={styles.row}>
      {isLong ? <ExpandingDescription html={description} /> : <StyledWebView html={description} />}
    </View>
  )
}

function ExpandingDescription({ html }: { html: string }) {
  const { surface0 } = useTheme()
  const [isExpanded, setIsExpanded] = useState(false)
  const toggle = () => setIsExpanded(!isExpanded)
  return (
    <Pressable accessible={false} tabIndex={-1} onPress={toggle}>
      <View style={!isExpanded && styles.collapsed}>
        <StyledWebView html={html} />
        {!isExpanded && <LinearGradient colors={[fade(surface0, 0), surface0]} style={styles.fade} />}
      </View>
      <TextLink onPress={toggle} style={styles.link}>
        {isExpanded ? 'Read less' : 'Read more'}
      </TextLink>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: platformMargin, paddingVertical: space(2) },
  collapsed: { maxHeight: 120, overflow: 'hidden' },
  fade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 50, pointerEvents: 'none' },
  link: { paddingVertical: space(1) },
})
