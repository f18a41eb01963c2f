import { createFailureAlerts } from '@/core-services/monitoring/failure_alerts'
import { usePages } from '@/core-services/query-cache/reads'
import type { Resource } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { Request } from '@/core-services/signed-requests/request'
import type { CalendarDate } from '@/date-formatting/calendar_dates'

export type Statement = Resource<{ name: string; starts_on: CalendarDate | null; ends_on: CalendarDate | null }>

export const useStatements = () => usePages<Statement>('/giving/v2/me/statements')

const prepareFailureAlert = createFailureAlerts('We were unable to open that page because of a temporary failure.')

/** It holds the person's token. Null after a failure, which has been told. */
export function signedStatementAddress({ id }: Statement): Promise<string | null> {
  const tellFailure = prepareFailureAlert()
  return Request.signedLogin(`/giving/statements/${pathSegment(id)}/download`).catch((error) => {
    tellFailure({ error })
    return null
  })
}
