// These run in the page: nothing from outside a function is there.

export interface AddedPage {
  /** Milliseconds from the answer to the picture of the longer list. */
  time: number
  /** In the whole page, by then. */
  elements: number
}

declare global {
  /** The requests for the list's pages: when each was answered, and how long the list was then. */
  var listReads: { answer?: { at: number; height: number } }[]
  var scrolledList: Element | undefined
}

export function watchReads(path: string): void {
  const send = window.fetch
  globalThis.listReads = []
  window.fetch = async (address, init) => {
    if (URL.parse(String(address))?.pathname !== path) return send(address, init)
    const read: (typeof listReads)[number] = {}
    listReads.push(read)
    const response = await send(address, init)
    read.answer = { at: performance.now(), height: globalThis.scrolledList?.scrollHeight ?? 0 }
    return response
  }
}

/** The list is what scrolls in the middle of the screen, once its first page is there. */
export function findList(): boolean {
  if (!listReads.some(({ answer }) => answer)) return false
  const scrolls = (element: Element) =>
    /auto|scroll/.test(getComputedStyle(element).overflowY) && element.scrollHeight > 1.5 * element.clientHeight
  globalThis.scrolledList = document.elementsFromPoint(innerWidth / 2, innerHeight / 2).find(scrolls)
  return Boolean(globalThis.scrolledList)
}

/** Scrolls until the list asks for a further page, and waits for its rows. Nothing comes of it at the list's end. */
export async function addPage(): Promise<AddedPage | undefined> {
  const patience = 8000
  const list = globalThis.scrolledList
  if (!list) return undefined
  const picture = () => new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)))
  const known = listReads.length

  let lastMove = performance.now()
  while (listReads.length === known) {
    const top = list.scrollTop
    list.scrollTop += list.clientHeight / 2
    if (list.scrollTop > top) lastMove = performance.now()
    else if (performance.now() - lastMove > patience) return undefined
    await picture()
    await picture()
  }
  for (;;) {
    await picture()
    const answer = listReads[known]?.answer
    if (!answer) continue
    const time = performance.now() - answer.at
    if (list.scrollHeight > answer.height) return { time, elements: document.querySelectorAll('*').length }
    if (time > patience) return undefined
  }
}
