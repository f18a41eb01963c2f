import { useModal } from '@/app-shell/hooks/use_toggle'

/** A picker's sheet, and what its list calls: applies the entry and closes the sheet. */
export function usePicker<Entry>(apply: (entry: Entry) => void) {
  const sheet = useModal()
  function pick(entry: Entry) {
    apply(entry)
    sheet.close()
  }
  return { ...sheet, pick }
}
