/*
 * Turns an element into an editor whose content leaves it only as cleaned HTML. Typing, pasting
 * and toolbar commands end in the input listener, which records a step in the history and reports
 * the new HTML; loading and travelling change the nodes directly and report by themselves. The
 * last reported HTML is kept, so that content which is already known starts nothing.
 */
import { cleanCopyOf, parseClean } from './cleaning.ts'
import { createHistory } from './history.ts'

export interface Editor {
  loadHTML: (html: string) => void
  /** Runs a command of the browser's. */
  run: (command: string, value?: string) => void
  /**
   * Negative numbers go back, positive ones forward.
   */
  canTravel: (by: number) => boolean
  travel: (by: number) => void
}

function plainTextAsHTML(text: string): string {
  // Setting text and reading HTML escapes it: "a < b", a line break and "c" become "a &lt;
  // b<br>c".
  const holder = document.createElement('div')
  holder.textContent = text
  return holder.innerHTML.replace(/\r?\n/g, '<br>')
}

/** The browser's commands for lists make the text anew, and leave the cursor before it. */
function keepingCursor(element: HTMLElement, work: () => void): void {
  // Remembers the cursor as a count of characters, because the nodes may be replaced. With a wider
  // selection, or a cursor at the start of a text, the count stays 0 and nothing is moved.
  const selection = getSelection()
  const before = document.createRange()
  before.setStart(element, 0)
  if (selection?.isCollapsed && selection.anchorNode?.nodeType === Node.TEXT_NODE && selection.anchorOffset > 0) {
    before.setEnd(selection.anchorNode, selection.anchorOffset)
  }
  let rest = before.toString().length
  work()
  const texts = document.createTreeWalker(element, NodeFilter.SHOW_TEXT)
  while (rest > 0 && texts.nextNode()) {
    const { length } = texts.currentNode as Text
    // With texts "abc" and "def" and 5 to go, the first leaves 2, and the cursor lands behind
    // "de".
    if (rest <= length) selection?.collapse(texts.currentNode, rest)
    rest -= length
  }
}

/** Makes an editable element an editor, which tells of each change. */
export function startEditor(element: HTMLElement, onChange: (html: string) => void): Editor {
  const history = createHistory(element)
  let reported = ''
  history.startOver()

  /** The browser's commands leave spans and styles behind, and an emptied editor a line break. */
  function readHTML(): string {
    const html = cleanCopyOf(element).innerHTML
    return html === '<br>' || html === '<div><br></div>' ? '' : html
  }

  function report(html: string): void {
    // Set before the callback, so that a receiver who loads the same HTML again is stopped in
    // `loadHTML`.
    reported = html
    onChange(html)
  }

  function loadHTML(html: string): void {
    const content = parseClean(html)
    // Going on would move the cursor and empty the history for nothing.
    if (content.innerHTML === reported) return
    element.replaceChildren(...content.childNodes)
    if (document.activeElement === element && document.hasFocus()) {
      getSelection()?.collapse(element, element.childNodes.length)
    }
    history.startOver()
    report(readHTML())
  }

  function run(command: string, value?: string): void {
    history.noteCursor()
    // The command raises an input event, and its listener does the recording and reporting.
    const work = () => void document.execCommand(command, false, value)
    if (command.endsWith('List')) keepingCursor(element, work)
    else work()
  }

  function travel(by: number): void {
    if (!history.canGo(by)) return
    history.go(by)
    report(readHTML())
  }

  element.addEventListener('input', (event) => {
    const { inputType, data } = event as InputEvent
    // What is shown must be what is reported.
    for (const styled of element.querySelectorAll('[style]')) styled.removeAttribute('style')
    const html = readHTML()
    if (html === reported) return
    // Only typed text that doesn't end in a space counts as a letter, so a space closes the word's
    // step.
    history.record(/^insert(Composition)?Text$/.test(inputType) && /\S$/.test(data || ''))
    report(html)
  })

  element.addEventListener('beforeinput', (event) => {
    const { inputType } = event
    const by = { historyUndo: -1, historyRedo: 1 }[inputType]
    // Undo and redo belong to the history here. Underlining is refused because the cleaning keeps
    // no element for it.
    if (by || inputType === 'formatUnderline') event.preventDefault()
    if (by) travel(by)
    else history.noteCursor()
  })

  // The browser announces an undo only while its own history has one.
  element.addEventListener('keydown', (event) => {
    const key = (event.ctrlKey || event.metaKey) && !event.altKey && event.key.toLowerCase()
    if (key !== 'z' && key !== 'y') return
    event.preventDefault()
    travel(key === 'y' || event.shiftKey ? 1 : -1)
  })

  element.addEventListener('paste', (event) => {
    event.preventDefault()
    const contentOf = (type: string) => event.clipboardData?.getData(type) ?? ''
    const html = contentOf('text/html')
    // Rich content wins over plain text, and is cleaned before it touches the page.
    const pasted = html ? parseClean(html).innerHTML : plainTextAsHTML(contentOf('text/plain'))
    if (pasted) run('insertHTML', pasted)
  })

  // What is dropped would come in uncleaned.
  document.addEventListener('drop', (event) => event.preventDefault())

  return { loadHTML, run, canTravel: history.canGo, travel }
}
