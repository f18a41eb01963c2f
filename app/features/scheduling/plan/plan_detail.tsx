import { usePreventRemove } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { Alert } from '@/platform/windows/alert'
import { MinimalBackButton } from '@/ui-foundation/headers/minimal_back_button'
import { askToDiscard } from '@/ui-foundation/modal/unsaved_changes'
import { offerActions } from '@/ui-foundation/offer_actions'
import { useArrival } from '@/ui-foundation/use_arrival'
import { generateDeclineId } from '../decline_ids'
import { planDatesOf, positionLabel, type Schedule } from '../schedule_records'
import { useLeaveScreen } from '../screen_hooks'
import { HeaderMenuButton, Page } from '../screen_parts'
import { SCHEDULING_REQUEST_ACCEPT, SCHEDULING_REQUEST_DECLINE } from '../services_linking'
import {
  acceptWhole,
  changeAllConfirmed,
  cleanupDeclines,
  declineWhole,
  holdsChoices,
  isConfirmed,
  isPending,
  noChoices,
  onlyConfirmedRow,
  schedulesToAnswer,
  wayToAnswer,
} from './plan_choices'
import { PlanDetailRenderer } from './plan_detail_renderer'
import { PlanDetailSkeleton } from './plan_detail_skeleton'
import { PlanNotFound } from './plan_not_found'
import { usePlan } from './use_plan'
import { type PlanResponse, usePlanResponse } from './use_plan_response'

type Props = ScreenProps<'ServicesPlanDetail'>

/** A plan from the volunteer's side, and their answer to it. */
export const ServicesPlanDetail = (props: Props) => <PlanDetail key={props.route.params?.plan_id} {...props} />

function PlanDetail({ navigation, route }: Props) {
  const { plan_id, action, schedule_id } = route.params ?? {}
  const leave = useLeaveScreen()
  const response = usePlanResponse(plan_id, () => load('after an answer'))
  const { choices, setChoices } = response
  const [lastWord, setLastWord] = useState<string>()
  const { attributes } = useCurrentPerson()

  const { plan, refreshing, load } = usePlan(plan_id, {
    onLoaded: (loaded) => {
      setChoices((held) => cleanupDeclines(loaded, held, schedules))
      if (loaded.length > 0) setLastWord(loaded.some(isPending) ? closedRequest : undefined)
      else if (response.processing && !response.hasFailed && !action) {
        setLastWord('Your answer has arrived.')
        leave()
      }
      // What the person wants last has to arrive last: a link waits for the answer that is on its way.
      if (response.isSending) return
      const named = loaded.find(({ id }) => id === String(schedule_id))
      if (action || named) navigation.setParams({ action: undefined, ...(named && { schedule_id: undefined }) })
      if (action && named) processAction(action, named, loaded, response)
    },
    onFailed: () => (plan && action) || holdsChoices(choices) || response.hasFailed || leave(),
  })
  const schedules = plan?.schedules ?? []
  // "Accept" comes with it.
  useArrival(!!plan)
  // Two people may share a phone, or a mailbox.
  const isForSomebodyElse =
    plan && plan_id && schedule_id && !action && !schedules.some(({ id }) => id === String(schedule_id))

  // A further link to this plan brings nothing but its action.
  const hasOpened = useRef(false)
  useEffect(() => {
    if (action || !hasOpened.current) load()
    hasOpened.current = true
  }, [action, load])

  const showOptions = useEffectEvent(() => planDetailOptionsHandler(schedules, response))
  const hasOptions = !isForSomebodyElse && schedules.some(isConfirmed)
  useEffect(() => {
    navigation.setOptions({
      headerBackVisible: false,
      headerLeft: () => <MinimalBackButton onPress={leave} />,
      headerRight: () => hasOptions && <HeaderMenuButton label="Options" onPress={() => showOptions()} />,
    })
  }, [navigation, leave, hasOptions])

  const hasUnsavedChanges =
    choices.declines.length > 0 && !response.processing && wayToAnswer(schedules, choices) !== 'buttons'
  usePreventRemove(hasUnsavedChanges, ({ data: { action: leaving } }) => {
    const next = nextPage(leaving)
    // There may be a mail for each position: what an earlier one has declined stays so.
    if (next?.name === route.name && next.params?.plan_id === plan_id) navigation.setParams(next.params)
    else askToDiscard(() => navigation.dispatch(leaving))
  })

  if (isForSomebodyElse) return <PlanNotFound message={notFor(attributes?.['name'] ?? 'you')} />
  if (plan && schedules.length === 0) return <PlanNotFound message={response.hasFailed ? closedRequest : lastWord} />
  return (
    <Page>
      {plan ? (
        <PlanDetailRenderer plan={plan} response={response} refreshing={refreshing} onRefresh={() => load('by pull')} />
      ) : (
        <PlanDetailSkeleton />
      )}
    </Page>
  )
}

/** What a link puts in the place of this page. */
const nextPage = ({ payload }: { payload?: object | undefined }) =>
  (payload as { routes?: Pick<Props['route'], 'name' | 'params'>[] } | undefined)?.routes?.at(-1)

const changeOfMind = 'If you have changed your mind, please tell your team leader.'
const closedRequest = `This request is no longer open.\n${changeOfMind}`
const notFor = (name: string) => `This request isn't for ${name}, or is no longer open.\n${changeOfMind}`

function processAction(action: string, schedule: Schedule, schedules: Schedule[], response: PlanResponse) {
  if (action === SCHEDULING_REQUEST_ACCEPT) {
    if (schedules.length === 1 && isPending(schedule)) askToAccept(schedule, response)
    // An earlier mail may have declined it.
    else response.setChoices((held) => acceptWhole(held, schedule))
  } else if (action === SCHEDULING_REQUEST_DECLINE && (isPending(schedule) || isConfirmed(schedule))) {
    const answered = schedulesToAnswer(schedules, declineWhole(noChoices, schedule))
    // What else is open is submitted along with it: until then it stands on "Decline".
    if (answered.length > 1) response.setChoices((held) => declineWhole(held, schedule))
    else response.beginDecline(schedule)
  }
}

/** Unanswered, the question stays over the plan that the next link opens: so it says which one it is about. */
const askToAccept = (schedule: Schedule, response: PlanResponse) =>
  Alert.alert(
    'Accept',
    `Are you sure you want to accept this position?\n${planDatesOf(schedule)}: ${positionLabel(schedule)}`,
    [
      { text: 'No', style: 'cancel' },
      { text: 'Yes', onPress: () => response.acceptSchedules([schedule]) },
    ],
  )

function planDetailOptionsHandler(schedules: Schedule[], { setChoices, reasonEntry }: PlanResponse) {
  const onlyRow = onlyConfirmedRow(schedules)
  const change = () => {
    setChoices((held) => ({
      ...changeAllConfirmed(held, schedules),
      ...(onlyRow && { declines: [generateDeclineId(onlyRow)] }),
    }))
    if (onlyRow) reasonEntry.open()
  }
  offerActions([{ label: onlyRow ? 'Decline...' : 'Change response', action: change }])
}
