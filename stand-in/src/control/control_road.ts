/*
 * Turns the rest of a path after `/control/` into a call of the operation so named, and its result
 * into JSON; an unknown name gets 404, an error thrown by the operation 422.
 */
import { type Answer, json, Refusal } from '../frame/answers.ts'
import type { Ask } from '../frame/ask.ts'
import type { Control } from './control.ts'

type Operation = (argument: unknown) => unknown

/** `POST /control/disturb {"path": "/people/v2/me", "status": 503}`; what only reads answers to GET as well. */
export function controlAnswer(ask: Ask, control: Control): Answer {
  const name = ask.url.pathname.slice('/control/'.length)
  const operations = Object.keys(control)
  // Own keys only, so inherited names such as `toString` are refused.
  if (!operations.includes(name))
    throw new Refusal(404, `There is no such operation. There are: ${operations.join(', ')}`)
  const argument = ask.method === 'GET' ? Object.fromEntries(ask.url.searchParams) : ask.json
  try {
    // Operations that return nothing answer `null`.
    return json((control[name as keyof Control] as Operation)(argument) ?? null)
  } catch (error) {
    throw new Refusal(422, error instanceof Error ? error.message : String(error))
  }
}
