import { isMap, isResource, type Resource } from '@/core-services/requests/json_api'

export interface NotificationAlert {
  title: string
  subtitle: string | undefined
  body: string | undefined
}

export interface NotificationContent {
  kind: string | undefined
  /** From outside: for `proposeVisit` alone. */
  link: string | undefined
  message_id: unknown
  button_1_text: string | undefined
  button_1_link: string | undefined
}

/** What went to the phone. Without an alert there is nothing to show. */
export interface NativePayload {
  content: NotificationContent
  alert: NotificationAlert | null
}

export interface NotificationRecord
  extends Resource<{ created_at?: string; read_at?: string | null; kind?: string; rollup_key?: string }> {
  payload?: NativePayload | undefined
}

/** What one row stands for. It shows the first. */
export type NotificationGroup = [NotificationRecord, ...NotificationRecord[]]

export const isUnread = ({ attributes }: NotificationRecord): boolean => !attributes.read_at

const textOf = (value: unknown) => (typeof value === 'string' && value ? value : undefined)

function membersIn(json: unknown): Record<string, unknown> {
  try {
    const value = JSON.parse(String(json))
    return isMap(value) ? value : {}
  } catch {
    return {}
  }
}

/** Its content is JSON text, and the alert in it JSON text again. */
function readPayload({ attributes }: Resource): NativePayload {
  const { kind, link, message_id, button_1_text, button_1_link, alert } = membersIn(attributes['content'])
  const { title, subtitle, body } = membersIn(alert)
  return {
    content: {
      kind: textOf(kind),
      link: textOf(link),
      message_id,
      button_1_text: textOf(button_1_text),
      button_1_link: textOf(button_1_link),
    },
    alert: typeof title === 'string' ? { title, subtitle: textOf(subtitle), body: textOf(body) } : null,
  }
}

const recordsIn = (value: unknown): Resource[] => [value].flat().filter(isResource)

/** The notifications of an answer or an event, each with its payload. What is no record is left out. */
export function processPayload(document: unknown): NotificationRecord[] {
  if (!isMap(document)) return []
  const included = new Map(recordsIn(document['included']).map((record) => [`${record.type} ${record.id}`, record]))
  return recordsIn(document['data']).map((record) => {
    const [first] = [record.relationships?.['native_payloads']?.data].flat()
    const payload = first && included.get(`${first.type} ${first.id}`)
    return payload ? { ...record, payload: readPayload(payload) } : record
  })
}
