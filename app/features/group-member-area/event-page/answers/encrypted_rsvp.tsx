import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { appEvents, MY_RSVP_UPDATED } from '@/core-services/app-state/app_events'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { carryOut, type Write } from '@/core-services/query-cache/writes'
import { type Document, relatedId } from '@/core-services/requests/json_api'
import { UnreadableAnswerError } from '@/core-services/requests/read_answer'
import { PersonStore } from '@/core-services/session/person_store'
import { groupsRequestPost, rereadMyGroups, Screen } from '@/features/group-discovery'
import { Alert } from '@/platform/windows/alert'
import { markEventStale } from '../../events/event_reads'
import type { Rsvp } from '../../events/event_records'
import { SkeletonLoader } from '../../parts/skeleton_loader'
import { errorEntriesOf, withAttributes } from '../../parts/writes'
import { answerByLink } from './answers_in_turn'

async function answerWith(token: string) {
  const answer: Pick<Write<void, Document<Rsvp>>, 'send' | 'ifLost'> = {
    send: () => groupsRequestPost('/groups/v2/update_encrypted_rsvp', withAttributes({ token })),
    ifLost: 'sendAgain',
  }
  const { data } = await answerByLink(() => carryOut(answer, undefined))
  const [group_id, event_id] = [relatedId(data, 'group'), relatedId(data, 'event')]
  if (!group_id || !event_id) throw new UnreadableAnswerError()
  return { event: { group_id, event_id }, rsvp: data }
}

/** Two people may share a phone, or a mailbox. The event's page shows the answer of whoever is signed in. */
function tellWhose({ attributes: { name = 'somebody else' } }: Rsvp, onClose: () => void): void {
  const message = `You are signed in as ${PersonStore.person?.attributes.name}, whose own answer hasn't changed.`
  Alert.alert(`Answer saved for ${name}`, message, [{ text: 'OK', onPress: onClose }])
}

/** Records the answer that a link of a mail stands for, and makes way for its event. */
export function GroupEventEncryptedRSVP({ route, navigation }: ScreenProps<'GroupEventEncryptedRSVP'>) {
  const token = route.params?.token ?? ''
  useLayoutEffect(() => navigation.setOptions({ title: '', headerBackVisible: false }), [navigation])
  return <Answering key={token} token={token} />
}

function Answering({ token }: { token: string }) {
  const navigation = useNavigation()
  const isSent = useRef(false)
  // Another screen may cover this one when the answer comes, and this one has no way back.
  const [wayOn, setWayOn] = useState<{ take: () => void }>()
  useOnceInFront(!!wayOn, () => wayOn?.take())

  const send = useEffectEvent(async () => {
    rereadMyGroups()
    try {
      const { event, rsvp } = await answerWith(token)
      markEventStale(event.group_id, event.event_id)
      appEvents.emit(MY_RSVP_UPDATED)
      const showEvent = () => navigation.replace('MyGroupEventDetail', { ...event, preventAnimation: true })
      const isOwn = (relatedId(rsvp, 'person') ?? PersonStore.personId) === PersonStore.personId
      setWayOn({ take: isOwn ? showEvent : () => tellWhose(rsvp, showEvent) })
    } catch (error) {
      AnalyticsManager.logError('Groups Event Encrypted RSVP error', { error_data: (error as Error).message })
      const reason = (await errorEntriesOf(error)).find(({ title }) => title === 'RSVPs are disabled')?.detail
      alertOops(reason ?? 'Your RSVP response could not be saved', error, () => {
        setWayOn({ take: () => navigation.reset({ index: 0, routes: [{ name: 'Groups' }] }) })
      })
    }
  })
  useEffect(() => {
    if (isSent.current) return
    isSent.current = true
    send()
  }, [])

  return (
    <Screen>
      <SkeletonLoader />
    </Screen>
  )
}
