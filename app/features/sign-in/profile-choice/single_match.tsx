import { Button, space, Text } from 'brindo'
import { useRef } from 'react'
import { StyleSheet, type TextInputInstance, View } from 'react-native'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { dismissKeyboard } from '@/platform/gestures/keyboard'
import { useFirstText } from '../frame/arrival'
import { ButtonRow } from '../frame/button_row'
import { LogoView } from '../frame/logo_view'
import { EmailInput } from '../phone-or-email/email_input'
import { addEmailAfterLogin, requireEmail } from '../phone-or-email/typed_email'
import type { SignInNavigation, SignInScreenProps } from '../sign_in_routes'
import type { Profile } from './profile_records'
import { useProfileChoice } from './use_profile_choice'

interface SingleMatchProps {
  navigation: SignInNavigation
  /** These two name the profile: the list of profiles hands it over, a route carries it. */
  person?: Profile
  route?: SignInScreenProps<'SingleMatch'>['route']
}

export function SingleMatch({ navigation, route, person = route?.params.person }: SingleMatchProps) {
  const { selectedOrg, emailAddress } = useGlobalsFor('auth')
  const { pickPerson, createANewProfile } = useProfileChoice(navigation)
  const field = useRef<TextInputInstance>(null)
  const firstText = useFirstText()
  if (!person) return null
  const { first_name, email_present } = person.attributes

  const handlePersonPick = () => {
    pickPerson(person)
    navigation.navigate('Authenticate', { matches: 1 })
  }
  const nextHandler = () => {
    dismissKeyboard()
    if (!requireEmail(emailAddress, () => field.current?.focus())) return
    handlePersonPick()
    addEmailAfterLogin(emailAddress)
  }

  const greeting = `Hello, ${first_name}!\n`
  return (
    <LogoView
      organization={selectedOrg}
      navigation={navigation}
      helpOptions={[{ label: 'I don’t see my profile', action: createANewProfile }]}
    >
      <Text ref={email_present ? firstText : null} style={styles.greeting}>
        <Text style={styles.bold}>
          {email_present ? greeting : `${greeting}To send you notices about your account, `}
        </Text>
        {email_present ? "Let's get you logged in." : 'we also need your email address.'}
      </Text>
      {email_present ? (
        <View style={styles.button}>
          <Button text={first_name ? `Log in as ${first_name}` : 'Continue'} onPress={handlePersonPick} />
        </View>
      ) : (
        <>
          <EmailInput ref={field} onSubmitEditing={nextHandler} />
          <ButtonRow>
            <Button text="Let's go!" onPress={nextHandler} />
          </ButtonRow>
        </>
      )}
    </LogoView>
  )
}

const styles = StyleSheet.create({
  greeting: { textAlign: 'center', marginBottom: space(3) },
  bold: { fontWeight: '700' },
  button: { alignItems: 'center' },
})
