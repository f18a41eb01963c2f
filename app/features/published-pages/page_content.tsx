import { platformMargin, useTheme } from 'brindo'
import { ScrollView, StyleSheet, View } from 'react-native'
import { buildOrganizationOriginForCurrentEnvironment } from '../../app-shell/addresses/church_site'
import { StyledWebView } from '../../ui-foundation/html/styled_webview'
import { RenderBlock } from './blocks/render_block'
import type { PageBlock } from './published_page'

interface PageContentProps {
  /** HTML, shown where there are no blocks. */
  content: string | null | undefined
  blocks: readonly PageBlock[] | null | undefined
}

export function PageContent({ content, blocks }: PageContentProps) {
  const { surface0 } = useTheme()
  return (
    <View style={[styles.column, { backgroundColor: surface0 }]}>
      {blocks && blocks.length > 0 ? (
        blocks.map((block, index) => (
          <RenderBlock key={index} block={block} index={index} nextBlockType={blocks[index + 1]?.type} />
        ))
      ) : (
        <StyledWebView
          html={content}
          baseUrl={buildOrganizationOriginForCurrentEnvironment()}
          openLinksInApp
          useHardwareLayerTypeForAndroid
        />
      )}
    </View>
  )
}

export function ScrollContent(props: PageContentProps) {
  const { surface0 } = useTheme()
  return (
    <ScrollView style={{ backgroundColor: surface0 }}>
      <PageContent {...props} />
    </ScrollView>
  )
}

const styles = StyleSheet.create({ column: { width: '100%', padding: platformMargin } })
