import { type ReactNode, useEffect, useRef } from 'react'
import { DefaultLoading } from '../display/default_loading'
import { useChatContext } from '../host/chat_context'
import { useApiGet } from '../service/cache/single_reads'
import { AgeCheckRequiredScreen } from './age_check_required_screen'
import { AgeCheckUnderageScreen } from './age_check_underage_screen'
import { AgeQualificationStatus, type ChatPersonRecord, currentPersonRequestArgs } from './current_person'
import { useChatOrganization } from './organization'

/** Tells the app once. */
function useAgeDisqualification(isDisqualified: boolean, contactEmail: string): void {
  const { onAgeDisqualification } = useChatContext()
  const hasTold = useRef(false)
  useEffect(() => {
    if (!isDisqualified || hasTold.current) return
    hasTold.current = true
    onAgeDisqualification({ contactEmail })
  }, [isDisqualified, contactEmail, onAgeDisqualification])
}

/** Asks for a birthdate where none is known, and turns away whoever is too young. */
export function ChatAccessGate({ children }: { children: ReactNode }) {
  const { data: person, isFetched, isFetching } = useApiGet<ChatPersonRecord>(currentPersonRequestArgs)
  const contactEmail = useChatOrganization().data?.contactEmail ?? ''
  const status = person?.ageQualificationStatus
  useAgeDisqualification(status === AgeQualificationStatus.DISQUALIFIED, contactEmail)

  if (!person && (!isFetched || isFetching)) return <DefaultLoading />
  if (!person) throw new Error('Current person not found')
  if (status === AgeQualificationStatus.DISQUALIFIED) return <AgeCheckUnderageScreen contactEmail={contactEmail} />
  return status === AgeQualificationStatus.UNKNOWN ? <AgeCheckRequiredScreen /> : children
}
