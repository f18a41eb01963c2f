import { Button } from 'brindo'
import { useState } from 'react'
import { track } from '@/core-services/monitoring/product_analytics'
import type { DirectoryPersonRecord } from '../directory_records'
import { useOrgPrivacyEnabled } from '../org_privacy'
import { takesMailThroughApp } from './contact_rules'
import { contactTitle, EmailModal } from './email_modal'

/** The way to write to somebody whose address is private. */
export function EmailSection({ person }: { person: DirectoryPersonRecord }) {
  const isChurchPrivate = useOrgPrivacyEnabled()
  const [show, setShow] = useState(false)
  if (!takesMailThroughApp(person, isChurchPrivate)) return null

  function open() {
    track('Directory | Profile', 'Contact Button')
    setShow(true)
  }
  return (
    <>
      <Button secondary text={contactTitle(person)} onPress={open} />
      <EmailModal show={show} person={person} onClose={() => setShow(false)} />
    </>
  )
}
