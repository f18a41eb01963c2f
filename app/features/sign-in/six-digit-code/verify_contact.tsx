import { Button, space, Text } from 'brindo'
import { useContext, useEffect, useRef, useState } from 'react'
import { StyleSheet, type TextInputInstance } from 'react-native'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import {
  oopsAlert,
  resendSendSixDigitCode,
  type VerifiedContact,
  verifiedContactIsEmail,
  verifiedContactIsPhone,
} from '@/core-services/session/contact_verification'
import { GlobalsContext } from '@/core-services/session/globals_context'
import { dismissKeyboard } from '@/platform/gestures/keyboard'
import { ButtonRow } from '../frame/button_row'
import { LogoView } from '../frame/logo_view'
import { useSubmission } from '../frame/use_submission'
import { withDashes } from '../phone-or-email/phone_number'
import type { SignInScreenProps } from '../sign_in_routes'
import { useKeepAwaitedCode } from './awaited_code'
import { NoAnswerInTime, useCodeCheck } from './check_six_digit_code'
import { ResendCodePrompt } from './resend_code_prompt'
import { SixDigitInput } from './six_digit_input'

function getVerifiedContactText(
  contact: VerifiedContact,
  typed: { emailAddress: string; phoneNumber: string },
): string {
  return verifiedContactIsEmail(contact) ? typed.emailAddress : withDashes(typed.phoneNumber)
}

/** A word joiner keeps the line from breaking. The hyphen made for that is missing in some fonts. */
const inOnePiece = (phoneNumber: string) => phoneNumber.replaceAll('-', '-\u2060')

const prompts = ['PromptForPhone', 'PromptForEmail']

export function VerifyContact({ navigation }: SignInScreenProps<'VerifyContact'>) {
  const { globals, setGlobal } = useContext(GlobalsContext)
  const { verifiedContact, selectedOrg, emailAddress, phoneNumber, noPhoneMatch, noEmailMatch } = globals.auth
  const [code, setCode] = useState(globals.auth.sixDigitCode)
  const [isResent, setIsResent] = useState(false)
  const keepNewCode = useKeepAwaitedCode(globals)
  const { isSubmitting, submit, stopWaiting } = useSubmission()
  const field = useRef<TextInputInstance>(null)

  const contactInForce = useRef(verifiedContact?.data.id)
  useEffect(() => {
    contactInForce.current = verifiedContact?.data.id
    return () => {
      contactInForce.current = undefined
    }
  }, [verifiedContact?.data.id])

  const checkCode = useCodeCheck((verified) => {
    // It may come when another number or address has taken its place.
    if (contactInForce.current === verified.data.id) setGlobal('auth', 'verifiedContact', verified)
  })

  if (!verifiedContact) return null
  const isPhone = verifiedContactIsPhone(verifiedContact)

  const handleSubmit = () =>
    submit(async (isWanted) => {
      dismissKeyboard()
      setGlobal('auth', 'sixDigitCode', code)
      AnalyticsManager.logSelectContent('Six digit code entered - next pressed')
      try {
        await checkCode(verifiedContact, code)
        if (isWanted()) navigation.navigate(noPhoneMatch && noEmailMatch ? 'NewPerson' : 'PeopleList')
      } catch (error) {
        if (!isWanted()) return
        oopsAlert(
          error instanceof NoAnswerInTime || isPassingFailure(error)
            ? 'Your request has timed out. Please try again.'
            : 'The code you entered was incorrect or has expired. Please try again.',
          () => field.current?.focus(),
        )
      }
    })

  const handleResendCode = () =>
    submit(async (isWanted) => {
      AnalyticsManager.logSelectContent('Resend six digit code button pressed')
      // Meanwhile the first code may have come.
      if (!(await resendSendSixDigitCode(verifiedContact, isWanted)) || !isWanted()) return
      setIsResent(true)
      keepNewCode()
    })

  const handleEditContact = () => {
    if (isSubmitting) return
    AnalyticsManager.logSelectContent('Edit contact info button pressed')
    const below = navigation.getState().routes.at(-2)?.name ?? ''
    if (prompts.includes(below)) navigation.goBack()
    // After a start that came back to this screen there is no prompt yet.
    else if (isPhone) navigation.replace('PromptForPhone')
    else navigation.replace('PromptForEmail', { newEmail: true })
  }

  const contactText = getVerifiedContactText(verifiedContact, { emailAddress, phoneNumber })
  const request = `Please enter the six-digit code ${isResent ? 'resent' : 'sent'} to `
  const isComplete = code.length >= 6
  return (
    <LogoView
      organization={selectedOrg}
      navigation={navigation}
      loadingModalVisible={isSubmitting}
      onStopWaiting={stopWaiting}
      helpOptions={[
        { label: isPhone ? 'Edit phone number' : 'Edit email address', action: handleEditContact },
        { label: 'Resend code', action: handleResendCode },
      ]}
    >
      <Text style={styles.request}>
        {request}
        <Text style={styles.contact}>{isPhone ? inOnePiece(contactText) : contactText}</Text>
        {!isPhone && ". Check junk mail if it's not in your inbox"}:
      </Text>
      <SixDigitInput
        field={field}
        sixDigitCode={code}
        onChangeText={setCode}
        onSubmitEditing={() => isComplete && handleSubmit()}
      />
      <ResendCodePrompt onResend={handleResendCode} />
      <ButtonRow>
        <Button
          text="Next"
          disabled={!isComplete}
          accessibilityHint={isComplete ? '' : request + contactText}
          onPress={handleSubmit}
        />
      </ButtonRow>
    </LogoView>
  )
}

const styles = StyleSheet.create({
  request: { textAlign: 'center', marginBottom: space(3) },
  contact: { fontWeight: '700' },
})
