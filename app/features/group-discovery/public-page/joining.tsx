import { useState } from 'react'
import { useForcedLogin } from '@/app-shell/guards/forced_login'
import { useNamedWork } from '@/app-shell/hooks/use_one_at_a_time'
import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { relatedId } from '@/core-services/requests/json_api'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { PersonStore } from '@/core-services/session/person_store'
import { LoaderOverlay } from '@/ui-foundation/overlay_view'
import { useMyGroups } from '../data/group_reads'
import type { Group } from '../data/records'
import { ProfileEditorSheet } from '../parts/profile_editor_sheet'
import { ActionBarContainer } from './action_bar_container'
import { ContactModal } from './contact_modal'
import { joinGroup, sendQuestion } from './joining_requests'
import { useGroupApplications } from './public_page_reads'

type Sheet = 'request' | 'contact' | 'profile'

/** The foot of a group's page, and all that it opens. */
export function Joining({ group }: { group: Group }) {
  const { isInGuestMode } = useGlobalsFor('auth')
  const forceLogin = useForcedLogin()
  const { applications, refetchApplications } = useGroupApplications(group)
  const { data: myGroups = [], refetch: refetchMyGroups } = useMyGroups({ suspense: true })
  const [sheet, setSheet] = useState<Sheet>()
  // What couldn't be sent is there when its sheet is opened again.
  const [unsentRequest, setUnsentRequest] = useState('')
  const [unsentQuestion, setUnsentQuestion] = useState('')
  const { isRunning: isJoining, run } = useNamedWork(`join group ${group.id}`)

  const closing = (closed: Sheet) => () => setSheet((open) => (open === closed ? undefined : open))
  const signedIn = (action: () => unknown) => () => (isInGuestMode ? forceLogin() : action())

  async function askToJoin(message: string) {
    setSheet(undefined)
    try {
      await joinGroup(group, message)
      setUnsentRequest('')
      await Promise.all([refetchMyGroups(), refetchApplications()])
    } catch (error) {
      setUnsentRequest(message)
      alertOops("You couldn't be added to the group", error)
      // The service may have got it nevertheless.
      refetchMyGroups()
      refetchApplications()
    }
  }
  const join = (message: string) => run(() => askToJoin(message))

  async function ask(question: string) {
    setSheet(undefined)
    setUnsentQuestion((await sendQuestion(question, group)) ? '' : question)
  }

  function askToContact() {
    if (PersonStore.primaryEmail) return setSheet('contact')
    uILogAlert({
      type: 'error',
      title: 'Oops!',
      message: 'You need to have an email address to send a message.',
      buttons: [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Add email', onPress: () => setSheet('profile') },
      ],
    })
  }

  return (
    <>
      <ActionBarContainer
        group={group}
        appliedToGroup={applications.some((application) => relatedId(application, 'group') === group.id)}
        isGroupMember={myGroups.some(({ id }) => id === group.id)}
        justJoin={signedIn(() => join(''))}
        requestToJoin={signedIn(() => setSheet('request'))}
        askToContact={signedIn(askToContact)}
      />
      <ContactModal
        visible={sheet === 'request'}
        modalTitle="Request to join"
        placeholder="Background about yourself or anything you want the leader to know! (Optional)"
        initialText={unsentRequest}
        onCancel={closing('request')}
        onSend={join}
      />
      <ContactModal
        contact
        visible={sheet === 'contact'}
        modalTitle="Contact"
        placeholder="Have questions before joining? Ask here and someone will get back to you soon!"
        initialText={unsentQuestion}
        onCancel={closing('contact')}
        onSend={ask}
      />
      <ProfileEditorSheet visible={sheet === 'profile'} onClose={closing('profile')} />
      {isJoining && <LoaderOverlay />}
    </>
  )
}
