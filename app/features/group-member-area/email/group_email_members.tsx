import { usePreventRemove } from '@react-navigation/native'
import { platformMargin, space, Text } from 'brindo'
import { useEffectEvent, useLayoutEffect, useState } from 'react'
import { useOneAtATime } from '@/app-shell/hooks/use_one_at_a_time'
import { useNavigation } from '@/core-services/app-state/routes'
import { openURL } from '@/core-services/app-state/visit_port'
import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { statusOf } from '@/core-services/requests/request_errors'
import { type Group, groupLink, groupsRequestPost, Screen } from '@/features/group-discovery'
import { KeyboardAwareScrollView } from '@/platform/gestures/keyboard'
import { Alert } from '@/platform/windows/alert'
import { HELP_EMAIL_GROUP_URL } from '@/ui-foundation/app_links'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { FormRow, MultiLineInput, SingleLineInput } from '@/ui-foundation/inputs/inline_form_elements'
import { ModalHeaderButton } from '@/ui-foundation/modal/modal_header_button'
import {
  StatusBannerContent,
  StatusBannerLink,
  StatusBannerText,
  WarningStatusBanner,
} from '@/ui-foundation/status_banner'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { useGroup } from '../parts/use_group'
import { errorEntriesOf } from '../parts/writes'
import { type Draft, emailDocument, exceedsRecipientLimit, recipientLimit, whatIsMissing } from './email_rules'
import { RecipientsField } from './recipients_field'

export function GroupEmailMembers() {
  const group = useGroup()
  const [draft, setDraft] = useState<Draft>({ selected: [], subject: '', body: '' })
  const change = (changes: Partial<Draft>) => setDraft((last) => ({ ...last, ...changes }))
  const isSent = useSendButton(group, draft)
  useConfirmLeaveAlert(!isSent && !!(draft.subject || draft.body))
  return (
    <Screen>
      <SetSystemBarsStyles scenario="light" />
      {isSent ? (
        <EmailSentConfirmation group={group} hasSelectedMembers={draft.selected.length > 0} />
      ) : (
        <KeyboardAwareScrollView
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={{ paddingHorizontal: platformMargin }}
        >
          {exceedsRecipientLimit(group) && <GroupTooLargeCallout />}
          <RecipientsField
            group={group}
            selectedMembers={draft.selected}
            setSelectedMembers={(selected) => change({ selected })}
          />
          <FormRow>
            <SingleLineInput
              autoFocus
              label="Subject"
              accessibilityLabel="Subject"
              placeholder="Required…"
              value={draft.subject}
              onChangeText={(subject) => change({ subject })}
            />
          </FormRow>
          <FormRow>
            <MultiLineInput
              label="Message"
              accessibilityLabel="Message"
              placeholder="Required…"
              value={draft.body}
              onChangeText={(body) => change({ body })}
            />
          </FormRow>
        </KeyboardAwareScrollView>
      )}
    </Screen>
  )
}

async function failureText(error: unknown): Promise<string> {
  if (statusOf(error) === 429) return "We're almost done sending your last email. Please try again in a moment."
  const [refusal] = statusOf(error) === 422 ? await errorEntriesOf(error) : []
  return refusal?.detail || "Something went wrong and your email wasn't sent. Please try again."
}

/** Puts "Send" into the header. Whether the mail has gone. */
function useSendButton(group: Group, draft: Draft): boolean {
  const navigation = useNavigation()
  const [isSent, setIsSent] = useState(false)
  const { isRunning, run } = useOneAtATime()
  const hint = whatIsMissing(group, draft)
  const disabled = isRunning || !!hint

  const send = useEffectEvent(() =>
    run(() =>
      groupsRequestPost(groupLink(group, 'email'), emailDocument(draft)).then(
        () => setIsSent(true),
        async (error) => alertOops(await failureText(error), error),
      ),
    ),
  )
  useLayoutEffect(() => {
    const button = (
      <ModalHeaderButton
        text="Send"
        accessibilityLabel="Send email to members"
        accessibilityHint={hint}
        disabled={disabled}
        textStyle={{ color: 'white', opacity: disabled ? 0.5 : 1 }}
        onPress={() => send()}
      />
    )
    navigation.setOptions({ headerRight: () => (isSent ? null : button) })
  }, [navigation, isSent, disabled, hint])
  return isSent
}

function useConfirmLeaveAlert(isActive: boolean): void {
  const navigation = useNavigation()
  usePreventRemove(isActive, ({ data }) =>
    Alert.alert('Are you sure?', 'Your message will be discarded.', [
      { text: "Don't leave", style: 'cancel' },
      { text: 'Discard', style: 'destructive', onPress: () => navigation.dispatch(data.action) },
    ]),
  )
}

const GroupTooLargeCallout = () => (
  <WarningStatusBanner style={{ marginTop: space(2) }}>
    <StatusBannerContent>
      <StatusBannerText>
        {`Your group is too large to email everyone. You can select up through ${recipientLimit} members. `}
        <StatusBannerLink onPress={() => openURL(HELP_EMAIL_GROUP_URL)}>Use People Lists</StatusBannerLink> to send
        larger emails.
      </StatusBannerText>
    </StatusBannerContent>
  </WarningStatusBanner>
)

function EmailSentConfirmation({ group, hasSelectedMembers }: { group: Group; hasSelectedMembers: boolean }) {
  const { name } = group.attributes
  const recipients = hasSelectedMembers ? `the selected members of ${name}` : `all ${name} members`
  return (
    <BlankState iconName="general#celebrate" message="Email sent!" style={{ justifyContent: 'flex-start' }}>
      <Text footnote style={{ marginTop: space(1), textAlign: 'center' }}>
        {`Your message will be delivered to ${recipients} who have email addresses.`}
      </Text>
    </BlankState>
  )
}
