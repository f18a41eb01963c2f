import { useNavigation } from '@react-navigation/native'
import { useOneAtATime } from '@/app-shell/hooks/use_one_at_a_time'

/**
 * `useOneAtATime` for a screen of the sign-in: presses while the next screen moves in already do nothing, and nobody
 * wants the outcome any more once a link has opened another church above.
 */
export function useSubmission() {
  const navigation = useNavigation()
  const { isRunning: isSubmitting, run, stopWaiting } = useOneAtATime()
  async function submit(work: (isWanted: () => boolean) => Promise<void>): Promise<void> {
    if (navigation.isFocused()) await run((isWanted) => work(() => isWanted() && navigation.isFocused()))
  }
  return { isSubmitting, submit, stopWaiting }
}
