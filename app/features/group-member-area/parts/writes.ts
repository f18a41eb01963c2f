import { useRef, useState } from 'react'
import { isMap } from '@/core-services/requests/json_api'
import { AnsweredError } from '@/core-services/requests/response_error'
import { alertOops } from '@/features/group-discovery'

export const withAttributes = (attributes: object = {}) => ({ data: { attributes } })

export const alertFailure = (error: unknown) => alertOops('Something went wrong. Please try again.', error)

export interface ErrorEntry {
  title?: string
  detail?: string
  source?: { parameter?: string } | null
}

/** What the service holds against a request. None for a failure without a readable answer. */
export async function errorEntriesOf(error: unknown): Promise<ErrorEntry[]> {
  const body = error instanceof AnsweredError ? await error.json() : undefined
  return Array.isArray(body?.errors) ? body.errors.filter(isMap) : []
}

/** `run` does nothing while an earlier work runs, however fast the second press comes. */
export function useOneAtATime() {
  const isTaken = useRef(false)
  const [isRunning, setIsRunning] = useState(false)
  async function run(work: () => Promise<unknown>): Promise<void> {
    if (isTaken.current) return
    isTaken.current = true
    setIsRunning(true)
    try {
      await work()
    } finally {
      isTaken.current = false
      setIsRunning(false)
    }
  }
  return { isRunning, run }
}
