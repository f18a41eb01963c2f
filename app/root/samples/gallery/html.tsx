/*
 * Shows one block of sample HTML in the app's web view and fills the visit port so that both ways
 * of following an address answer with an alert.
 */
import { platformMargin, ScrollView } from 'brindo'
import { fillVisitPort } from '@/core-services/app-state/visit_port'
import { Alert } from '@/platform/windows/alert'
import { StyledWebView } from '@/ui-foundation/html/styled_webview'
import { everyTag } from '../sample_html'

export function GalleryHtml() {
  return (
    <ScrollView contentContainerStyle={{ padding: platformMargin }}>
      <StyledWebView html={everyTag} baseUrl="https://grace.example/pages/" />
    </ScrollView>
  )
}

// Runs when this module is first imported, not when the screen mounts, so the import alone puts
// both handlers in place.
fillVisitPort({
  proposeVisit: (address) => Alert.alert('Opens in the app', address),
  openURL: (address) => Alert.alert('Opens in the browser', address),
})
