import { Skeleton } from 'brindo'
import { lazyView } from '../lazy_view'
import type { HtmlViewProps } from './html_view'

// What parses HTML is large: it loads with the first text that needs it.
const HtmlView = lazyView(async () => (await import('./html_view')).HtmlView, <Skeleton.Paragraph />)

type StyledWebViewProps = Omit<HtmlViewProps, 'html'> & { html?: string | null | undefined }

/** Rich text that a church has written on the web, drawn with the app's own texts, colours and links. */
export function StyledWebView({ html, ...props }: StyledWebViewProps) {
  return html ? <HtmlView html={html} {...props} /> : null
}
