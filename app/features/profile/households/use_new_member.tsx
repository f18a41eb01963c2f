import { useRef, useState } from 'react'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { PersonStore } from '@/core-services/session/person_store'
import { Modal } from '@/ui-foundation/modal/modal'
import { useHouseholdData } from './household_api'
import { MemberAddition, type MemberTemplate } from './member_addition'
import { NewProfile } from './new_profile'

interface NewMemberOptions {
  /** Without one, the first member brings a household into being. */
  householdId: string | undefined
  failureMessage: string
  /** When the form has ended and the households have been read again: what it has made, if anything. */
  onEnd: (made: { householdId: string; personId: string | undefined }) => void
}

/** The sheet with the form for a new member, and what opens it. */
export function useNewMember({ householdId, failureMessage, onEnd }: NewMemberOptions) {
  const { data, refetch } = useHouseholdData({ refetchOnMount: false })
  // The form stays while its sheet slides away.
  const [form, setForm] = useState<{ addition: MemberAddition; count: number }>()
  const [isOpen, setIsOpen] = useState(false)
  const open = useRef<MemberAddition>(undefined)

  function addMember(template: MemberTemplate) {
    const owner = PersonStore.person
    if (!owner) return
    const memberIds = (data?.membersByHousehold?.[householdId ?? ''] ?? []).map(({ id }) => id)
    const addition = new MemberAddition(template, { owner, householdId, memberIds })
    open.current = addition
    setForm({ addition, count: (form?.count ?? 0) + 1 })
    setIsOpen(true)
  }

  function hide() {
    open.current = undefined
    setIsOpen(false)
  }

  async function showOutcome({ householdId, personId }: MemberAddition) {
    if (!householdId) return
    await refetch()
    onEnd({ householdId, personId })
  }

  function cancel() {
    const addition = open.current
    hide()
    if (addition) showOutcome(addition)
  }

  async function save(addition: MemberAddition) {
    try {
      await addition.addPersonToHousehold()
      await showOutcome(addition)
      if (open.current === addition) hide()
    } catch (error) {
      uILogAlert({ type: 'error', error, title: 'Error', message: failureMessage })
    }
  }

  const sheet = (
    <Modal visible={isOpen} onClose={cancel}>
      {form && <NewProfile key={form.count} addition={form.addition} saveHandler={save} />}
    </Modal>
  )
  return { addMember, sheet }
}
