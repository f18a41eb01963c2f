/**
 * Keeps an undo history as whole copies of the editor's content. Cursors are stored as paths of
 * child indexes, since a copy has other nodes than the original. `startOver` has to make the first
 * step; after that `noteCursor` belongs before a change and `record` after it.
 */
interface Cursor {
  anchor: number[]
  anchorOffset: number
  focus: number[]
  focusOffset: number
}

interface Step {
  content: Node
  cursor: Cursor | undefined
  isLetter: boolean
}

const MOST_STEPS = 100

/** The browser's own undo knows nothing of loaded content, and doubles the text after it. */
export function createHistory(editor: HTMLElement) {
  let steps: Step[] = []
  let position = -1

  // The first child of the editor's second child has the path 1, 0; the editor itself has an empty
  // one.
  function pathTo(target: Node): number[] {
    const path: number[] = []
    for (let node = target; node !== editor && node.parentNode; node = node.parentNode) {
      path.unshift([...node.parentNode.childNodes].indexOf(node as ChildNode))
    }
    return path
  }

  const nodeAt = (path: number[]): Node => path.reduce((node: Node, index) => node.childNodes[index] as Node, editor)

  function readCursor(): Cursor | undefined {
    const { anchorNode, anchorOffset = 0, focusNode, focusOffset = 0 } = getSelection() ?? {}
    if (!anchorNode || !focusNode || !editor.contains(anchorNode) || !editor.contains(focusNode)) return undefined
    return { anchor: pathTo(anchorNode), anchorOffset, focus: pathTo(focusNode), focusOffset }
  }

  /** The letters of one word make one step. */
  function record(isLetter: boolean): void {
    const continuesWord = isLetter && position === steps.length - 1 && steps[position]?.isLetter
    const step = { content: editor.cloneNode(true), cursor: readCursor(), isLetter }
    // Undone steps are cut off: at position 2 of five, three stay and the new one follows. A
    // further letter replaces the current step, so "c" and "ca" are undone together. Beyond the
    // limit the oldest go.
    steps = [...steps.slice(0, continuesWord ? position : position + 1), step].slice(-MOST_STEPS)
    position = steps.length - 1
  }

  return {
    record,
    canGo: (by: number) => Boolean(steps[position + by]),
    go(by: number): void {
      const step = steps[position + by]
      if (!step) return
      position += by
      // Copied once more, because inserting the stored nodes would empty the step.
      editor.replaceChildren(...step.content.cloneNode(true).childNodes)
      if (!step.cursor) return
      const { anchor, anchorOffset, focus, focusOffset } = step.cursor
      getSelection()?.setBaseAndExtent(nodeAt(anchor), anchorOffset, nodeAt(focus), focusOffset)
    },
    startOver(): void {
      steps = []
      record(false)
    },
    /** Before a change: undoing it brings the cursor back to where it was made. */
    noteCursor(): void {
      const step = steps[position]
      // The content is renewed with the cursor, so that its paths fit the nodes.
      if (step) Object.assign(step, { content: editor.cloneNode(true), cursor: readCursor() })
    },
  }
}
