import { type ReactNode, useState } from 'react'
import { View } from 'react-native'
import { useForcedLogin } from '@/app-shell/guards/forced_login'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { useRead } from '@/core-services/query-cache/reads'
import { useWrite } from '@/core-services/query-cache/writes'
import { relatedId } from '@/core-services/requests/json_api'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { PersonStore } from '@/core-services/session/person_store'
import { useKeptFocus } from '@/platform/device/kept_focus'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import { myGroups } from '../data/group_reads'
import type { Group } from '../data/records'
import { ProfileEditorSheet } from '../parts/profile_editor_sheet'
import { ActionBarContainer } from './action_bar_container'
import { ContactModal } from './contact_modal'
import { joiningOf, questionTo } from './joining_requests'
import { useMyApplications } from './public_page_reads'

type Sheet = 'request' | 'contact' | 'profile'

/** Below a group's page its foot, and all that it opens. */
export function Joining({ group, children }: { group: Group; children: ReactNode }) {
  const { isInGuestMode } = useGlobalsFor('auth')
  const forceLogin = useForcedLogin()
  const { data: applications, refetch: refetchApplications } = useMyApplications()
  const { data: mine, refetch: refetchMyGroups } = useRead(myGroups, { failed: [] })
  const [sheet, setSheet] = useState<Sheet>()
  // What can't be sent is there when its sheet is opened again.
  const [unsentRequest, setUnsentRequest] = useState('')
  const [unsentQuestion, setUnsentQuestion] = useState('')
  const joining = useWrite({
    ...joiningOf(group),
    thenRead: () => Promise.all([refetchMyGroups(), refetchApplications()]),
  })
  const { send: sendQuestion, ...question } = questionTo(group)
  const asking = useWrite<string>({
    ...question,
    async send(text) {
      await sendQuestion(text)
      setUnsentQuestion('')
    },
  })

  const keptFocus = useKeptFocus(joining.isSending)

  const closing = (closed: Sheet) => () => setSheet((open) => (open === closed ? undefined : open))
  const signedIn = (action: () => unknown) => () => (isInGuestMode ? forceLogin() : action())

  function join(message: string) {
    setSheet(undefined)
    setUnsentRequest(message)
    joining.send(message)
  }
  function ask(text: string) {
    setSheet(undefined)
    setUnsentQuestion(text)
    asking.send(text)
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
    <SendingForm of={joining}>
      {children}
      <View {...keptFocus}>
        <ActionBarContainer
          group={group}
          appliedToGroup={applications.some((application) => relatedId(application, 'group') === group.id)}
          isGroupMember={mine.some(({ id }) => id === group.id)}
          justJoin={signedIn(() => join(''))}
          requestToJoin={signedIn(() => setSheet('request'))}
          askToContact={signedIn(askToContact)}
          isAsking={asking.isSending}
        />
      </View>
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
    </SendingForm>
  )
}
