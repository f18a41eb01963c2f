import type { ApiCacheRequest } from '@/core-services/query-cache/reads'
import { loadingErrorAlert } from './giving_alerts'
import { givingVersion } from './giving_request'

/** The same read, whose failure is told. */
export const alertingRead = <Read extends object>(read: Read, what: string, tell = loadingErrorAlert) => ({
  ...read,
  onFailure: (failure: unknown) => tell(`There was a problem loading ${what}.`, failure),
})

/** One answer of the giving service. */
export const givingRead = (path: string, what: string): ApiCacheRequest =>
  alertingRead({ path, options: givingVersion }, what)
