import type { NativeStackNavigationOptions } from '@react-navigation/native-stack'
import { useLayoutEffect, useRef, useState } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { ChatBlankState } from '../../display/blank_state'
import { HeaderDismissButton, HeaderTextButton } from '../../display/buttons/header_buttons'
import { DefaultLoading } from '../../display/default_loading'
import { KeyboardView } from '../../display/keyboard_view'
import { Text } from '../../display/text'
import { chatHost } from '../../host/host'
import { type ChatOptionsProps, useChatNavigation } from '../../routes/chat_routes'
import { useTypedSheet } from '../../routes/typed_sheet'
import { useChatTheme } from '../../theme/theme_context'
import { type Answers, BugType, useHostTexts, useReportBugAction } from './bug_report'
import { BugTypeField } from './bug_type_field'
import { Question, WebLink } from './form_parts'
import { AttachmentField, useReportAttachment } from './report_attachment'

export const BugReportScreenOptions = ({
  navigation,
}: ChatOptionsProps<'BugReport'>): NativeStackNavigationOptions => ({
  presentation: 'modal',
  title: 'Report a bug',
  headerLeft: ({ tintColor }) => (
    <HeaderDismissButton title="Cancel" tintColor={tintColor} onPress={() => navigation.goBack()} />
  ),
})

export function BugReportScreen() {
  const navigation = useChatNavigation()
  const { name } = useHostTexts()
  const [answers, setAnswers] = useState<Answers>({ bugType: BugType.Chat, whatWereDoing: '', whatExpected: '' })
  const upload = useReportAttachment()
  const { mutate, status } = useReportBugAction()
  const wasSent = useRef(false)
  useTypedSheet(answers, { saved: status === 'idle' ? undefined : answers })

  const canSubmit = Object.values(answers).every((answer) => answer.trim()) && status === 'idle' && !upload.isPending
  const attachmentId = upload.data?.id
  useLayoutEffect(() => {
    function submit(): void {
      if (!wasSent.current) mutate({ answers, attachmentIds: attachmentId ? [attachmentId] : [] })
      wasSent.current = true
    }
    navigation.setOptions({
      headerRight: () => <HeaderTextButton title="Submit" disabled={!canSubmit} onPress={submit} />,
    })
  }, [navigation, mutate, canSubmit, answers, attachmentId])

  if (status === 'pending') return <DefaultLoading />
  if (status !== 'idle') return <Outcome hasSucceeded={status === 'success'} />

  const bound = (answer: keyof Answers) => ({
    value: answers[answer],
    onChange: (value: string) => setAnswers((before) => ({ ...before, [answer]: value })),
  })
  return (
    <KeyboardView>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
        <Text variant="tertiary">
          Thanks for helping us improve {name}. We won't be able to respond to your submission, but your feedback helps
          us improve the experience.
        </Text>
        <BugTypeField {...bound('bugType')} />
        <Question label="What were you trying to do when you encountered the bug?" {...bound('whatWereDoing')} />
        <Question
          label="What did you expect to happen? Please describe what actually happened."
          {...bound('whatExpected')}
        />
        <AttachmentField upload={upload} />
        <Text variant="footnote">
          For details on how we process your data and ensure its security, please refer to our{' '}
          <WebLink address={chatHost().links.privacyPolicy}>Privacy Policy</WebLink>.
        </Text>
      </ScrollView>
    </KeyboardView>
  )
}

function Outcome({ hasSucceeded }: { hasSucceeded: boolean }) {
  const navigation = useChatNavigation()
  const { name } = useHostTexts()
  const color = useChatTheme().colors.statusSuccessIcon
  return (
    <ChatBlankState.Root>
      {hasSucceeded ? (
        <>
          <ChatBlankState.Imagery name="general.checkCircle" size={48} color={color} />
          <ChatBlankState.Content>
            <ChatBlankState.Heading>Thank you!</ChatBlankState.Heading>
            <ChatBlankState.Text>
              We appreciate you taking the time to help improve {name}! We'll take a look at the issue you reported.
            </ChatBlankState.Text>
          </ChatBlankState.Content>
        </>
      ) : (
        <Text style={styles.centred}>
          This is embarrassing, we can't submit your bug report right now. If you still need help or would like to
          submit this bug report another way please{' '}
          <WebLink variant="plain" address={chatHost().links.supportRequest}>
            contact our help center
          </WebLink>
          .
        </Text>
      )}
      <ChatBlankState.Button title="Return to chat" variant="fill" size="lg" onPress={() => navigation.goBack()} />
    </ChatBlankState.Root>
  )
}

const styles = StyleSheet.create({
  form: { gap: 24, padding: 16, paddingBottom: 48 },
  centred: { textAlign: 'center' },
})
