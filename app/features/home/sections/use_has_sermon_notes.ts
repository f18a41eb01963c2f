import { useReadBehind } from '@/core-services/query-cache/reads'
import type { Resource } from '@/core-services/requests/json_api'
import { useLateRow } from '@/features/profile'

type Channel = Partial<Resource<{ enabled_formats?: { sermon_notes?: boolean } | null }>>

/**
 * Whether the person has notes, or could take some. Undefined while nobody knows yet: at the first visit, until the
 * answers have come or failed.
 */
export function useHasSermonNotes(): boolean | undefined {
  const { data: notes, meta, ...ofNotes } = useReadBehind({ path: '/publishing/v2/notes', params: { per_page: '0' } })
  const { data: channels, ...ofChannels } = useReadBehind<Channel[]>({
    path: '/publishing/v2/channels',
    params: { fields: { Channel: 'enabled_formats' } },
  })
  const offersNotes = ({ attributes }: Channel) => attributes?.enabled_formats?.sermon_notes
  const hasNotes = meta?.['total_count'] > 0 || (Array.isArray(channels) && channels.some(offersNotes))
  const guess = ofNotes.isFetched && ofChannels.isFetched ? false : undefined
  return useLateRow('notes', hasNotes || (notes && channels ? false : undefined), guess)
}
