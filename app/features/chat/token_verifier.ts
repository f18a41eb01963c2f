import { useEffect, useEffectEvent, useRef } from 'react'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { IMPERSONATION_EXPIRATION_BUFFER } from '@/core-services/tokens/impersonation_token'
import { secondsUntilExpiration } from '@/core-services/tokens/token_record'
import { useAuthState } from '@/core-services/tokens/token_store'
import { isAuthV2 } from './chat_token'

/** A longer timer would fire at once. */
const LONGEST_TIMER = 2 ** 31 - 1
/** On a phone whose clock is far ahead every new token looks expired. */
const SHORTEST_PAUSE = 30_000

/** Refreshes the token shortly before it ends: the chat's own requests never do. */
export function useTokenVerifier(refresh: () => Promise<unknown>): void {
  const { authToken, authType } = useAuthState()
  const isEnabled = isAuthV2()
  const lastAttempt = useRef(Number.NEGATIVE_INFINITY)
  const attemptRefresh = useEffectEvent((message: string) => {
    lastAttempt.current = performance.now()
    LogManager.info('Auth v2', message)
    refresh().catch((error) => LogManager.warn('useTokenVerifier', 'attemptRefresh error', { error }))
  })

  useEffect(() => {
    if (!isEnabled || !authToken?.access_token) return
    const seconds = secondsUntilExpiration(
      authToken,
      authType === 'impersonation' ? IMPERSONATION_EXPIRATION_BUFFER : undefined,
    )
    const message =
      seconds > 0 ? 'Token verifier timeout setup refresh attempt' : 'Token verifier timeout expiration refresh attempt'
    const wait = Math.max(0, seconds * 1000, lastAttempt.current + SHORTEST_PAUSE - performance.now())
    const timer = setTimeout(() => attemptRefresh(message), Math.min(wait, LONGEST_TIMER))
    return () => clearTimeout(timer)
  }, [isEnabled, authToken, authType])
}
