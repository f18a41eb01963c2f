import { recorderFor } from './recorded_calls'

const record = recorderFor('usage analytics')

/** Stands in for the service's SDK, and sends nothing. */
export const usageAnalytics = {
  logEvent: (name: string, parameters?: Record<string, unknown>) => record('logEvent', name, parameters),
  setUserProperties: async (properties: Record<string, string | null>) => record('setUserProperties', properties),
}
