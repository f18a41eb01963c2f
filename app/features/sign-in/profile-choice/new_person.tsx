import { Button, Input, space, useFontScale, useTheme } from 'brindo'
import { useContext, useRef, useState } from 'react'
import { StyleSheet, type TextInputInstance, View } from 'react-native'
import { useWrite } from '@/core-services/query-cache/writes'
import { GlobalsContext } from '@/core-services/session/globals_context'
import { useFocusOnReturn } from '../frame/arrival'
import { ButtonRow } from '../frame/button_row'
import { LogoView } from '../frame/logo_view'
import { PromptText } from '../frame/prompt_text'
import type { SignInScreenProps } from '../sign_in_routes'
import { type Profile, profileCreation, withNameAfterLogin } from './profile_records'

/** With larger letters two names no longer fit in one line. */
const LARGEST_SIDE_BY_SIDE = 1.4

export function NewPerson({ navigation }: SignInScreenProps<'NewPerson'>) {
  const { globals, setGlobal } = useContext(GlobalsContext)
  const { selectedOrg, verifiedContact } = globals.auth
  const { borderContrastLow } = useTheme()
  const [firstName, setFirstName] = useState('')
  const [lastName, setLastName] = useState('')
  const isStacked = useFontScale() > LARGEST_SIDE_BY_SIDE
  /** Whoever comes back because the login has failed has their profile already. */
  const created = useRef<{ contactId: string | undefined; person: Profile }>(null)
  const contactId = verifiedContact?.data.id
  const goOnWith = (person: Profile) => {
    created.current = { contactId, person }
    setGlobal('auth', 'selectedPerson', person)
    // Whoever goes back to the code finds the profile, and makes no second one.
    setGlobal('auth', 'noEmailMatch', false)
    navigation.navigate('Authenticate')
  }
  const creation = useWrite(profileCreation, goOnWith)
  const firstField = useRef<TextInputInstance>(null)
  const lastField = useRef<TextInputInstance>(null)
  useFocusOnReturn(firstField)

  const validateName = () => {
    if (!firstName || !lastName || !verifiedContact || !selectedOrg || !navigation.isFocused()) return
    const wanted = { contact: verifiedContact, church: selectedOrg, firstName, lastName }
    const { current: made } = created
    if (made?.contactId === verifiedContact.data.id) goOnWith(withNameAfterLogin(made.person, wanted))
    else creation.send(wanted)
  }

  return (
    <LogoView organization={selectedOrg} navigation={navigation}>
      <PromptText>Almost there! Enter your first and last name to complete your profile.</PromptText>
      <View style={[styles.frame, { borderColor: borderContrastLow }, isStacked && styles.stacked]}>
        <Input
          ref={firstField}
          editable={!creation.isSending}
          autoFocus
          value={firstName}
          onChangeText={setFirstName}
          onSubmitEditing={() => lastField.current?.focus()}
          placeholder="First"
          accessibilityLabel="First name"
          autoCapitalize="words"
          textContentType="givenName"
          autoComplete="given-name"
          returnKeyType="next"
          submitBehavior="submit"
          style={[styles.name, isStacked && styles.wideName]}
        />
        <View style={[isStacked ? styles.line : styles.divider, { backgroundColor: borderContrastLow }]} />
        <Input
          ref={lastField}
          editable={!creation.isSending}
          value={lastName}
          onChangeText={setLastName}
          onSubmitEditing={validateName}
          placeholder="Last"
          accessibilityLabel="Last name"
          autoCapitalize="words"
          textContentType="familyName"
          autoComplete="family-name"
          returnKeyType="go"
          style={[styles.name, isStacked && styles.wideName]}
        />
      </View>
      <ButtonRow>
        <Button text="Let’s go!" disabled={creation.isSending} onPress={validateName} />
      </ButtonRow>
    </LogoView>
  )
}

const styles = StyleSheet.create({
  frame: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    width: '100%',
    maxWidth: 400,
    minHeight: 44,
    borderWidth: 1,
    borderRadius: 22,
  },
  name: { flex: 1, paddingHorizontal: 16 },
  divider: { width: 1, height: 24 },
  stacked: { flexDirection: 'column', alignItems: 'stretch' },
  wideName: { flex: 0, paddingVertical: space(1) },
  line: { height: 1 },
})
