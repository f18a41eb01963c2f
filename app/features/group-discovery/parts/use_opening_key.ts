import { useState } from 'react'

/** Another number at each opening of a sheet. As a key it starts the content afresh, also while the old one slides away. */
export function useOpeningKey(isVisible: boolean): number {
  const [last, setLast] = useState({ isVisible, openings: 0 })
  if (last.isVisible !== isVisible) setLast({ isVisible, openings: last.openings + (isVisible ? 1 : 0) })
  return last.openings
}
