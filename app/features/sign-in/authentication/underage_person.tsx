import { ARROW_LEFT, Button, ScrollView, space, Text } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { OrganizationLogo } from '@/app-shell/organization_logo'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { useLastOrganization } from '@/core-services/session/session_context'
import { SafeAreaView } from '@/platform/device/display'
import { ContactLine } from '@/ui-foundation/contact/contact_line'
import type { SignInScreenProps } from '../sign_in_routes'
import { returnToStart } from './return_to_start'

/** For people under 13, who may not log in. */
export function UnderagePerson({ navigation, route }: SignInScreenProps<'UnderagePerson'>) {
  const { selectedOrg } = useGlobalsFor('auth')
  const lastOrganization = useLastOrganization()
  const church = selectedOrg ?? lastOrganization
  const matches = Number(route.params?.matches ?? 1)

  const handleStartOver = () => {
    if (selectedOrg) returnToStart(navigation)
    else navigation.replace('LoggedOut')
  }

  return (
    <SafeAreaView style={styles.paper}>
      <ScrollView contentContainerStyle={styles.page}>
        <OrganizationLogo style={styles.logo} />
        <Text style={[styles.centered, styles.bold]}>Uh-oh!</Text>
        <Text style={styles.centered}>
          Our records show that you are under the age of 13. You must be 13 years of age or older to log in.
        </Text>
        {church && <WayToChurch {...church.attributes} />}
        <View style={styles.buttons}>
          <Button text="Start over" onPress={handleStartOver} />
          {matches > 1 && <Button plain text={`${ARROW_LEFT} Back`} onPress={() => navigation.popTo('PeopleList')} />}
        </View>
      </ScrollView>
    </SafeAreaView>
  )
}

function WayToChurch({ name, contact_email }: { name?: string; contact_email?: string }) {
  if (!contact_email) {
    return <Text style={styles.centered}>{`If this is incorrect, please reach out to ${name}`}</Text>
  }
  return (
    <ContactLine
      email={contact_email}
      purpose="help with your account"
      shareTitle="Contact us"
      before="If this is incorrect, please "
      link="contact us."
    />
  )
}

const styles = StyleSheet.create({
  paper: { flex: 1, backgroundColor: 'white' },
  page: { alignItems: 'center', gap: space(2), padding: space(4) },
  logo: { width: 296, height: 112, alignSelf: 'center' },
  centered: { textAlign: 'center' },
  bold: { fontWeight: '700' },
  buttons: { alignItems: 'center', gap: space(2), marginTop: space(2) },
})
