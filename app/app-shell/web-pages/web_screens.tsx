import { Heading, maxHeaderFontSizeMultiplier, platformMargin, space, useColorToEdges } from 'brindo'
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { appEvents, VISIT_DEEP_LINK_EVENT } from '@/core-services/app-state/app_events'
import { useCurrentOrganization } from '@/core-services/session/session_context'
import { useHeaderSize } from '@/platform/navigation/header_height'
import type { PageState } from '@/platform/web-view/web_view'
import { NotFound } from '@/ui-foundation/empty-states/not_found'
import { HeaderGradient } from '@/ui-foundation/headers/header_gradient'
import { MinimalBackButton } from '@/ui-foundation/headers/minimal_back_button'
import { Modal, useCloseForVisits } from '@/ui-foundation/modal/modal'
import { askToDiscard } from '@/ui-foundation/modal/unsaved_changes'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { queryValue } from '../addresses/address_parts'
import { InterceptingWebView, type PageHandle } from './intercepting_web_view'
import type { WebViewMessage } from './page_messages'
import { withoutChurchName } from './page_title'

export interface WebScreensProps {
  /** None while nothing is shown. */
  url: string | undefined
  onDismiss: () => void
  /** Another address stands for the same page from now on. */
  onUrlChange: (url: string) => void
}

/** Pages of the church above the whole app, with a way back through those that were visited. */
export function WebScreens({ url, onDismiss, onUrlChange }: WebScreensProps) {
  const page = useRef<{ goBack: () => void }>(null)
  // The last page stays while it slides away.
  const [shown, setShown] = useState({ url: url ?? '', history: 0, beginsAnew: false })
  if (url !== undefined && url !== shown.url) {
    setShown({ url, history: shown.history + (shown.beginsAnew ? 1 : 0), beginsAnew: false })
  }

  // Not before the person has agreed to leave what is typed there.
  useCloseForVisits(url !== undefined, onDismiss)
  useEffect(
    () =>
      appEvents.on(VISIT_DEEP_LINK_EVENT, (opensScreen) => {
        if (!opensScreen) setShown((current) => ({ ...current, beginsAnew: true }))
      }),
    [],
  )

  return (
    <Modal
      visible={url !== undefined}
      presentationStyle="fullScreen"
      onClose={onDismiss}
      beforeClose={() => page.current?.goBack()}
    >
      <WebPage key={shown.history} ref={page} url={shown.url} onClose={onDismiss} onUrlChange={onUrlChange} />
    </Modal>
  )
}

interface WebPageProps {
  ref: Ref<{ goBack: () => void }>
  url: string
  onClose: () => void
  onUrlChange: (url: string) => void
}

function WebPage({ ref, url, onClose, onUrlChange }: WebPageProps) {
  const webView = useRef<PageHandle>(null)
  const shownPage = useRef<string>(undefined)
  /** From the press on "back" until the earlier page has begun: a reload any sooner would keep the later one. */
  const leftPage = useRef<string>(undefined)
  const [title, setTitle] = useState('')
  const [canGoBack, setCanGoBack] = useState(false)
  const [isNotFound, setIsNotFound] = useState(false)
  const { attributes: church } = useCurrentOrganization()

  const stepBack = () => {
    setIsNotFound(false)
    if (!canGoBack) return onClose()
    leftPage.current = shownPage.current
    webView.current?.goBack()
  }
  const goBack = () => (webView.current?.hasTyped ? askToDiscard(stepBack) : stepBack())
  useImperativeHandle(ref, () => ({ goBack }))

  const followPage = (page: PageState) => {
    shownPage.current = page.url
    setCanGoBack(page.canGoBack)
    // The address that signs the person in stands only for the page that it leads to.
    const firstPage = queryValue(url, 'redirect')
    if (firstPage !== undefined && page.url && !page.url.endsWith(firstPage)) onUrlChange(page.url)
  }
  const followReturn = ({ type, url = '' }: WebViewMessage) => {
    // The way back was a step within the page. To load what follows the form anew would send it once more.
    if (type === 'formSent') leftPage.current = undefined
    if (type !== 'begun') return
    const hasReturned = leftPage.current !== undefined && leftPage.current !== url
    leftPage.current = undefined
    if (!hasReturned) return
    // Or a link to the later page, which is still the address here, would lead nowhere.
    onUrlChange(url)
    // What was done on the later page may have changed this one.
    webView.current?.reload()
  }
  return (
    <View style={styles.page}>
      <SetSystemBarsStyles scenario="default" />
      <PageHeader title={title} onBack={goBack} />
      <View style={styles.page}>
        <InterceptingWebView
          ref={webView}
          path={url}
          sign={false}
          onNavigationStateChange={followPage}
          onMessage={followReturn}
          onLoadEnd={(page) => setTitle(withoutChurchName(page.title, church?.['name']))}
          onHttpError={() => setIsNotFound(true)}
          containerStyle={isNotFound && { opacity: 0 }}
        />
        {isNotFound && <NotFound style={StyleSheet.absoluteFill} />}
      </View>
    </View>
  )
}

function PageHeader({ title, onBack }: { title: string; onBack: () => void }) {
  const { bar, statusBar } = useHeaderSize()
  const toEdges = useColorToEdges(platformMargin - space(1))
  return (
    <HeaderGradient style={[styles.header, toEdges, { height: bar + statusBar, paddingTop: statusBar }]}>
      <View style={styles.side}>
        <MinimalBackButton onPress={onBack} />
      </View>
      <Heading level={3} numberOfLines={1} maxFontSizeMultiplier={maxHeaderFontSizeMultiplier} style={styles.title}>
        {title}
      </Heading>
      <View style={styles.side} />
    </HeaderGradient>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  header: {
    flexGrow: 0,
    flexBasis: 'auto',
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  title: { flexShrink: 1, color: 'white' },
  /** The same on both sides, so that the title stands in the middle. */
  side: { width: 44, alignItems: 'flex-start' },
})
