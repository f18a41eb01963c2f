import { type ReactNode, useEffect, useRef } from 'react'
import { DefaultLoading } from '../display/default_loading'
import { useChatContext } from '../host/chat_context'
import { useApiGet } from '../service/cache/single_reads'
import { asResponseError } from '../service/requests/response_error'
import { AgeCheckRequiredScreen } from './age_check_required_screen'
import { AgeCheckUnderageScreen } from './age_check_underage_screen'
import { AgeQualificationStatus, ageStatusOf, type ChatPersonRecord, currentPersonRequestArgs } from './current_person'
import { useChatOrganization } from './organization'

export interface GateProps {
  /** Reads what lies behind the gate while that is still shut. */
  ahead?: ReactNode
  children: ReactNode
}

/** Asks for a birthdate where none is known, and turns away whoever is too young. */
export function ChatAccessGate({ ahead, children }: GateProps) {
  const { data: person, error, isFetched, isFetching } = useApiGet<ChatPersonRecord>(currentPersonRequestArgs)
  if (!person && (!isFetched || isFetching)) {
    return (
      <>
        {ahead}
        <DefaultLoading />
      </>
    )
  }
  // A passing failure offers another try.
  if (!person) throw asResponseError(error) ?? new Error('Current person not found')
  const status = ageStatusOf(person)
  if (status === AgeQualificationStatus.DISQUALIFIED) return <Refusal />
  return status === AgeQualificationStatus.UNKNOWN ? <AgeCheckRequiredScreen /> : children
}

/** Tells the app once. It stands also where the church's address can't be read. */
function Refusal() {
  const { onAgeDisqualification } = useChatContext()
  const { data, isLoading } = useChatOrganization()
  const contactEmail = data?.contactEmail ?? ''
  const hasTold = useRef(false)
  useEffect(() => {
    if (isLoading || hasTold.current) return
    hasTold.current = true
    onAgeDisqualification({ contactEmail })
  }, [isLoading, contactEmail, onAgeDisqualification])
  return <AgeCheckUnderageScreen contactEmail={contactEmail} />
}
