import { useState } from 'react'
import { useModal } from '@/app-shell/hooks/use_toggle'

/** A list's one sheet for whichever person was pressed: rows are recycled. The person stays while it slides away. */
export function usePersonSheet() {
  const { isVisible, open, close } = useModal()
  const [personId, setPersonId] = useState<string>()
  const openFor = (id: string) => {
    setPersonId(id)
    open()
  }
  return { personId, isVisible, openFor, close }
}
