import { Button, maxBottomBarFontMultiplier, space, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { AVPlayerAwareActionBar } from '@/app-shell/audio-player/av_player_aware_action_bar'
import type { Schedule } from '../schedule_records'
import { usePendo } from '../use_pendo'
import { getActiveDeclineCount, isPending, wayToAnswer } from './plan_choices'
import type { PlanResponse } from './use_plan_response'
import { ViewInServicesSection } from './view_in_services_section'

export function ResponseFooterRenderer({ schedules, response }: { schedules: Schedule[]; response: PlanResponse }) {
  const { buttonError } = useTheme()
  const { track } = usePendo()
  const way = wayToAnswer(schedules, response.choices)
  const pending = schedules.find(isPending)

  const submit = () => {
    track('Submit response')
    if (getActiveDeclineCount(schedules, response.choices) > 0) response.reasonEntry.open()
    else response.submit(schedules, null)
  }
  if (way === 'toggles') return <AVPlayerAwareActionBar buttonText="Submit response" buttonOnPress={submit} />
  if (!pending) return <ViewInServicesSection schedules={schedules} />

  const decline = () => {
    track('Decline...')
    response.beginDecline(pending)
  }
  const accept = () => {
    track('Accept')
    response.acceptSchedules(schedules)
  }
  return (
    <AVPlayerAwareActionBar>
      <View style={styles.buttons}>
        <Button
          plain
          text="Decline..."
          textStyle={{ color: buttonError, fontWeight: 'bold' }}
          maxFontSizeMultiplier={maxBottomBarFontMultiplier}
          onPress={decline}
        />
        <Button text="Accept" maxFontSizeMultiplier={maxBottomBarFontMultiplier} onPress={accept} />
      </View>
    </AVPlayerAwareActionBar>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', alignItems: 'center', gap: space(2) },
})
