import { ARROW_LEFT, Button } from 'brindo'
import { useContext, useEffect, useEffectEvent, useRef } from 'react'
import { type TextInputInstance, View } from 'react-native'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { LogManager } from '@/core-services/monitoring/log_manager'
import type { Resource } from '@/core-services/requests/json_api'
import { statusOf } from '@/core-services/requests/request_errors'
import {
  isEmailOnlyLogin,
  issueErrorAlert,
  resendSendSixDigitCode,
  validateEmail,
  verifyEmailAddress,
} from '@/core-services/session/contact_verification'
import { GlobalsContext } from '@/core-services/session/globals_context'
import { useFocusOnReturn } from '../frame/arrival'
import { ButtonRow } from '../frame/button_row'
import { LogoView } from '../frame/logo_view'
import { PromptText } from '../frame/prompt_text'
import { useSubmission } from '../frame/use_submission'
import type { SignInScreenProps } from '../sign_in_routes'
import { EmailInput } from './email_input'
import { emailPromptTitle } from './email_prompt_title'
import { addEmailAfterLogin, refuseEmail, requireEmail } from './typed_email'
import { useBeginWithContact } from './use_begin_with_contact'

export function PromptForEmail({ navigation, route }: SignInScreenProps<'PromptForEmail'>) {
  const { globals, setGlobal } = useContext(GlobalsContext)
  const { selectedOrg, selectedCampus, emailAddress, verifiedContact } = globals.auth
  const { noPhoneMatch, pickSomeoneElse, autoSubmitEmail } = globals.auth
  const beginWithContact = useBeginWithContact()
  const { isSubmitting, submit, stopWaiting } = useSubmission()
  const field = useRef<TextInputInstance>(null)
  useFocusOnReturn(field)
  const writeOn = () => field.current?.focus()

  // Guests who have to sign in begin here without a parameter.
  const isNewEmail = route.params?.newEmail ?? !navigation.canGoBack()

  const verify = async (organization: Resource, isWanted: () => boolean) => {
    const contact = await verifyEmailAddress(emailAddress, organization)
    if (!isWanted()) return
    const { matches_in_organization: matches, code_sent_at } = contact.data.attributes
    beginWithContact(contact)
    setGlobal('auth', 'sixDigitCode', contact.meta?.['debug_code'] || '')
    if (matches) setGlobal('auth', 'verifyUsingPhone', false)
    setGlobal('auth', 'noEmailMatch', !matches)
    setGlobal('auth', 'noPhoneMatch', !matches)
    if (!code_sent_at) resendSendSixDigitCode(contact)
    navigation.navigate('VerifyContact')
  }

  const handleSubmit = () =>
    submit(async (isWanted) => {
      field.current?.blur()
      if (!selectedOrg || !requireEmail(emailAddress, writeOn)) return
      AnalyticsManager.logSelectContent('Email entered - next pressed')
      if (pickSomeoneElse && !isNewEmail) {
        // The new profile has the verified address anyway.
        const verifiedAddress = verifiedContact?.data.attributes['email_address']
        if (emailAddress.trim().toLowerCase() !== verifiedAddress) addEmailAfterLogin(emailAddress)
        navigation.navigate('NewPerson')
        return
      }
      setGlobal('auth', 'pickSomeoneElse', false)
      try {
        await verify(selectedOrg, isWanted)
      } catch (error) {
        if (!isWanted()) return
        if (statusOf(error) === 422) return refuseEmail(writeOn)
        LogManager.warn('PromptForEmail', 'Error submitting email address', { error })
        issueErrorAlert(writeOn)
      }
    })

  const isPrepared = autoSubmitEmail && !!emailAddress && !!selectedOrg
  const submitPrepared = useEffectEvent(() => {
    // Only once: whoever corrects the address presses the button.
    setGlobal('auth', 'autoSubmitEmail', false)
    handleSubmit()
  })
  useEffect(() => {
    if (isPrepared) submitPrepared()
  }, [isPrepared])

  const handleUsePhone = () => {
    setGlobal('auth', 'verifyUsingPhone', true)
    navigation.navigate('PromptForPhone')
  }

  return (
    <LogoView
      organization={selectedOrg}
      navigation={navigation}
      loadingModalVisible={isSubmitting}
      onStopWaiting={stopWaiting}
    >
      <PromptText title={emailPromptTitle({ isNewEmail, noPhoneMatch, pickSomeoneElse })}>
        We'll send you a code you can use to log in or create an account
      </PromptText>
      <EmailInput ref={field} onSubmitEditing={handleSubmit} />
      {isNewEmail ? (
        <ButtonRow>
          {!isEmailOnlyLogin(selectedCampus) && <Button plain text="Use phone" onPress={handleUsePhone} />}
          <Button text="Next" disabled={!validateEmail(emailAddress)} onPress={handleSubmit} />
        </ButtonRow>
      ) : (
        <ButtonRow>
          {navigation.canGoBack() ? <Button plain text={`${ARROW_LEFT} Back`} onPress={navigation.goBack} /> : <View />}
          <Button text={noPhoneMatch || pickSomeoneElse ? 'Next' : "Let's go!"} onPress={handleSubmit} />
        </ButtonRow>
      )}
    </LogoView>
  )
}
