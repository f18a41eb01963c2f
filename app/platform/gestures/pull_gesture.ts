interface PullGesture {
  /** How far the person has pulled so far, in points; 0 when the pull was given up. */
  onPull: (distance: number) => void
  onRelease: (distance: number) => void
}

/** The wheel has no release: a pause of this many milliseconds is one. */
const wheelPause = 150

/** Watches for a pull below the top edge, by finger or by wheel. Returns the function that ends it. */
export function watchPulls(frame: HTMLElement, { onPull, onRelease }: PullGesture): () => void {
  let start: Touch | undefined
  let distance = 0
  let wheelTimer: ReturnType<typeof setTimeout> | undefined
  let wheelStartedAtTop = false

  const release = () => {
    if (distance > 0) onRelease(distance)
    distance = 0
  }
  const pullTo = (next: number) => {
    distance = Math.max(0, next)
    onPull(distance)
  }

  const onTouchStart = (event: TouchEvent) => {
    start = event.touches.length === 1 && isAtTop(event.target, frame) ? event.touches[0] : undefined
  }
  const onTouchMove = (event: TouchEvent) => {
    const touch = event.touches[0]
    if (!start || !touch) return
    const down = (touch.clientY - start.clientY) * directionOf(frame)
    const across = Math.abs(touch.clientX - start.clientX)
    if (distance === 0 && (down <= 0 || across > down)) {
      start = undefined
      return
    }
    event.preventDefault()
    pullTo(down / 2)
  }
  const onWheel = (event: WheelEvent) => {
    if (wheelTimer === undefined) wheelStartedAtTop = isAtTop(event.target, frame)
    clearTimeout(wheelTimer)
    wheelTimer = setTimeout(() => {
      wheelTimer = undefined
      release()
    }, wheelPause)
    if (wheelStartedAtTop) pullTo(distance - (event.deltaY * directionOf(frame)) / 2)
  }

  const ended = new AbortController()
  const { signal } = ended
  frame.addEventListener('touchstart', onTouchStart, { signal, passive: true })
  frame.addEventListener('touchmove', onTouchMove, { signal, passive: false })
  frame.addEventListener('touchend', release, { signal })
  frame.addEventListener('touchcancel', release, { signal })
  frame.addEventListener('wheel', onWheel, { signal, passive: true })
  return () => {
    clearTimeout(wheelTimer)
    ended.abort()
  }
}

/** An inverted list is drawn upside down: its top edge lies at the bottom, and is pulled upwards. */
const directionOf = (frame: HTMLElement) => (new DOMMatrix(getComputedStyle(frame).transform).d < 0 ? -1 : 1)

/** Nothing between the touched place and the frame is scrolled down. */
function isAtTop(target: EventTarget | null, frame: HTMLElement): boolean {
  for (let element = target as Element | null; element && element !== frame; element = element.parentElement) {
    if (element.scrollTop > 0) return false
  }
  return true
}
