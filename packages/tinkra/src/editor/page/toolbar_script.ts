/** A tool that isn't named in `tools` is the browser's command of that name. */
export const toolbarScript = `
function startToolbar(toolbar, editor) {
  const linkRow = toolbar.querySelector('#link-row')
  const linkField = linkRow.querySelector('input')
  const linkProblem = linkRow.querySelector('#link-problem')
  // The selection moves into the address field, and has to come back.
  let lastRange = null

  function around(selector) {
    const start = lastRange && lastRange.startContainer
    const node = start && (start.childNodes[lastRange.startOffset] || start)
    return node && (node.nodeType === Node.ELEMENT_NODE ? node : node.parentElement)?.closest(selector)
  }

  function noteSelection() {
    const selection = getSelection()
    if (selection.rangeCount && editor.contains(selection.anchorNode)) lastRange = selection.getRangeAt(0).cloneRange()
  }

  function returnToText() {
    if (editor.contains(getSelection().anchorNode)) return editor.focus()
    editor.focus()
    if (!lastRange) return
    getSelection().removeAllRanges()
    getSelection().addRange(lastRange)
  }

  function changeLink(command, address) {
    const link = around('a')
    if (link && getSelection().isCollapsed) getSelection().selectAllChildren(link)
    linkRow.hidden = true
    editor.run(command, address)
  }

  const tools = {
    heading: () => editor.run('formatBlock', around('h1') ? 'div' : 'h1'),
    quote: () => (around('blockquote') ? editor.run('outdent') : editor.run('formatBlock', 'blockquote')),
    undo: () => editor.travel(-1),
    redo: () => editor.travel(1),
    link() {
      linkRow.hidden = !linkRow.hidden
      linkProblem.hidden = true
      linkField.value = around('a')?.getAttribute('href') ?? ''
      if (!linkRow.hidden) linkField.focus()
    },
    setLink() {
      const address = linkField.value.trim()
      linkProblem.hidden = isAllowedAddress(address)
      if (linkProblem.hidden) changeLink('createLink', address)
      else linkField.focus()
    },
    unlink: () => changeLink('unlink'),
  }

  const marks = { link: 'a', heading: 'h1', quote: 'blockquote', insertUnorderedList: 'ul', insertOrderedList: 'ol' }

  function showState() {
    noteSelection()
    for (const button of toolbar.querySelectorAll('.tools button')) {
      const { tool } = button.dataset
      if (tool === 'undo' || tool === 'redo') button.disabled = !editor.canTravel(tool === 'undo' ? -1 : 1)
      else if (marks[tool]) button.setAttribute('aria-pressed', Boolean(around(marks[tool])))
      else if (!tool.endsWith('dent')) button.setAttribute('aria-pressed', document.queryCommandState(tool))
    }
  }

  function use(tool) {
    returnToText()
    noteSelection()
    if (tools[tool]) tools[tool]()
    else editor.run(tool)
    showState()
  }

  toolbar.addEventListener('click', ({ target }) => {
    const button = target.closest('button')
    if (button) use(button.dataset.tool)
  })
  // A press on a tool leaves the focus, and the keyboard, with the text.
  toolbar.addEventListener('mousedown', (event) => {
    if (event.target !== linkField) event.preventDefault()
  })
  linkField.addEventListener('keydown', (event) => {
    const tool = { Enter: 'setLink', Escape: 'link' }[event.key]
    if (!tool) return
    event.preventDefault()
    use(tool)
  })
  document.addEventListener('selectionchange', showState)
  editor.addEventListener('editor-change', showState)
  showState()
}
`
