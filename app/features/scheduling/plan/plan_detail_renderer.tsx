import { Heading, type HeadingProps, platformMargin, ScrollView, space, Text, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { useKeptFocus } from '@/platform/device/kept_focus'
import { PullToRefresh } from '@/platform/gestures/pull_to_refresh'
import { Modal } from '@/ui-foundation/modal/modal'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import type { GroupedTimes, PlanNotes } from '../plan_records'
import { bold } from '../screen_parts'
import { DeclineReasonModal } from './decline_reason_modal'
import { answerText } from './plan_choices'
import { PositionAndTeamsRenderer } from './positions'
import { ResponseFooterRenderer } from './response_footer'
import type { Plan } from './use_plan'
import type { PlanResponse } from './use_plan_response'

interface PlanDetailRendererProps {
  plan: Plan
  response: PlanResponse
  refreshing: boolean
  onRefresh: () => void
}

export function PlanDetailRenderer({ plan, response, refreshing, onRefresh }: PlanDetailRendererProps) {
  const { planDates, serviceTypeName, schedules, groupedTimes, planNotes } = plan
  const { choices, reasonEntry, processing } = response
  // The buttons go with the answer.
  const keptFocus = useKeptFocus(processing)
  const processSubmit = (reason: string | null) => {
    reasonEntry.close()
    response.submit(schedules, reason)
  }
  return (
    <SendingForm of={{ isSending: processing, stopWaiting: response.stopWaiting }}>
      <Modal visible={reasonEntry.isVisible} onClose={reasonEntry.close}>
        <DeclineReasonModal
          {...choices}
          answers={`${planDates}\n${answerText(schedules, choices)}`}
          closeModalHandler={reasonEntry.close}
          processSubmit={processSubmit}
        />
      </Modal>
      <ScrollView
        contentContainerStyle={styles.page}
        refreshControl={<PullToRefresh refreshing={refreshing} onRefresh={onRefresh} />}
      >
        <Heading level={2}>{planDates}</Heading>
        <Text secondary>{serviceTypeName}</Text>
        <SectionHeading {...keptFocus}>My Positions</SectionHeading>
        <PositionAndTeamsRenderer schedules={schedules} choices={choices} setChoices={response.setChoices} />
        <SectionHeading>My Times</SectionHeading>
        <TimesRenderer groupedTimes={groupedTimes} />
        {planNotes.size > 0 && <SectionHeading>My Notes</SectionHeading>}
        <PlanNotesRenderer planNotes={planNotes} />
      </ScrollView>
      <ResponseFooterRenderer schedules={schedules} response={response} />
    </SendingForm>
  )
}

const SectionHeading = (props: HeadingProps) => (
  <Heading level={4} accessibilityRole="header" style={styles.heading} {...props} />
)

function TimesRenderer({ groupedTimes }: { groupedTimes: GroupedTimes }) {
  const { tint2 } = useTheme()
  return (
    <View style={[styles.times, { backgroundColor: tint2 }]}>
      {[...groupedTimes].map(([day, times]) => (
        <View key={day}>
          <Text style={bold}>{day}</Text>
          {times.map(({ id, displayName }) => (
            <Text key={id} secondary>
              {displayName}
            </Text>
          ))}
        </View>
      ))}
    </View>
  )
}

const PlanNotesRenderer = ({ planNotes }: { planNotes: PlanNotes }) =>
  [...planNotes].map(([category, notes]) => (
    <View key={category} style={styles.notes}>
      <Text style={bold}>{category}</Text>
      {notes.map(({ id, content }) => (
        <Text key={id} secondary>
          {content}
        </Text>
      ))}
    </View>
  ))

const styles = StyleSheet.create({
  page: { paddingHorizontal: platformMargin, paddingVertical: space(3) },
  heading: { marginTop: space(3), marginBottom: space(1) },
  times: { borderRadius: 4, padding: space(1.5), gap: space(1) },
  notes: { gap: space(1), marginBottom: space(1) },
})
