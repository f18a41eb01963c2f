import { Button, space, Text } from 'brindo'
import { useContext } from 'react'
import { StyleSheet } from 'react-native'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { issueErrorAlert, verifyPhoneNumber } from '@/core-services/session/contact_verification'
import { GlobalsContext } from '@/core-services/session/globals_context'
import { ButtonRow } from '../frame/button_row'
import { LogoView } from '../frame/logo_view'
import { PromptText } from '../frame/prompt_text'
import { useSubmission } from '../frame/use_submission'
import type { SignInScreenProps } from '../sign_in_routes'
import { PhoneInput } from './phone_input'
import { isNumberFromAbroad, isWholePhoneNumber } from './phone_number'
import { useBeginWithContact } from './use_begin_with_contact'

const emailInstead = 'We can’t send a code to this number. Please use your email address instead.'

export function PromptForPhone({ navigation }: SignInScreenProps<'PromptForPhone'>) {
  const { globals, setGlobal } = useContext(GlobalsContext)
  const { selectedOrg, phoneNumber } = globals.auth
  const beginWithContact = useBeginWithContact()
  const { isSubmitting, submit, stopWaiting } = useSubmission()
  // After a logout by the service "Help" still leads on.
  if (!selectedOrg) return <LogoView organization={null} navigation={navigation} />

  const handleSubmit = () =>
    submit(async (isWanted) => {
      AnalyticsManager.logSelectContent('Mobile number entered - next pressed')
      try {
        const contact = await verifyPhoneNumber(phoneNumber, selectedOrg)
        if (!isWanted()) return
        beginWithContact(contact)
        setGlobal('auth', 'noPhoneMatch', false)
        if (contact.data.attributes['matches_in_organization']) navigation.navigate('VerifyContact')
        else navigation.navigate('PromptForEmail', { newEmail: false })
      } catch (error) {
        if (!isWanted()) return
        LogManager.error(error, { message: 'Error submitting phone number' })
        issueErrorAlert()
      }
    })

  const handleUseEmail = () => {
    setGlobal('auth', 'verifyUsingPhone', false)
    setGlobal('auth', 'verifiedContact', null)
    navigation.popTo('PromptForEmail', { newEmail: true })
  }

  const isComplete = isWholePhoneNumber(phoneNumber)
  const hint = isNumberFromAbroad(phoneNumber) ? emailInstead : 'Enter a valid phone number'
  return (
    <LogoView
      organization={selectedOrg}
      navigation={navigation}
      loadingModalVisible={isSubmitting}
      onStopWaiting={stopWaiting}
    >
      <PromptText title="To continue, please enter your mobile number">
        We'll send you a code you can use to log in or create an account
      </PromptText>
      <PhoneInput onSubmitEditing={() => isComplete && handleSubmit()} />
      {hint === emailInstead && <Text style={styles.hint}>{hint}</Text>}
      <ButtonRow>
        <Button plain text="Use email" onPress={handleUseEmail} />
        <Button text="Next" disabled={!isComplete} accessibilityHint={isComplete ? '' : hint} onPress={handleSubmit} />
      </ButtonRow>
    </LogoView>
  )
}

const styles = StyleSheet.create({ hint: { textAlign: 'center', marginTop: space(2) } })
