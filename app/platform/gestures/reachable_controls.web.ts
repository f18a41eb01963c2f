/** What a finger needs, in points. */
const TOUCH_SIZE = 44

const controls = '[tabindex="0"], [aria-disabled="true"], button, a[href], input, select, textarea'

/** Mends gaps of the toolkit's browser version, for everything that can be pressed. */
export function makeControlsReachable(): void {
  globalThis.document?.addEventListener('keydown', pressByKey, true)
  globalThis.document?.addEventListener('click', passOnNearMiss, true)
}

/**
 * The toolkit leaves Enter on a link to the browser, which follows only real anchors, and takes the space bar for
 * buttons alone.
 */
const pressedBy: Record<string, string> = {
  Enter: '[role="link"]:not(a[href])',
  ' ': ':is([role="checkbox"], [role="radio"], [role="tab"]):not(input)',
}

function pressByKey(event: KeyboardEvent): void {
  const { target } = event
  const controls = pressedBy[event.key]
  if (!controls || event.repeat || !(target instanceof HTMLElement)) return
  if (!target.matches(controls) || target.ariaDisabled === 'true') return
  event.preventDefault()
  target.click()
}

/**
 * The toolkit ignores `hitSlop`. Larger elements would cover their neighbours, so a press beside a small control is
 * handed to it instead, unless it has hit another one, or a picture.
 */
function passOnNearMiss(event: MouseEvent): void {
  const isByPointer = event.isTrusted && event.detail > 0
  if (!isByPointer || !(event.target instanceof Element) || event.target.closest('[role="img"]')) return
  const surroundings = event.target.closest(controls) ?? document
  const [nearest] = [...surroundings.querySelectorAll<HTMLElement>(controls)]
    .map((control) => ({ control, distance: distanceWithinReach(control, event) }))
    .filter(({ distance }) => distance < Infinity)
    .sort((one, other) => one.distance - other.distance)
  if (!nearest) return
  event.stopPropagation()
  nearest.control.focus({ preventScroll: true })
  nearest.control.click()
}

/** Infinite where the press lies outside the control's touch area, or something covers the control. */
function distanceWithinReach(control: HTMLElement, { clientX, clientY }: MouseEvent): number {
  const { x, y, width, height } = control.getBoundingClientRect()
  const [middleX, middleY] = [x + width / 2, y + height / 2]
  const [across, down] = [Math.abs(clientX - middleX), Math.abs(clientY - middleY)]
  if (across > Math.max(width, TOUCH_SIZE) / 2 || down > Math.max(height, TOUCH_SIZE) / 2) return Infinity
  const distance = Math.hypot(Math.max(across - width / 2, 0), Math.max(down - height / 2, 0))
  const isWordInText = getComputedStyle(control).display === 'inline'
  const isInFront = control.contains(document.elementFromPoint(middleX, middleY))
  return distance > 0 && isInFront && !isWordInText ? distance : Infinity
}
