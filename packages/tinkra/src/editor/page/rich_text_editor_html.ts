import { pageScript } from './page_script'
import { pageStyles } from './page_styles'
import { toolbarHtml } from './toolbar_html'

/** Whole in itself: it fetches nothing, and its policy sees to it that nothing in it can. */
export const RichTextEditorHtml = `<!DOCTYPE html>
<html lang="en">
<head>
  <meta charset="utf-8">
  <meta http-equiv="Content-Security-Policy" content="default-src 'none'; style-src 'unsafe-inline'; script-src 'unsafe-inline'">
  <meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1">
  <style>${pageStyles}</style>
  <script>${pageScript}</script>
</head>
<body>
  <input type="hidden" name="content">
  ${toolbarHtml}
  <div id="editor" contenteditable="true" role="textbox" aria-multiline="true" aria-label="Text"></div>
  <script>startPage()</script>
</body>
</html>`
