import { sessionGeneration } from '@/core-services/app-state/session_control'
import { LogManager } from '@/core-services/monitoring/log_manager'
import type { PersonRecord } from '@/core-services/session/person_record'
import { PersonStore } from '@/core-services/session/person_store'
import { Alert } from '@/platform/windows/alert'
import { updatePerson } from '../data/person_requests'
import { type CampusPair, decideCampusUpdate } from './campus_rules'

const promptCampusUpdate = ({ loginCampusName, profileCampusName }: CampusPair) =>
  new Promise<boolean>((answer) =>
    Alert.alert(
      'Update your saved campus?',
      `You signed in with ${loginCampusName}, but your profile is set to ${profileCampusName}. Would you like to update your profile to use ${loginCampusName}?`,
      [
        { text: 'No thanks', style: 'cancel', onPress: () => answer(false) },
        { text: 'Yes, update my profile', style: 'default', onPress: () => answer(true) },
      ],
    ),
  )

/** Resolves to whether it has worked. */
async function updateProfileCampus(person: PersonRecord, pair: CampusPair, rule: string): Promise<boolean> {
  try {
    await updatePerson(person, { attributes: { primary_campus_id: pair.loginCampusId } }, true)
    await PersonStore.updateCurrentPersonsProfile()
    LogManager.info('profile', 'User campus updated', { from: pair.profileCampusId, to: pair.loginCampusId, rule })
    return true
  } catch (error) {
    LogManager.error(error, { message: 'Error updating campus' })
    return false
  }
}

function showResult(isUpdated: boolean, { loginCampusName }: CampusPair): void {
  const ok = [{ text: 'OK' }]
  if (isUpdated) Alert.alert('Campus updated!', `Your profile has been updated to use ${loginCampusName}.`, ok)
  else Alert.alert('Oops!', "We couldn't update your campus at this time.", ok)
}

/** `settle` is called when nothing more is to be asked during this sign-in. */
export async function runCampusCheck(rule: string, settle: () => void): Promise<void> {
  const { person, campus } = PersonStore
  if (!person) return
  const generation = sessionGeneration()
  const isOver = () => generation !== sessionGeneration()
  const pair: CampusPair = {
    loginCampusId: campus?.id,
    loginCampusName: campus?.attributes['name'],
    profileCampusId: person.campus?.id,
    profileCampusName: person.campus?.attributes['name'],
  }
  const { step, reason } = decideCampusUpdate(rule, pair)
  if (reason) LogManager.info('profile', reason)
  if (step === 'leave') return settle()

  const isApproved = step === 'update' || (await promptCampusUpdate(pair))
  if (isOver()) return
  if (!isApproved) {
    LogManager.info('profile', 'User declined campus update')
    return settle()
  }
  const isUpdated = await updateProfileCampus(person, pair, rule)
  if (isOver()) return
  settle()
  if (step === 'ask') showResult(isUpdated, pair)
}
