import { useNavigation } from '@react-navigation/native'
import { useOneAtATime } from '@/app-shell/hooks/use_one_at_a_time'

/** Runs one work at a time. Presses while it runs, or while the next screen moves in already, do nothing. */
export function useSubmission() {
  const navigation = useNavigation()
  const { isRunning: isSubmitting, run } = useOneAtATime()

  async function submit(work: () => Promise<void>): Promise<void> {
    if (navigation.isFocused()) await run(work)
  }

  return { isSubmitting, submit }
}
