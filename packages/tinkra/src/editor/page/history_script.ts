/** The browser's own undo knows nothing of loaded content, and doubles the text after it. */
export const historyScript = `
const MOST_STEPS = 100

function createHistory(editor) {
  let steps = []
  let position = -1

  function pathTo(node) {
    const path = []
    for (; node !== editor; node = node.parentNode) path.unshift([...node.parentNode.childNodes].indexOf(node))
    return path
  }

  const nodeAt = (path) => path.reduce((node, index) => node.childNodes[index], editor)

  function readCursor() {
    const { anchorNode, anchorOffset, focusNode, focusOffset } = getSelection()
    if (!editor.contains(anchorNode) || !editor.contains(focusNode)) return null
    return { anchor: pathTo(anchorNode), anchorOffset, focus: pathTo(focusNode), focusOffset }
  }

  function go(by) {
    if (!steps[position + by]) return
    position += by
    const { content, cursor } = steps[position]
    editor.replaceChildren(...content.cloneNode(true).childNodes)
    if (cursor) {
      getSelection().setBaseAndExtent(nodeAt(cursor.anchor), cursor.anchorOffset, nodeAt(cursor.focus), cursor.focusOffset)
    }
  }

  // The letters of one word make one step.
  function record(isLetter) {
    const continuesWord = isLetter && position === steps.length - 1 && steps[position].isLetter
    const step = { content: editor.cloneNode(true), cursor: readCursor(), isLetter }
    steps = [...steps.slice(0, continuesWord ? position : position + 1), step].slice(-MOST_STEPS)
    position = steps.length - 1
  }

  return {
    record,
    go,
    canGo: (by) => Boolean(steps[position + by]),
    startOver() {
      steps = []
      record(false)
    },
    // Before a change: undoing it brings the cursor back to where it was made.
    noteCursor() {
      steps[position].content = editor.cloneNode(true)
      steps[position].cursor = readCursor()
    },
  }
}
`
