import { chatHost } from '../../host/host'
import type { Session } from '../../host/session'
import type { ApiArea } from './request_args'

/** The addresses and default headers of a session. */
export class ChatUri {
  readonly session: Session | undefined
  readonly app: ApiArea | undefined
  readonly graph: string

  constructor({ session, app, graph = 'corvane' }: { session?: Session; app?: ApiArea; graph?: string }) {
    this.session = session
    this.app = app
    this.graph = graph
  }

  get env(): string {
    return this.session?.env || 'production'
  }

  get schema(): string {
    return chatHost().schemeOf(this.env)
  }

  get isKirkway(): boolean {
    return this.session?.isKirkwayToken ?? false
  }

  /** The app's own token is good only at the app's own API. */
  get host(): string {
    if (this.isKirkway) return chatHost().apiHost(this.env)
    return `${this.env === 'staging' ? 'api-staging' : 'api'}.${chatHost().makerApiDomain(this.env)}`
  }

  get subdomain(): string {
    return this.#labels.slice(0, -2).join('.')
  }

  get domain(): string {
    return this.#labels.at(-2) ?? ''
  }

  get tld(): string {
    return this.#labels.at(-1) ?? ''
  }

  get baseUrl(): string {
    return `${this.schema}://${this.host}`
  }

  get directory(): string {
    return this.app ? `/${this.app}/v2` : ''
  }

  get headers(): Record<string, string> {
    const { applicationName, appVersion, buildNumber, brand, model, systemName, systemVersion } = chatHost().deviceInfo
    const device = [brand, model, systemName, systemVersion].join(', ')
    return {
      'User-Agent': `${applicationName}/${appVersion}.${buildNumber} (${device})`,
      Authorization: `Bearer ${this.session?.token?.access_token ?? ''}`,
    }
  }

  appUrl(path: string): string {
    return this.#address(this.directory, path)
  }

  api(path: string): string {
    return this.#address('', path)
  }

  #address(directory: string, path: string): string {
    return path.startsWith(`${this.schema}://`) ? path : `${this.baseUrl}${directory}${path || '/'}`
  }

  get #labels(): string[] {
    return this.host.replace(/:\d+$/, '').split('.')
  }
}
