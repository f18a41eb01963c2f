import { asTold, brokenOff, isNewMessage, isSameMessage, UNSENT_KEY } from 'chat/broken-off'
import { useEffect } from 'react'
import { appEvents, LOGIN_EVENT } from '@/core-services/app-state/app_events'
import { visitAppPath } from '@/core-services/app-state/visit_port'
import { readDocument, useReadBehind } from '@/core-services/query-cache/reads'
import { getRequestPath } from '@/core-services/requests/json_api'
import { isRefusal } from '@/core-services/requests/passing_failure'
import { pathSegment } from '@/core-services/requests/path_segment'
import { changeStoredValue, readAhead } from '@/core-services/stored-values/use_async_storage'
import { Alert } from '@/platform/windows/alert'

let begun = Date.now()
appEvents.on(LOGIN_EVENT, () => {
  begun = Date.now()
})
const unsentOf = (stored: unknown, personId: string) => brokenOff(stored, personId, begun)

type BrokenOff = ReturnType<typeof unsentOf>[number]

/** Only its answer may have been lost. */
async function hasArrived({ conversationId, record }: BrokenOff): Promise<boolean> {
  const messages = `/chat/v2/me/conversations/${pathSegment(conversationId)}/messages`
  const path = isNewMessage(record) ? messages : `${messages}/${pathSegment(record.id)}`
  const params = { per_page: '100', fields: { Message: 'text,mine,attachments' } }
  try {
    const { data } = await readDocument(getRequestPath({ path, params }))
    return [data].flat().some(({ id, attributes }) => isSameMessage(record, { id, ...attributes }))
  } catch (failure) {
    // There is no such conversation any more.
    if (isRefusal(failure)) return false
    throw failure
  }
}

/** The ids of those that have arrived. */
async function findArrived(personId: string): Promise<string[]> {
  const [stored] = await readAhead([UNSENT_KEY])
  const found = await Promise.all(unsentOf(stored, personId).map(async (one) => ((await hasArrived(one)) ? one : [])))
  return found.flat().map(({ record }) => record.id)
}

function markAsTold(personId: string, isTold: (one: BrokenOff) => boolean): void {
  changeStoredValue(UNSENT_KEY, (stored) => {
    const told = unsentOf(stored, personId).filter(isTold)
    return told.length > 0 ? (stored as BrokenOff[]).map((one) => (told.includes(one) ? asTold(one) : one)) : stored
  })
}

/** That a message was on its way when the app or the login ended shows only in its conversation. Here it is said, too. */
export function useBrokenOffMessages(personId: string): void {
  const { data: arrived } = useReadBehind(
    { key: ['brokenOffMessages', personId], function: () => findArrived(personId) },
    { staleTime: Number.POSITIVE_INFINITY },
  )
  useEffect(() => {
    if (!arrived) return
    markAsTold(personId, ({ record }) => arrived.includes(record.id))
    // Without those that were seen in their conversation meanwhile. One that leads to another waits for the next start.
    readAhead([UNSENT_KEY]).then(([stored]) => {
      const lost = unsentOf(stored, personId).at(-1)
      if (lost) tellOf(lost, personId)
    })
  }, [arrived, personId])
}

/** Each start says it until somebody has answered: the phone may end the app over the alert, too. */
function tellOf({ conversationId, record }: BrokenOff, personId: string): void {
  const isNew = isNewMessage(record)
  const news = isNew ? 'A message' : 'A correction'
  const noteAnswer = () => markAsTold(personId, (one) => one.conversationId === conversationId)
  const open = () => {
    noteAnswer()
    // A corrected message may be far up. It waits in the field.
    const inField = isNew ? '' : `?editing_message_id=${encodeURIComponent(record.id)}`
    visitAppPath(`conversations/${conversationId}${inField}`)
  }
  Alert.alert(
    'Oops',
    `${news} that you wrote in the chat was not sent.`,
    [
      { text: 'Later', style: 'cancel', onPress: noteAnswer },
      { text: 'Open', onPress: open },
    ],
    // A logout takes it away unread.
    { onDismiss() {} },
  )
}
