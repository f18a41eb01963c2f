import { usePreventRemove } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { Alert } from '@/platform/windows/alert'
import { MinimalBackButton } from '@/ui-foundation/headers/minimal_back_button'
import { askToDiscard } from '@/ui-foundation/modal/unsaved_changes'
import { offerActions } from '@/ui-foundation/offer_actions'
import { generateDeclineId } from '../decline_ids'
import type { Schedule } from '../schedule_records'
import { useLeaveScreen } from '../screen_hooks'
import { HeaderMenuButton, Page } from '../screen_parts'
import { SCHEDULING_REQUEST_ACCEPT, SCHEDULING_REQUEST_DECLINE } from '../services_linking'
import {
  changeAllConfirmed,
  cleanupDeclines,
  holdsChoices,
  isConfirmed,
  isPending,
  onlyConfirmedRow,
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
  const response = usePlanResponse(plan_id, () => load())
  const { choices, setChoices } = response
  const [hasDeclined, setHasDeclined] = useState(false)

  const { plan, refreshing, load } = usePlan(plan_id, {
    onLoaded: (schedules) => {
      setChoices((held) => cleanupDeclines(schedules, held))
      if (schedules.length === 0 && response.processing && !response.hasFailed) {
        setHasDeclined(true)
        leave()
      }
      if (!action) return
      navigation.setParams({ action: undefined })
      processAction(action, schedule_id, schedules, response)
    },
    onFailed: () => holdsChoices(choices) || response.hasFailed || leave(),
  })
  const schedules = plan?.schedules ?? []

  // A further link to this plan brings nothing but its action.
  const hasOpened = useRef(false)
  useEffect(() => {
    if (action || !hasOpened.current) load()
    hasOpened.current = true
  }, [action, load])

  const showOptions = useEffectEvent(() => planDetailOptionsHandler(schedules, response))
  const hasOptions = schedules.some(isConfirmed)
  useEffect(() => {
    navigation.setOptions({
      headerBackVisible: false,
      headerLeft: () => <MinimalBackButton onPress={leave} />,
      headerRight: () => hasOptions && <HeaderMenuButton label="Options" onPress={() => showOptions()} />,
    })
  }, [navigation, leave, hasOptions])

  const hasUnsavedChanges =
    choices.declines.length > 0 && !response.processing && wayToAnswer(schedules, choices) !== 'buttons'
  usePreventRemove(hasUnsavedChanges, ({ data }) => askToDiscard(() => navigation.dispatch(data.action)))

  if (plan && schedules.length === 0) {
    const wasOpen = response.hasFailed || (plan_id && schedule_id)
    return <PlanNotFound message={hasDeclined ? 'Your answer has arrived.' : wasOpen ? closedRequest : undefined} />
  }
  return (
    <Page>
      {plan ? (
        <PlanDetailRenderer
          plan={plan}
          response={response}
          refreshing={refreshing}
          onRefresh={() => load({ isPull: true })}
        />
      ) : (
        <PlanDetailSkeleton />
      )}
    </Page>
  )
}

/** For an answer that came too late, and for the links of a message, which outlive the request. */
const closedRequest = 'This request is no longer open.\nIf you have changed your mind, please tell your team leader.'

/** A link answers only where the plan holds the one schedule that it names. */
function processAction(action: string, scheduleId: string | undefined, schedules: Schedule[], response: PlanResponse) {
  const [schedule] = schedules
  if (schedules.length !== 1 || !schedule || schedule.id !== String(scheduleId)) return
  if (action === SCHEDULING_REQUEST_ACCEPT && isPending(schedule)) {
    Alert.alert('Accept', 'Are you sure you want to accept this position?', [
      { text: 'No', style: 'cancel' },
      { text: 'Yes', onPress: () => response.acceptSchedules(schedules) },
    ])
  } else if (action === SCHEDULING_REQUEST_DECLINE && (isPending(schedule) || isConfirmed(schedule))) {
    response.beginDecline(schedule)
  }
}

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
