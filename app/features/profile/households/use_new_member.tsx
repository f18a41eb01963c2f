import { PersonStore } from '@/core-services/session/person_store'
import { Sheet, useSheet } from '@/ui-foundation/modal/sheet'
import { MemberAddition, type MemberTemplate } from './member_addition'
import { NewProfile } from './new_profile'

interface NewMemberOptions {
  failureMessage: string
  /** When the form has closed: what it has made, if anything. */
  onEnd: (made: { householdId: string; personId: string | undefined }) => void
}

/** The sheet with the form for a new member, and what opens it. */
export function useNewMember({ failureMessage, onEnd }: NewMemberOptions) {
  const form = useSheet<MemberAddition>(() => {
    const { householdId, personId } = form.subject ?? {}
    if (householdId) onEnd({ householdId, personId })
  })

  /** Without a household, the first member brings one into being. */
  function addMember(template: MemberTemplate, householdId?: string) {
    const owner = PersonStore.person
    if (owner) form.open(new MemberAddition(template, owner, householdId))
  }

  const sheet = (
    <Sheet of={form}>
      {form.subject && <NewProfile addition={form.subject} failureMessage={failureMessage} onAdded={form.close} />}
    </Sheet>
  )
  return { addMember, sheet, isOpen: form.isVisible }
}
