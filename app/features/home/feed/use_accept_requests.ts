import { useCurrentPerson } from '@/core-services/session/session_context'
import { doAcceptSchedules, usePendo } from '@/features/scheduling'
import { Alert } from '@/platform/windows/alert'
import { type FeedHost, type PlanItem, schedulesOf } from './feed_records'

/** Both ask first. */
export function useAcceptRequests({ refresh, setProcessing }: FeedHost) {
  const { id: personId = '' } = useCurrentPerson()
  const { track } = usePendo()

  function ask(requests: PlanItem[], trackedAs: string, title: string, message: string): void {
    const accept = () => {
      track(trackedAs)
      const schedules = requests.flatMap((request) => schedulesOf(request, personId))
      doAcceptSchedules(schedules, refresh, setProcessing)
    }
    Alert.alert(title, message, [
      { text: 'Cancel', style: 'cancel' },
      { text: 'OK', onPress: accept },
    ])
  }

  return {
    acceptPlan: (request: PlanItem) =>
      ask([request], 'Accept', 'Accept plan requests?', 'This will accept all pending requests for this plan.'),
    acceptAll: (requests: PlanItem[]) =>
      ask(
        requests,
        'Accept all scheduling requests',
        'Accept All Scheduling Requests?',
        'This will accept all scheduling requests for all plans.',
      ),
  }
}
