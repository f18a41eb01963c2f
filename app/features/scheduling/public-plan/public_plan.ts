import { useRead } from '@/core-services/query-cache/reads'
import type { Resource } from '@/core-services/requests/json_api'
import { segmentOf } from '@/core-services/requests/path_segment'
import { statusOf } from '@/core-services/requests/request_errors'
import { inZone } from '@/date-formatting/zoned_time'
import { groupBy } from '../list_rules'
import { servicesPath } from '../services_api'

export interface PublicItem {
  type: string
  title: string
  time?: number | null
  description?: string | null
  attachments?: { id: string; type: string; redirect_link: string }[] | null
}

export interface PublicPlan {
  title: string | null
  plan_name: string | null
  service_type_name: string | null
  dates: string | null
  times: string[] | null
  series_art: string | null
  public_items: PublicItem[] | null
}

type PublicPlanIds = Partial<Record<'plan_id' | 'service_type_id' | 'before_after', string | undefined>>

/** False for a link that nothing can be asked with. */
export const namesPlan = ({ plan_id, before_after }: PublicPlanIds) => !!before_after || !!segmentOf(plan_id)

function publicPlanPath({ plan_id = '', service_type_id = '', before_after }: PublicPlanIds): string {
  if (!before_after) return servicesPath`/public_plans/${plan_id}`
  const query = `service_type_id=${encodeURIComponent(service_type_id)}&${encodeURIComponent(before_after)}=true`
  return `${servicesPath`/public_plans`}?${query}`
}

const options = { headers: { 'X-CVN-API-Version': '2020-06-16' } }

export function usePublicPlan(ids: PublicPlanIds) {
  const request = { path: publicPlanPath(ids), options }
  const { data, failure } = useRead<Resource<PublicPlan> | null>(request, { refused: null })
  return { plan: data?.attributes, isMissing: statusOf(failure) === 404 }
}

/** A path stands for a picture that the service has for plans without one. */
export const headerArtOf = ({ series_art }: PublicPlan): string | undefined =>
  series_art && !series_art.startsWith('/') ? series_art : undefined

/** "Mar 14, 2027 - 9 am, 10:30 am", a line a day. The times belong to no zone, and read the same everywhere. */
export function serviceTimeLines(times: string[]): string[] {
  const read = times.map((text) => inZone(text.slice(0, 19).replaceAll('/', '-'), 'UTC'))
  return [...groupBy(read, (time) => time.format('MMM D, YYYY'))].map(
    ([day, ofDay]) => `${day} - ${ofDay.map((time) => time.format(time.minute() ? 'h:mm a' : 'h a')).join(', ')}`,
  )
}

/** 330 is "05:30". */
export const formatTime = (time: number): string =>
  [Math.floor(time / 60), time % 60].map((part) => String(part).padStart(2, '0')).join(':')
