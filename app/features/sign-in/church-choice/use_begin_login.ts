import type { Resource } from '@/core-services/requests/json_api'
import { isEmailOnlyLogin } from '@/core-services/session/contact_verification'
import { useSetGlobalFor } from '@/core-services/session/globals_context'
import { useClearGlobalState } from './fresh_sign_in'

const phonePrompt = { name: 'PromptForPhone', params: undefined } as const
const emailPrompt = { name: 'PromptForEmail', params: { newEmail: true } } as const

/** As the arguments of `navigate`. */
export const wayTo = (prompt: typeof phonePrompt | typeof emailPrompt) =>
  prompt.params ? ([prompt.name, prompt.params] as const) : ([prompt.name] as const)

/**
 * "Log in": gives the screen that asks for the phone number, or for the e-mail address where the campus sends no text
 * messages.
 */
export function useBeginLogin() {
  const clearGlobalState = useClearGlobalState()
  const setVerifyUsingPhone = useSetGlobalFor('auth', 'verifyUsingPhone')

  return (campus: Resource | null | undefined) => {
    const isEmailOnly = isEmailOnlyLogin(campus)
    clearGlobalState()
    setVerifyUsingPhone(!isEmailOnly)
    return isEmailOnly ? emailPrompt : phonePrompt
  }
}
