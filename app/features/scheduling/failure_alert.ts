import { createFailureAlerts } from '@/core-services/monitoring/failure_alerts'

export type { Failure } from '@/core-services/monitoring/failure_alerts'

export const prepareFailureAlert = createFailureAlerts(
  'There was a problem loading Didivizo schedule information. Please try again.',
)
