import type { CSSProperties } from 'react'

/** The look of the browser's own inputs where they stand for a phone's picker. */
export const fieldStyle: CSSProperties = {
  boxSizing: 'border-box',
  flex: 1,
  minWidth: 0,
  minHeight: 44,
  padding: '0 8px',
  border: 0,
  borderRadius: 8,
  background: '#78788029',
  font: '17px system-ui, sans-serif',
}
