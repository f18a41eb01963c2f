import { pushGatewayAppId } from '@/core-services/app-state/settings'
import { pathSegment } from '@/core-services/requests/path_segment'
import { Uri } from '@/core-services/requests/uri'
import { Request } from '@/core-services/signed-requests/request'
import { operatingSystem } from '@/platform/device/operating_system'

const devices = () => Uri.api('/push-gateway/v2/devices')

const createRegisterTokenBody = (token: string) => ({
  data: {
    type: 'Device',
    attributes: { token, platform: operatingSystem === 'ios' ? 'apple' : 'firebase', development: false },
    relationships: { app: { data: { type: 'App', id: pushGatewayAppId } } },
  },
})

/** A logout waits for it, and the next sign-in or church for the logout. */
const REMOVAL_TIME = 10_000

/** Knows to which phones a person's pushes go. */
export const PushGateway = {
  registerToken: (token: string) =>
    Request.signed(devices(), { method: 'POST', body: JSON.stringify(createRegisterTokenBody(token)) }),

  destroyToken: async (token: string) =>
    Request.signed(`${devices()}/${pathSegment(token)}`, { method: 'DELETE', timeLimit: REMOVAL_TIME }),
}
