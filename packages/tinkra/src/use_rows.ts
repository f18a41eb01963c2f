import { useRef, useState } from 'react'

/** The rows of a form. Each has an id, so that a field keeps its focus when a row above it goes. */
export function useRows<Row>(firstRows: () => Row[]) {
  const [entries, setEntries] = useState(() => firstRows().map((row, id) => ({ id, row })))
  const nextId = useRef(entries.length)
  return {
    entries,
    rows: entries.map(({ row }) => row),
    add(row: Row) {
      const id = nextId.current++
      setEntries((before) => [...before, { id, row }])
    },
    replace: (id: number, row: Row) =>
      setEntries((before) => before.map((entry) => (entry.id === id ? { id, row } : entry))),
    remove: (id: number) => setEntries((before) => before.filter((entry) => entry.id !== id)),
  }
}
