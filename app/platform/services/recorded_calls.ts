// Monitoring, analytics and remote configuration have no SDK, since none can be built without an account, and a browser
// has none for crash reports and payments. Their modules record what they are told, for tests to read.
import { offerToTests, type ServiceCall } from '../testing/test_object'

const calls: ServiceCall[] = []
offerToTests({ serviceCalls: calls })

export const recorderFor =
  (service: string) =>
  (operation: string, ...details: unknown[]) => {
    if (globalThis.kirkwayTest) calls.push({ service, operation, details })
  }
