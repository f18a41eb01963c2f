import { useReadBehind } from '@/core-services/query-cache/reads'
import type { Resource } from '@/core-services/requests/json_api'

type Channel = Partial<Resource<{ enabled_formats?: { sermon_notes?: boolean } | null }>>

/** Whether the person has notes, or could take some. False until an answer says so. */
export function useHasSermonNotes(): boolean {
  const { meta } = useReadBehind({ path: '/publishing/v2/notes', params: { per_page: '0' } })
  const { data: channels } = useReadBehind<Channel[]>({
    path: '/publishing/v2/channels',
    params: { fields: { Channel: 'enabled_formats' } },
  })
  const offersNotes = ({ attributes }: Channel) => attributes?.enabled_formats?.sermon_notes
  return meta?.['total_count'] > 0 || (Array.isArray(channels) && channels.some(offersNotes))
}
