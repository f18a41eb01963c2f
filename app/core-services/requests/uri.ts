import { deviceInfo, readUniqueDeviceId } from '@/platform/device/device_info'
import { currentEnvironment } from '../app-state/environment'
import { apiHost, schemeOf } from '../app-state/settings'

const { appVersion, brand, buildNumber, model, systemName, systemVersion } = deviceInfo

const userAgent = `Kirkway/${appVersion}.${buildNumber} (${[brand, model, systemName, systemVersion].join(', ')})`

/** Full addresses for the current network environment, and the headers that every request carries. */
export const Uri = {
  uniqueId: null as string | null,

  get schema() {
    return schemeOf(currentEnvironment())
  },

  get host() {
    return apiHost(currentEnvironment())
  },

  async setupUniqueId(): Promise<string | null> {
    Uri.uniqueId = await readUniqueDeviceId()
    return Uri.uniqueId
  },

  api(path: string): string {
    const origin = `${Uri.schema}://`
    return path.startsWith(origin) ? path : `${origin}${Uri.host}${path || '/'}`
  },

  /** The given headers win. */
  async headers(headers: Record<string, string> = {}): Promise<Record<string, string>> {
    const uniqueId = Uri.uniqueId ?? (await Uri.setupUniqueId())
    return {
      Accept: 'application/vnd.api+json',
      'Content-Type': 'application/vnd.api+json',
      'User-Agent': userAgent,
      ...(uniqueId ? { 'X-Unique-Device-Id': uniqueId } : {}),
      ...headers,
    }
  },
}
