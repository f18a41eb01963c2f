import { useNavigation } from '@react-navigation/native'
import { useRef, useState } from 'react'

/** Runs one work at a time. Presses while it runs, or while the next screen moves in already, do nothing. */
export function useSubmission() {
  const navigation = useNavigation()
  const isRunning = useRef(false)
  const [isSubmitting, setIsSubmitting] = useState(false)

  async function submit(work: () => Promise<void>): Promise<void> {
    if (isRunning.current || !navigation.isFocused()) return
    isRunning.current = true
    setIsSubmitting(true)
    try {
      await work()
    } finally {
      isRunning.current = false
      setIsSubmitting(false)
    }
  }

  return { isSubmitting, submit }
}
