import { setTimeout as wait } from 'node:timers/promises'
import { type RefusalReason, refusalHints } from 'service-contract'
import { type Answer, json, jsonApi, refusalBody } from '../frame/answers.ts'

/** What happens to the next answers of a path. */
export interface Disturbance {
  /** "/people/v2/me", or with "*" at its end whatever begins so; "*" alone is everything. */
  path: string
  method?: string
  /** How many answers, 1 without a word about it. */
  times?: number
  /** Answer this status in place of the real answer. */
  status?: number
  /** Answer 401 with the hint for this reason. */
  refuse?: RefusalReason
  body?: unknown
  headers?: Record<string, string>
  /** Milliseconds to wait before answering. */
  delay?: number
  /** Wait until `settle` is called. */
  hold?: boolean
  /** Break the connection in place of an answer. */
  cut?: boolean
  /** Do what the request asks for before any of this. */
  afterWork?: boolean
}

export class Disturbances {
  #planned: (Disturbance & { left: number })[] = []
  #held: (() => void)[] = []

  plan(disturbance: Disturbance): void {
    this.#planned.push({ ...disturbance, left: disturbance.times ?? 1 })
  }

  /** Forgets what is planned and lets go what is held. */
  settle(): void {
    this.#planned = []
    for (const release of this.#held.splice(0)) release()
  }

  /** The answer to a request, disturbed if that was planned; undefined is a broken connection. */
  async answer(method: string, path: string, work: () => Promise<Answer>): Promise<Answer | undefined> {
    const disturbance = this.#planned.find(
      (planned) => planned.left > 0 && (planned.method ?? method) === method && covers(planned.path, path),
    )
    if (!disturbance) return work()
    disturbance.left -= 1
    const done = disturbance.afterWork ? await work() : undefined
    if (disturbance.delay) await wait(disturbance.delay)
    if (disturbance.hold) await new Promise<void>((release) => this.#held.push(release))
    if (disturbance.cut) return undefined
    return insteadOf(disturbance) ?? done ?? work()
  }
}

const covers = (pattern: string, path: string): boolean =>
  pattern.endsWith('*') ? path.startsWith(pattern.slice(0, -1)) : path === pattern

function insteadOf({ status, refuse, body, headers = {} }: Disturbance): Answer | undefined {
  if (refuse) return jsonApi(refusalBody(401, `The token was refused (${refusalHints[refuse]})`), 401, headers)
  if (status === undefined && body === undefined) return undefined
  const answered = status ?? 200
  return json(body ?? refusalBody(answered, `This answer was asked for: ${answered}`), answered, headers)
}
