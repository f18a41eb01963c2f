import { Input, platformMargin, space, useTheme } from 'brindo'
import { StyleSheet } from 'react-native'
import { useWindowDimensions } from '@/platform/device/display'
import { KeyboardAwareScrollView } from '@/platform/gestures/keyboard'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { SendingModal } from '@/ui-foundation/modal/sending_form'
import { CenteredLoader } from '../screen_parts'
import { useCurrentPersonAssignedTeamLeaders } from './team_leaders'
import { TeamLeadersSection } from './team_leaders_section'
import type { EmailForm } from './use_email_form'

export const SendEmailContent = ({ form }: { form: EmailForm }) => (
  <Loaded what="your team leaders" icon="services-o" loading={<CenteredLoader />}>
    <Fields {...form} />
  </Loaded>
)

function Fields(form: EmailForm) {
  const teamLeaders = useCurrentPersonAssignedTeamLeaders()
  return (
    <KeyboardAwareScrollView contentContainerStyle={styles.page}>
      <SendingModal of={form.sending} hasChanges={form.isWritten} />
      <TeamLeadersSection assignedTeamLeaders={teamLeaders} {...form} />
      <MessageSection {...form} />
    </KeyboardAwareScrollView>
  )
}

const prose = { autoCorrect: true, autoCapitalize: 'sentences' } as const

function MessageSection({ subject, setSubject, message, setMessage }: EmailForm) {
  const { borderContrastLow } = useTheme()
  const { height } = useWindowDimensions()
  return (
    <>
      <Input
        {...prose}
        placeholder="Subject"
        accessibilityLabel="Subject"
        value={subject}
        onChangeText={setSubject}
        style={[styles.field, { borderBottomWidth: 1, borderBottomColor: borderContrastLow }]}
      />
      <Input
        {...prose}
        multiline
        scrollEnabled
        placeholder="Message"
        accessibilityLabel="Message"
        value={message}
        onChangeText={setMessage}
        style={[styles.field, styles.message, { maxHeight: height * 0.7 }]}
      />
    </>
  )
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: platformMargin, paddingVertical: space(1) },
  field: { flexGrow: 0, flexBasis: 'auto', paddingVertical: space(1.5) },
  message: { minHeight: 160, textAlignVertical: 'top' },
})
