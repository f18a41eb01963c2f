/*
 * Connects the buttons and the link row with the editor. A click brings the selection back to the
 * text, runs the tool and then shows the new state. The last range inside the text is shared by
 * all of this, because the real selection leaves the text while an address is typed.
 */
import { isAllowedAddress } from './cleaning.ts'
import type { Editor } from './editor.ts'

/** The elements that show a tool as pressed, where the browser can't tell. */
const MARKS: Record<string, string> = {
  link: 'a',
  heading: 'h1',
  quote: 'blockquote',
  insertUnorderedList: 'ul',
  insertOrderedList: 'ol',
}

/** Answers the function that shows which tools are in use. */
export function startToolbar(toolbar: HTMLElement, element: HTMLElement, editor: Editor): () => void {
  const linkRow = toolbar.querySelector('#link-row') as HTMLElement
  const linkField = linkRow.querySelector('input') as HTMLInputElement
  const linkProblem = linkRow.querySelector('#link-problem') as HTMLElement
  /** The selection moves into the address field, and has to come back. */
  let lastRange: Range | undefined

  const holdsSelection = () => element.contains(getSelection()?.anchorNode ?? null)

  function around(selector: string): Element | null | undefined {
    const start = lastRange?.startContainer
    // A range that starts in an element means the child at its offset; a text has no children and
    // stands for itself.
    const node = start?.childNodes[lastRange?.startOffset ?? 0] ?? start
    return (node instanceof Element ? node : node?.parentElement)?.closest(selector)
  }

  function noteSelection(): void {
    // While the selection is elsewhere, the last range in the text stays. The copy doesn't follow
    // later moves of the selection.
    if (holdsSelection()) lastRange = getSelection()?.getRangeAt(0).cloneRange()
  }

  function returnToText(): void {
    // Asked before focusing, which may itself put a cursor into the text.
    const isThere = holdsSelection()
    element.focus()
    if (isThere || !lastRange) return
    getSelection()?.removeAllRanges()
    getSelection()?.addRange(lastRange)
  }

  function changeLink(command: string, address?: string): void {
    const link = around('a')
    // With a bare cursor in a link, the whole link is changed or removed.
    if (link && getSelection()?.isCollapsed) getSelection()?.selectAllChildren(link)
    linkRow.hidden = true
    editor.run(command, address)
  }

  /** A tool that isn't named here is the browser's command of that name. */
  const tools: Record<string, () => void> = {
    heading: () => editor.run('formatBlock', around('h1') ? 'div' : 'h1'),
    // A quote is left by outdenting, while a heading becomes a plain block.
    quote: () => (around('blockquote') ? editor.run('outdent') : editor.run('formatBlock', 'blockquote')),
    undo: () => editor.travel(-1),
    redo: () => editor.travel(1),
    link() {
      // The same tool opens and closes the row, so Escape can use it too.
      linkRow.hidden = !linkRow.hidden
      linkProblem.hidden = true
      linkField.value = around('a')?.getAttribute('href') ?? ''
      if (!linkRow.hidden) linkField.focus()
    },
    setLink() {
      const address = linkField.value.trim()
      // An address without a scheme, such as a bare host name, isn't allowed: the problem shows
      // and the row stays open.
      linkProblem.hidden = isAllowedAddress(address)
      if (linkProblem.hidden) changeLink('createLink', address)
      else linkField.focus()
    },
    unlink: () => changeLink('unlink'),
  }

  function showState(): void {
    // Comes first, as `around` looks at the noted range.
    noteSelection()
    for (const button of toolbar.querySelectorAll<HTMLButtonElement>('.tools button')) {
      const { tool = '' } = button.dataset
      const mark = MARKS[tool]
      const show = (isPressed: boolean) => button.setAttribute('aria-pressed', String(isPressed))
      // Undo and redo are disabled rather than pressed. Indent and outdent, the names ending in
      // "dent", have no state to show.
      if (tool === 'undo' || tool === 'redo') button.disabled = !editor.canTravel(tool === 'undo' ? -1 : 1)
      else if (mark) show(Boolean(around(mark)))
      else if (!tool.endsWith('dent')) show(document.queryCommandState(tool))
    }
  }

  function use(tool = ''): void {
    // The order matters: commands work on the real selection, and `around` on the noted one.
    returnToText()
    noteSelection()
    const run = tools[tool] ?? (() => editor.run(tool))
    run()
    showState()
  }

  toolbar.addEventListener('click', ({ target }) => {
    // The click may land on something inside the button.
    const button = (target as Element).closest('button')
    if (button) use(button.dataset['tool'])
  })
  // A press on a tool leaves the focus, and the keyboard, with the text.
  toolbar.addEventListener('mousedown', (event) => {
    // The address field needs its presses to take the focus and place a cursor.
    if (event.target !== linkField) event.preventDefault()
  })
  linkField.addEventListener('keydown', (event) => {
    const tool = { Enter: 'setLink', Escape: 'link' }[event.key]
    if (!tool) return
    event.preventDefault()
    use(tool)
  })
  document.addEventListener('selectionchange', showState)
  showState()
  return showState
}
