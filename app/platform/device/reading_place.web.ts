import type { HostInstance } from 'react-native'

/** Leaves the focus alone where it has a place. */
export function readOnFrom(place: HostInstance | null): void {
  if (!(place instanceof HTMLElement) || document.activeElement !== document.body) return
  place.tabIndex = -1
  place.focus({ preventScroll: true })
}
