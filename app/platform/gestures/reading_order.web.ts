/**
 * A recycling list puts its cells anywhere in the page and places them by their styles. Browsers read and tab through
 * the page, where an event would then stand under another day: so the cells are sorted when scrolling rests.
 */
export function keepReadingOrder(): void {
  let timer: ReturnType<typeof setTimeout>
  const sortSoon = () => {
    clearTimeout(timer)
    timer = setTimeout(sortCells, SETTLING_TIME)
  }
  globalThis.document?.addEventListener('scrollend', sortSoon, true)
  globalThis.document?.addEventListener('keydown', ({ key }) => key === 'Tab' && sortCells(), true)
}

/** A list goes on drawing cells ahead for a moment. */
const SETTLING_TIME = 500

function sortCells(): void {
  for (const list of document.querySelectorAll('div')) {
    if (list.childElementCount > 1 && Array.from(list.children).every(isCell)) sort(list)
  }
}

const isCell = (element: Element): element is HTMLElement =>
  element instanceof HTMLElement && element.style.position === 'absolute' && element.style.top !== ''

const placeOf = ({ style }: HTMLElement) => [Number.parseFloat(style.top), Number.parseFloat(style.left)] as const

function sort(list: HTMLElement): void {
  const cells = Array.from(list.children).filter(isCell)
  cells.sort((one, other) => {
    const [[top, left], [otherTop, otherLeft]] = [placeOf(one), placeOf(other)]
    return top - otherTop || left - otherLeft
  })
  let next: Element | null = null
  for (const cell of cells.reverse()) {
    // One that is moved would lose the focus: the others are moved around it.
    if (cell.nextElementSibling !== next && !cell.contains(document.activeElement)) list.insertBefore(cell, next)
    next = cell
  }
}
