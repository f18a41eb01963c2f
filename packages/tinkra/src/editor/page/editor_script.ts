/** Gives an editable element `loadHTML`, `run`, `travel`, `canTravel` and the event "editor-change". */
export const editorScript = String.raw`
function startEditor(editor) {
  const history = createHistory(editor)
  let reported = ''
  history.startOver()

  // The browser's commands leave spans and styles behind, and an emptied editor a line break.
  function readHTML() {
    const html = cleanCopyOf(editor).innerHTML
    return html === '<br>' || html === '<div><br></div>' ? '' : html
  }

  function report(html) {
    reported = html
    editor.dispatchEvent(new CustomEvent('editor-change', { detail: html }))
  }

  editor.loadHTML = (html) => {
    const content = parseClean(html)
    if (content.innerHTML === reported) return
    editor.replaceChildren(...content.childNodes)
    if (document.activeElement === editor && document.hasFocus()) getSelection().collapse(editor, editor.childNodes.length)
    history.startOver()
    report(readHTML())
  }

  editor.run = (command, value) => {
    history.noteCursor()
    document.execCommand(command, false, value)
  }

  editor.canTravel = history.canGo
  editor.travel = (by) => {
    if (!history.canGo(by)) return
    history.go(by)
    report(readHTML())
  }

  editor.addEventListener('input', ({ inputType, data }) => {
    // What is shown must be what is reported.
    for (const styled of editor.querySelectorAll('[style]')) styled.removeAttribute('style')
    const html = readHTML()
    if (html === reported) return
    history.record(/^insert(Composition)?Text$/.test(inputType) && /\S$/.test(data || ''))
    report(html)
  })

  editor.addEventListener('beforeinput', (event) => {
    const by = { historyUndo: -1, historyRedo: 1 }[event.inputType]
    if (by || event.inputType === 'formatUnderline') event.preventDefault()
    if (by) editor.travel(by)
    else history.noteCursor()
  })

  // The browser announces an undo only while its own history has one.
  editor.addEventListener('keydown', (event) => {
    const key = (event.ctrlKey || event.metaKey) && !event.altKey && event.key.toLowerCase()
    if (key !== 'z' && key !== 'y') return
    event.preventDefault()
    editor.travel(key === 'y' || event.shiftKey ? 1 : -1)
  })

  function plainTextAsHTML(text) {
    const holder = document.createElement('div')
    holder.textContent = text
    return holder.innerHTML.replace(/\r?\n/g, '<br>')
  }

  editor.addEventListener('paste', (event) => {
    event.preventDefault()
    const html = event.clipboardData.getData('text/html')
    const pasted = html ? parseClean(html).innerHTML : plainTextAsHTML(event.clipboardData.getData('text/plain'))
    if (pasted) editor.run('insertHTML', pasted)
  })

  // What is dropped would come in uncleaned.
  document.addEventListener('drop', (event) => event.preventDefault())
}
`
