import { usePreventRemove } from '@react-navigation/native'
import { platformMargin, space, Text } from 'brindo'
import { useEffectEvent, useLayoutEffect, useState } from 'react'
import { useNavigation } from '@/core-services/app-state/routes'
import { openURL } from '@/core-services/app-state/visit_port'
import { useWrite } from '@/core-services/query-cache/writes'
import { statusOf } from '@/core-services/requests/request_errors'
import { type Group, groupLink, groupsRequestPost, Screen } from '@/features/group-discovery'
import { KeyboardAwareScrollView } from '@/platform/gestures/keyboard'
import { Alert } from '@/platform/windows/alert'
import { HELP_EMAIL_GROUP_URL } from '@/ui-foundation/app_links'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { FormRow, MultiLineInput, SingleLineInput } from '@/ui-foundation/inputs/inline_form_elements'
import { ModalHeaderButton } from '@/ui-foundation/modal/modal_header_button'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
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
  const [isSent, setIsSent] = useState(false)
  const mail = useWrite<Draft>(
    {
      name: `mail to group ${group.id}`,
      send: (written) => groupsRequestPost(groupLink(group, 'email'), emailDocument(written)),
      ifLost: { say: 'No answer came, so your email may have been sent already.' },
      failure: failureText,
    },
    () => setIsSent(true),
  )
  useSendButton({ isShown: !isSent, isSending: mail.isSending, hint: whatIsMissing(group, draft) }, () =>
    mail.send(draft),
  )
  useKeptMessage(!isSent && !!(draft.subject || draft.body), mail.isSending)
  return (
    <Screen>
      <SetSystemBarsStyles scenario="light" />
      {isSent ? (
        <EmailSentConfirmation group={group} hasSelectedMembers={draft.selected.length > 0} />
      ) : (
        <SendingForm of={mail}>
          <KeyboardAwareScrollView contentContainerStyle={{ paddingHorizontal: platformMargin }}>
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
        </SendingForm>
      )}
    </Screen>
  )
}

async function failureText(error: unknown): Promise<string> {
  if (statusOf(error) === 429) return "We're almost done sending your last email. Please try again in a moment."
  const [refusal] = statusOf(error) === 422 ? await errorEntriesOf(error) : []
  return refusal?.detail || "Something went wrong and your email wasn't sent. Please try again."
}

interface SendButtonState {
  isShown: boolean
  isSending: boolean
  /** What is missing, if anything. */
  hint: string
}

/** Puts "Send" into the header. */
function useSendButton({ isShown, isSending, hint }: SendButtonState, onPress: () => void): void {
  const navigation = useNavigation()
  const disabled = isSending || !!hint
  const send = useEffectEvent(onPress)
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
    navigation.setOptions({ headerRight: () => (isShown ? button : null) })
  }, [navigation, isShown, disabled, hint])
}

/** Leaving asks first. While the message is on its way nothing can be discarded, and its end has to be seen. */
function useKeptMessage(isWritten: boolean, isSending: boolean): void {
  const navigation = useNavigation()
  usePreventRemove(isWritten, ({ data }) => {
    if (isSending) return
    Alert.alert('Are you sure?', 'Your message will be discarded.', [
      { text: "Don't leave", style: 'cancel' },
      { text: 'Discard', style: 'destructive', onPress: () => navigation.dispatch(data.action) },
    ])
  })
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
