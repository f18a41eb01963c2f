import { useIsMounted } from '@/app-shell/hooks/use_is_mounted'
import { useOneAtATime } from '@/app-shell/hooks/use_one_at_a_time'
import { kwInitialRoutes } from '@/core-services/app-state/initial_routes'
import { sessionGeneration } from '@/core-services/app-state/session_control'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { LoginManager } from '@/core-services/session/login_manager'
import { ofLoginAge } from '@/core-services/session/person_names'
import { dismissKeyboard } from '@/platform/gestures/keyboard'
import { Alert } from '@/platform/windows/alert'
import { reloadShownProfile } from '../data/shown_profiles'
import { birthdateQuestion } from './birthdate_question'
import { type ProfileEditing, saveFailureMessage } from './profile_editing'

const confirmBirthdate = ({ draft, isOwnProfile }: ProfileEditing) =>
  new Promise<boolean>((answer) =>
    Alert.alert('Please confirm birthdate', birthdateQuestion(draft.person, isOwnProfile), [
      { text: 'Confirm', onPress: () => answer(true) },
      { text: 'Cancel', style: 'cancel', onPress: () => answer(false) },
    ]),
  )

/** What the editor's "Update" does. */
export function useUpdate(editing: ProfileEditing | undefined, closeModalHandler: () => void) {
  const { isRunning: isSaving, run } = useOneAtATime()
  const isMounted = useIsMounted()

  async function save(editing: ProfileEditing): Promise<void> {
    try {
      await editing.completeUpdate()
      // By now the owner may show another sheet.
      if (isMounted.current) closeModalHandler()
      else reloadShownProfile(editing.draft.person.id)
    } catch (error) {
      const message = await saveFailureMessage(error)
      uILogAlert({ type: 'warning', error, title: 'Oops...', message, buttons: [{ text: 'OK' }] })
    }
  }

  async function update(editing: ProfileEditing): Promise<void> {
    const { draft, customFields, isOwnProfile } = editing
    dismissKeyboard()
    if (!(await customFields.uploadsSucceed())) return
    const generation = sessionGeneration()
    const hasNewBirthdate = !!draft.changes.attributes['birthdate']
    if (hasNewBirthdate && !(await confirmBirthdate(editing))) return
    await save(editing)
    // By now it may be somebody else who is signed in.
    if (generation !== sessionGeneration()) return
    if (hasNewBirthdate && isOwnProfile && !ofLoginAge(draft.person)) {
      await LoginManager.logoutCurrentPerson(kwInitialRoutes.underageLogout)
    }
  }

  async function onUpdate(): Promise<void> {
    if (editing) await run(() => update(editing))
  }

  return { isSaving, onUpdate }
}
