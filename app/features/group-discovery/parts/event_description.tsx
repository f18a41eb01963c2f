import { asHtml } from '@/ui-foundation/html/plain_text'
import { StyledWebView } from '@/ui-foundation/html/styled_webview'
import type { GroupEvent } from '../data/records'
import { GroupHighlight } from './group_highlight'

export function EventDescription({ event }: { event: GroupEvent }) {
  const { description } = event.attributes
  if (!description) return null
  return (
    <GroupHighlight title="Details">
      <StyledWebView html={asHtml(description)} />
    </GroupHighlight>
  )
}
