import { ARROW_LEFT, space, Text } from 'brindo'
import { StyleSheet, View } from 'react-native'
import type { Resource } from '@/core-services/requests/json_api'
import { ButtonColumn, ColumnButton } from '../frame/button_column'
import type { SignInNavigation } from '../sign_in_routes'
import { useShowGuestModeOptions } from './guest_mode_options'
import { TermsNote } from './terms_note'

interface CampusLoginProps {
  church: Resource | null
  campus: Resource | null
  navigation: Pick<SignInNavigation, 'navigate'>
  openLink: (address: string) => void
  onLogin: () => void
  onCancel: () => void
}

/** Asks whether this is the right church, and offers the ways into it. */
export function CampusLogin({ church, campus, navigation, openLink, onLogin, onCancel }: CampusLoginProps) {
  const isOpenToGuests = useShowGuestModeOptions(church)
  return (
    <View style={styles.page}>
      <Text style={styles.question}>Is this the correct church? Log in to get started!</Text>
      <TermsNote openLink={openLink} />
      <ButtonColumn>
        <ColumnButton text="Log in" onPress={onLogin} />
        {isOpenToGuests && (
          <ColumnButton
            secondary
            text="Continue as guest"
            onPress={() => navigation.navigate('GuestMode', { campus_id: campus?.id ?? '' })}
          />
        )}
        <ColumnButton plain text={`${ARROW_LEFT} Cancel`} onPress={onCancel} />
      </ButtonColumn>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { gap: space(2), marginTop: space(2) },
  question: { textAlign: 'center' },
})
