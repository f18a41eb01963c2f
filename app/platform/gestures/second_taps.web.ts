const MOMENT = 700
const REACH = 44

let lastTap: { x: number; y: number } | undefined
const remember = ({ x, y, detail }: MouseEvent) => {
  // The keyboard's clicks have no place.
  if (detail > 0) lastTap = { x, y }
}
globalThis.document?.addEventListener('click', remember, true)

/** A browser gives its clicks to whatever lies on top. */
export function pageChanged(): void {
  if (!lastTap) return
  const cover = document.createElement('button')
  cover.disabled = true
  cover.ariaHidden = 'true'
  const { x, y } = lastTap
  const place = `left: ${x - REACH}px; top: ${y - REACH}px; width: ${2 * REACH}px; height: ${2 * REACH}px`
  cover.style.cssText = `position: fixed; z-index: 10000; opacity: 0; ${place}`
  // A modal dialog lies above all that is outside of it.
  const [dialog = document.body] = [...document.querySelectorAll('dialog[open]')].slice(-1)
  dialog.append(cover)
  setTimeout(() => cover.remove(), MOMENT)
}

export const keepsSecondTaps = {}
