import { Icon, space, Text, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { usePlanAnswer } from '../answers'
import type { Answerable } from '../decline_ids'
import { showPlanDetails, signUp } from '../schedule_actions'
import { scheduleStyles } from '../schedule_styles'
import { askToConfirm } from '../screen_parts'
import { usePendo } from '../use_pendo'
import { ScheduleCardDescription as Description, ScheduleCard } from './schedule_card'

interface RequestCardProps {
  heading: string
  serviceTypeName: string | null
  positions: { id: string; name: string; times: string[] }[]
  plan: { plan_id: string; service_type_id: string }
  /** All that the plan asks of the person. */
  schedules: Answerable[]
  compact?: boolean | undefined
}

/** What a plan asks for. It can be accepted here as a whole. */
export function RequestCard({ heading, serviceTypeName, positions, plan, schedules, compact }: RequestCardProps) {
  const navigation = useNavigation()
  const { track } = usePendo()
  const { isSending, send } = usePlanAnswer(plan.plan_id)
  const accept = () => {
    const names = positions.map(({ name }) => name).join(', ')
    const message = `This will accept all pending requests for this plan.\n${heading}: ${names}`
    askToConfirm('Accept plan requests?', message, () => {
      track('Accept')
      send({ schedules })
    })
  }
  return (
    <ScheduleCard
      heading={heading}
      compact={compact}
      buttonLabel={isSending ? 'Sending...' : 'Accept'}
      isBusy={isSending}
      onPress={accept}
      onPressSecondary={() => showPlanDetails([plan], navigation)}
      secondaryButtonProps={{ accessibilityLabel: `Show plan details for ${heading} `, accessibilityRole: 'link' }}
    >
      <Description>{serviceTypeName}</Description>
      {positions.map(({ id, name, times }) => (
        <View key={id} style={styles.line}>
          <Icon name="general#question-circle" style={scheduleStyles.pendingIcon} />
          <Description>{[name, ...times].join(' ')}</Description>
        </View>
      ))}
    </ScheduleCard>
  )
}

interface SignupCardProps {
  id: string
  heading: string
  serviceTypeName: string
  isNew?: boolean | undefined
  compact?: boolean | undefined
}

export function SignupCard({ id, heading, serviceTypeName, isNew, compact }: SignupCardProps) {
  const navigation = useNavigation()
  const { brand, text3 } = useTheme()
  return (
    <ScheduleCard
      heading={heading}
      headingRight={isNew ? <Text style={{ color: brand }}>New</Text> : null}
      compact={compact}
      buttonLabel="Sign up"
      onPress={() => signUp(navigation, id)}
    >
      <Description>{serviceTypeName}</Description>
      <View style={[styles.line, { gap: space(0.5) }]}>
        <Icon name="general#pencil" size={10} style={{ color: text3 }} />
        <Description tertiary style={{ color: text3 }}>
          Signups available
        </Description>
      </View>
    </ScheduleCard>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
})
