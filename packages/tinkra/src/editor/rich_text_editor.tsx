import { useLayoutEffect, useRef } from 'react'
import { host, type ScriptedPage } from '../host'
import { RichTextEditorHtml } from './page/rich_text_editor_html'

// A script for a web view ends in a plain value: iOS fails on a result that it can't carry over.
const pageScript = `window.setEditorText = (text) => document.getElementById('editor').loadHTML(text); true`

/** Does nothing in a page that hasn't loaded yet. */
const scriptToLoad = (html: string) => `window.setEditorText && setEditorText(${JSON.stringify(html)}); true`

type RichTextEditorProps = {
  value: string
  /** Gets the whole HTML after each change, also when a new `value` has changed it. */
  onChange: (html: string) => void
}

export function RichTextEditor({ value, onChange }: RichTextEditorProps) {
  const { WebView } = host()
  const page = useRef<ScriptedPage>(null)
  /** What the page has just reported isn't sent back to it: the cursor would jump. */
  const lastKnown = useRef(value)

  // In a later effect the next letter may be known already, and the older value would be sent over it.
  useLayoutEffect(() => {
    if (value === lastKnown.current) return
    lastKnown.current = value
    page.current?.injectJavaScript(scriptToLoad(value))
  }, [value])

  return (
    <WebView
      ref={page}
      title="Rich text editor"
      html={RichTextEditorHtml}
      pageScript={pageScript}
      hideKeyboardAccessoryView
      onLoadEnd={() => page.current?.injectJavaScript(scriptToLoad(value))}
      onMessage={(html) => {
        lastKnown.current = html
        onChange(html)
      }}
    />
  )
}
