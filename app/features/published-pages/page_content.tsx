import { platformMargin, ScrollView, useTheme } from 'brindo'
import { useDeferredValue } from 'react'
import { StyleSheet, View } from 'react-native'
import { buildOrganizationOriginForCurrentEnvironment } from '@/app-shell/addresses/church_site'
import { StyledWebView } from '@/ui-foundation/html/styled_webview'
import { RenderBlock } from './blocks/render_block'
import type { PageBlock } from './published_page'

interface PageContentProps {
  /** HTML, shown where there are no blocks. */
  content: string | null | undefined
  blocks: readonly PageBlock[]
}

export function PageContent({ content, blocks }: PageContentProps) {
  const { surface0 } = useTheme()
  return (
    <View style={[styles.column, { backgroundColor: surface0 }]}>
      {blocks.length > 0 ? (
        <Blocks blocks={blocks} />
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

/** As many as fill the screen of a phone. */
const FIRST_BLOCKS = 3

/** A long page: its beginning shows before the rest is drawn. */
function Blocks({ blocks }: { blocks: readonly PageBlock[] }) {
  const drawn = useDeferredValue(blocks, blocks.slice(0, FIRST_BLOCKS))
  return drawn.map((block, index) => (
    <RenderBlock key={index} block={block} index={index} nextBlockType={blocks[index + 1]?.type} />
  ))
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
