import { parseAddress } from '@/app-shell/addresses/address_parts'
import type { FromLink } from '@/core-services/app-state/routes'
import { PersonStore } from '@/core-services/session/person_store'
import { Alert } from '@/platform/windows/alert'
import { type Navigator, signUp } from './schedule_actions'
import type { NoBlockouts } from './services_api'

export const SCHEDULING_REQUEST_ACCEPT = 'accept'
export const SCHEDULING_REQUEST_DECLINE = 'decline'

const planActions = ['view', SCHEDULING_REQUEST_ACCEPT, SCHEDULING_REQUEST_DECLINE, 'respond']

export type ServicesLinkParams = FromLink<
  'self_url' | 'action' | 'schedule_id' | 'plan_id' | 'team_member_id' | 'scheduler_id' | 'available_signup_id'
>

export const isProductServices = (params: ServicesLinkParams | undefined): boolean =>
  parseAddress(params?.self_url ?? '').host === 'services'

/** Mails write a person's id as "AC1001". */
const personIdOf = (id: string | undefined) => id?.replace(/^AC/, '')

/** Acts on a link that has opened the full schedule. The caller hands each link over only once. */
export function handleServicesLinking(
  navigation: Navigator,
  params: ServicesLinkParams,
  sendNoBlockouts: (answer: NoBlockouts) => void,
): void {
  const { self_url = '', action = '', team_member_id, scheduler_id, available_signup_id } = params
  const { path } = parseAddress(self_url)
  if (path.startsWith('/scheduling_request')) {
    if (planActions.includes(action)) navigation.navigate('ServicesPlanDetail', { ...params })
  } else if (path.startsWith('/blockout_notifications')) {
    const isMine = !!team_member_id && personIdOf(team_member_id) === PersonStore.person?.id
    if (action === 'some') {
      navigation.navigate('ServicesBlockoutScreen', { blockoutDateActivityGroup: false, editMode: false })
    } else if (action === 'none' && isMine)
      askAboutNoBlockouts(() => sendNoBlockouts({ scheduler_id: personIdOf(scheduler_id) }))
  } else if (path.startsWith('/available_signups') && available_signup_id) signUp(navigation, available_signup_id)
}

const askAboutNoBlockouts = (submit: () => void) =>
  Alert.alert(
    'No Blockout Dates',
    "You don't have any blockouts?  You're going to make some leader very happy.  Tap submit and we'll send an email to your team leader to let them know.",
    [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Submit', onPress: submit },
    ],
  )
