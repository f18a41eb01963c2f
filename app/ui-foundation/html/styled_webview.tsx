import { Skeleton } from 'brindo'
import { lazy, Suspense } from 'react'
import type { HtmlViewProps } from './html_view'

// What parses HTML is large: it loads with the first text that needs it.
const HtmlView = lazy(async () => ({ default: (await import('./html_view')).HtmlView }))

export type StyledWebViewProps = Omit<HtmlViewProps, 'html'> & { html?: string | null | undefined }

/** Rich text that a church has written on the web, drawn with the app's own texts, colours and links. */
export function StyledWebView({ html, ...props }: StyledWebViewProps) {
  if (!html) return null
  return (
    <Suspense fallback={<Skeleton.Paragraph />}>
      <HtmlView html={html} {...props} />
    </Suspense>
  )
}
