import { useCallback } from 'react'
import type { VerifiedContact } from '@/core-services/session/contact_verification'
import { useSetGlobalFor } from '@/core-services/session/globals_context'
import { forgetTypedEmail } from './typed_email'

/** Goes on with a phone number or address that the service has just been told. */
export function useBeginWithContact(): (contact: VerifiedContact) => void {
  const setContact = useSetGlobalFor('auth', 'verifiedContact')
  return useCallback(
    (contact) => {
      forgetTypedEmail()
      setContact(contact)
    },
    [setContact],
  )
}
