import { startEditor } from './editor.ts'
import { startToolbar } from './toolbar.ts'

/** The web view's way to the app. */
declare const ReactNativeWebView: { postMessage: (text: string) => void }

export function startPage(): void {
  const element = document.getElementById('editor') as HTMLElement
  let showState = () => {}
  const editor = startEditor(element, (html) => {
    showState()
    ReactNativeWebView.postMessage(html)
  })
  showState = startToolbar(document.getElementById('toolbar') as HTMLElement, element, editor)
  // For the app's own script.
  Object.assign(element, { loadHTML: editor.loadHTML })
  element.focus()
}
