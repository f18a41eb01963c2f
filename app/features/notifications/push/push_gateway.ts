import { pushGatewayAppId } from '@/core-services/app-state/settings'
import { pathSegment } from '@/core-services/requests/path_segment'
import { Uri } from '@/core-services/requests/uri'
import { Request } from '@/core-services/signed-requests/request'
import { ensureOk } from '@/core-services/tokens/response_checks'
import { operatingSystem } from '@/platform/device/operating_system'

const devices = () => Uri.api('/push-gateway/v2/devices')

const createRegisterTokenBody = (token: string) => ({
  data: {
    type: 'Device',
    attributes: { token, platform: operatingSystem === 'ios' ? 'apple' : 'firebase', development: false },
    relationships: { app: { data: { type: 'App', id: pushGatewayAppId } } },
  },
})

/** Once they are there, a request needs no login any more. */
export type SigningHeaders = ReturnType<typeof Request.headers>

/** The next registration waits for it. */
const REMOVAL_TIME = 10_000

/** Knows to which phones a person's pushes go. */
export const PushGateway = {
  registerToken: (token: string) =>
    Request.signed(devices(), { method: 'POST', body: JSON.stringify(createRegisterTokenBody(token)) }),

  async destroyToken(token: string, signed: SigningHeaders = Request.headers()): Promise<void> {
    const address = `${devices()}/${pathSegment(token)}`
    const headers = await signed
    await ensureOk(await Request.send(address, { method: 'DELETE', headers, timeLimit: REMOVAL_TIME }))
  },
}
