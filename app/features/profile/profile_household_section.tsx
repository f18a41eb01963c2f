import { useEffect, useEffectEvent, useRef } from 'react'
import { useOneAtATime } from '@/app-shell/hooks/use_one_at_a_time'
import { type AppRoutes, useNavigation } from '@/core-services/app-state/routes'
import { useReadBehind } from '@/core-services/query-cache/reads'
import type { PersonRecord } from '@/core-services/session/person_record'
import { Alert } from '@/platform/windows/alert'
import { LinkRow } from '@/ui-foundation/lists/settings_rows'
import { SendingModal } from '@/ui-foundation/modal/sending_form'
import { Sheet, useSheet } from '@/ui-foundation/modal/sheet'
import { EditProfile } from './editor/lazy_edit_profile'
import { householdsOf } from './households/household_api'

interface ProfileHouseholdSectionProps {
  person: PersonRecord
  params: AppRoutes['Profile']
}

export function ProfileHouseholdSection({ person, params }: ProfileHouseholdSectionProps) {
  const editor = useSheet()
  const { openHousehold, ...opening } = useHouseholdRouting(person.id)

  // Every arrival brings parameters of its own. Coming back brings none, or Back would lead forward again.
  const handled = useRef<object>(undefined)
  const arrive = useEffectEvent((arrival: typeof params) => {
    if (handled.current === arrival) return
    handled.current = arrival
    if (arrival?.edit) editor.open()
    if (arrival?.household) openHousehold()
  })
  useEffect(() => arrive(params), [params])

  return (
    <>
      <LinkRow icon="profile-info-o" text="My profile & household" onPress={openHousehold} />
      <SendingModal endsByBack of={opening} />
      <Sheet of={editor}>
        <EditProfile person={person} closeModalHandler={editor.close} />
      </Sheet>
    </>
  )
}

/** Leads to the one household, or to the choice among several. */
function useHouseholdRouting(personId: string) {
  const navigation = useNavigation()
  const { data, refetch } = useReadBehind(householdsOf(personId))
  const { isRunning, run, stopWaiting } = useOneAtATime()

  const openHousehold = () =>
    run(async (isWanted) => {
      const answer = data ? { data } : (await refetch()).data
      if (!isWanted() || !navigation.isFocused()) return
      const households = answer && 'data' in answer && answer.data?.households
      if (!households) Alert.alert('There was an error loading your household information. Please try again later.')
      else if (households.length > 1) navigation.navigate('ProfileHouseholds')
      else navigation.navigate('HouseholdDetail', { household_id: households[0]?.id })
    })
  return { openHousehold, isSending: isRunning && !data, stopWaiting }
}
