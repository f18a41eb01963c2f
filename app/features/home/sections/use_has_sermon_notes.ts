import { useHasPassed } from '@/core-services/app-state/use_has_passed'
import { useReadBehind } from '@/core-services/query-cache/reads'
import type { Resource } from '@/core-services/requests/json_api'
import { useLateRow } from '@/features/profile'

type Channel = Partial<Resource<{ enabled_formats?: { sermon_notes?: boolean } | null }>>

/** On a network that answers nothing nobody should be kept from their churches, which lie below. */
const PATIENCE = 10_000

/**
 * Whether the person has notes, or could take some. Undefined while nobody knows yet: at the first visit, until the
 * answers have come or failed. What comes after all patience counts from the next visit on.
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
  const known = useLateRow('notes', hasNotes || (notes && channels ? false : undefined), guess)
  return useHasPassed(PATIENCE, known === undefined) ? false : known
}
