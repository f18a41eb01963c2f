/** A note up to a text that was put below it, and what it was before. */
export interface Addition {
  before: string
  upToText: string
}

/**
 * Puts a text below a note. If an earlier try has arrived, the text takes its place; whatever else is there was written
 * elsewhere, and stays.
 */
export function addText(note: string, text: string, tried?: Addition): Addition & { body: string } {
  const hasArrived = tried && `${note}\n`.startsWith(`${tried.upToText}\n`)
  const before = hasArrived ? tried.before : note
  const upToText = [before, text].filter(Boolean).join('\n')
  return { before, upToText, body: upToText + (hasArrived ? note.slice(tried.upToText.length) : '') }
}
