// The outside services (crash reports, monitoring, analytics, remote configuration) have no account yet.
// Their modules record what they are told, for tests to read. Their SDKs come with the first phone build.
import { offerToTests, type ServiceCall } from '../testing/test_object'

const calls: ServiceCall[] = []
offerToTests({ serviceCalls: calls })

export const recorderFor =
  (service: string) =>
  (operation: string, ...details: unknown[]) => {
    if (globalThis.kirkwayTest) calls.push({ service, operation, details })
  }
