import { useNavigation } from '@react-navigation/native'
import { useRef, useState } from 'react'

/**
 * Runs one work at a time. Presses while it runs, or while the next screen moves in already, do nothing. After
 * `stopWaiting`, and once a link has opened another church above, the work learns that nobody wants its outcome any more.
 */
export function useSubmission() {
  const navigation = useNavigation()
  const running = useRef<object>(undefined)
  const [isSubmitting, setIsSubmitting] = useState(false)

  const stopWaiting = () => {
    running.current = undefined
    setIsSubmitting(false)
  }

  async function submit(work: (isWanted: () => boolean) => Promise<void>): Promise<void> {
    if (running.current || !navigation.isFocused()) return
    const own = {}
    running.current = own
    setIsSubmitting(true)
    const isRunning = () => running.current === own
    try {
      await work(() => isRunning() && navigation.isFocused())
    } finally {
      if (isRunning()) stopWaiting()
    }
  }

  return { isSubmitting, submit, stopWaiting }
}
