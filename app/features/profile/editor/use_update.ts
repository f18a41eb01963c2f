import { useWaiting } from '@/app-shell/hooks/use_waiting'
import { kwInitialRoutes } from '@/core-services/app-state/initial_routes'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { useWrite } from '@/core-services/query-cache/writes'
import { LoginManager } from '@/core-services/session/login_manager'
import { ofLoginAge } from '@/core-services/session/person_names'
import { PersonStore } from '@/core-services/session/person_store'
import { Alert } from '@/platform/windows/alert'
import { NotSent } from '../data/saving'
import { reloadShownProfile, showSavedProfile } from '../data/shown_profiles'
import { birthdateQuestion } from './birthdate_question'
import { type ProfileEditing, saveFailureMessage } from './profile_editing'

async function confirmBirthdate(editing: ProfileEditing): Promise<void> {
  const { draft, isOwnProfile } = editing
  const { birthdate } = draft.changes.attributes
  if (!birthdate || birthdate === editing.confirmedBirthdate) return
  const isRight = await new Promise<boolean>((answer) =>
    Alert.alert('Please confirm birthdate', birthdateQuestion(draft.person, isOwnProfile), [
      { text: 'Confirm', onPress: () => answer(true) },
      { text: 'Cancel', style: 'cancel', onPress: () => answer(false) },
    ]),
  )
  if (!isRight) throw new NotSent()
  editing.confirmedBirthdate = birthdate
}

async function update(editing: ProfileEditing): Promise<void> {
  await confirmBirthdate(editing)
  await editing.completeUpdate()
  showSavedProfile(editing.saved)
}

async function tellOfFailure(error: unknown): Promise<undefined> {
  if (error instanceof NotSent) return
  const message = await saveFailureMessage(error)
  uILogAlert({ type: 'warning', error, title: 'Oops...', message, buttons: [{ text: 'OK' }] })
}

/** Whoever has just said how young they are, saved or not, may not stay signed in. */
async function endUnderageLogin({ draft, confirmedBirthdate }: ProfileEditing): Promise<void> {
  if (!confirmedBirthdate || draft.person.id !== PersonStore.personId || ofLoginAge(draft.person)) return
  await LoginManager.endCurrentLogin(kwInitialRoutes.underageLogout)
}

/** What the editor's "Update" does. */
export function useUpdate(editing: ProfileEditing | undefined, closeModalHandler: () => void) {
  const id = editing?.draft.person.id
  const saving = useWrite(
    {
      name: `profile ${id}`,
      send: async () => editing && update(editing),
      ifLost: 'sendAgain',
      success: 'Profile saved',
      failure: tellOfFailure,
      async thenRead() {
        if (!editing || !id) return
        await endUnderageLogin(editing)
        // Nobody waits for that: what was saved shows already.
        reloadShownProfile(id)
      },
    },
    closeModalHandler,
  )
  const { isWaiting, waitFor } = useWaiting()
  const onUpdate = () =>
    waitFor(
      async () => editing?.isComplete().catch(tellOfFailure),
      () => saving.send(),
    )
  return { isWaiting, saving, onUpdate }
}
