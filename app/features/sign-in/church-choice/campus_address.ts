import type { Resource } from '@/core-services/requests/json_api'

/** "12 Main St, Chicago, IL 60614" */
export function campusAddress({ attributes: { street, city, state, zip } }: Resource): string {
  const place = [street, city, state].filter(Boolean).join(', ')
  return [place, zip].filter(Boolean).join(' ')
}
