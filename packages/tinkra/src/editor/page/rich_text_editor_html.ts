// The page's scripts are texts, not functions: on a phone a function has lost its source.
import { cleaningScript } from './cleaning_script'
import { editorScript } from './editor_script'
import { historyScript } from './history_script'
import { pageStyles } from './page_styles'
import { toolbarHtml } from './toolbar_html'
import { toolbarScript } from './toolbar_script'

/** Whole in itself: it fetches nothing, and its policy sees to it that nothing in it can. */
export const RichTextEditorHtml = `<!DOCTYPE html>
<html lang="en">
<head>
  <meta charset="utf-8">
  <meta http-equiv="Content-Security-Policy" content="default-src 'none'; style-src 'unsafe-inline'; script-src 'unsafe-inline'">
  <meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1">
  <style>${pageStyles}</style>
  <script>${cleaningScript}${historyScript}${editorScript}${toolbarScript}</script>
</head>
<body>
  <input type="hidden" name="content">
  ${toolbarHtml}
  <div id="editor" contenteditable="true" role="textbox" aria-multiline="true" aria-label="Text"></div>
  <script>
    const editor = document.getElementById('editor')
    startEditor(editor)
    startToolbar(document.getElementById('toolbar'), editor)
    editor.addEventListener('editor-change', (event) => window.ReactNativeWebView.postMessage(event.detail))
    editor.focus()
  </script>
</body>
</html>`
