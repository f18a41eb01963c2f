const MOMENT = 700
const REACH = 44

let lastTouch = { x: 0, y: 0 }
globalThis.document?.addEventListener('pointerdown', ({ x, y }) => (lastTouch = { x, y }), true)

/** A browser gives its clicks to whatever lies on top. */
export function pageChanged(): void {
  const cover = document.createElement('button')
  cover.disabled = true
  cover.ariaHidden = 'true'
  const { x, y } = lastTouch
  const place = `left: ${x - REACH}px; top: ${y - REACH}px; width: ${2 * REACH}px; height: ${2 * REACH}px`
  cover.style.cssText = `position: fixed; z-index: 10000; opacity: 0; ${place}`
  document.body.append(cover)
  setTimeout(() => cover.remove(), MOMENT)
}

export const keepsSecondTaps = {}
