import { appIsLocked } from './app_lock'

let region: HTMLElement | undefined

const HIDDEN = 'position: fixed; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%)'

function drawRegion(): HTMLElement {
  const drawn = document.createElement('div')
  drawn.setAttribute('role', 'status')
  drawn.setAttribute('aria-atomic', 'false')
  drawn.style.cssText = HIDDEN
  document.body.append(drawn)
  return drawn
}

/** A browser tells what is added to a region that it knows already. */
const NOTICED = 100
/** Later nobody should come across it while reading the page. */
const FORGOTTEN = 10_000

export function announce(text: string): void {
  if (typeof document === 'undefined' || appIsLocked.get()) return
  region ??= drawRegion()
  const line = document.createElement('p')
  line.textContent = text
  setTimeout(() => region?.append(line), NOTICED)
  setTimeout(() => line.remove(), FORGOTTEN)
}

/** A browser begins at the top by itself. */
export function readFrom(_text: unknown): void {}
