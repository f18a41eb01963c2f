import { useOneAtATime } from '@/app-shell/hooks/use_one_at_a_time'
import { alertFailure } from './failure_alerts'

/** A write that a second press doesn't send again, and whose failure is told. */
export function useSingleWrite(write: () => Promise<void>) {
  const { isRunning, run } = useOneAtATime()
  return { isRunning, run: () => run(() => write().catch(alertFailure)) }
}
