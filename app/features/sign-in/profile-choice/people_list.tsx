import { space, Text, TextLink } from 'brindo'
import { Fragment, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { Resource } from '@/core-services/requests/json_api'
import { type VerifiedContact, verifiedContactIsPhone } from '@/core-services/session/contact_verification'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { useLastOrganization } from '@/core-services/session/session_context'
import { emailChurch } from '@/ui-foundation/contact/email_church'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'
import { useFirstText } from '../frame/arrival'
import { LogoView } from '../frame/logo_view'
import type { SignInScreenProps } from '../sign_in_routes'
import { ContactInfoItem } from './contact_info_item'
import { type Profile, useProfiles } from './profile_records'
import { SingleMatch } from './single_match'
import { useProfileChoice } from './use_profile_choice'

type Navigation = SignInScreenProps<'PeopleList'>['navigation']

export function PeopleList({ navigation }: SignInScreenProps<'PeopleList'>) {
  const { verifiedContact, selectedOrg } = useGlobalsFor('auth')
  const lastOrganization = useLastOrganization()
  const church = selectedOrg ?? lastOrganization
  if (!verifiedContact || !church) return null
  return (
    <Loaded retryable>
      <MatchingProfiles contact={verifiedContact} church={church} navigation={navigation} />
    </Loaded>
  )
}

interface MatchingProfilesProps {
  contact: VerifiedContact
  church: Resource
  navigation: Navigation
}

function MatchingProfiles({ contact, church, navigation }: MatchingProfilesProps) {
  const { data: profiles, isFetching, rereadFailure } = useProfiles(contact, church.id)
  const { pickPerson, createANewProfile } = useProfileChoice(navigation)
  const firstText = useFirstText()
  const [isPatient, setIsPatient] = useState(true)

  const [onlyProfile] = profiles
  if (onlyProfile && profiles.length === 1) return <SingleMatch person={onlyProfile} navigation={navigation} />

  const handlePersonPick = (person: Profile) => {
    pickPerson(person)
    if (person.attributes.email_present) navigation.navigate('Authenticate', { matches: profiles.length })
    else navigation.navigate('SingleMatch', { person })
  }

  const adults = profiles.filter(({ attributes }) => attributes.of_login_age)
  const children = profiles.filter(({ attributes }) => !attributes.of_login_age)
  const contactWord = verifiedContactIsPhone(contact) ? 'mobile number' : 'email address'
  return (
    <LogoView
      organization={church}
      navigation={navigation}
      // One that is asked for again by itself in an outage keeps nobody from choosing.
      loadingModalVisible={isFetching && !rereadFailure && isPatient}
      onStopWaiting={() => setIsPatient(false)}
      keyboardAvoidingViewEnabled={false}
      helpOptions={[{ label: "I don't see my profile", action: createANewProfile }]}
    >
      <Text
        ref={firstText}
        style={styles.bold}
      >{`We found ${profiles.length} profiles that match that ${contactWord}.`}</Text>
      {adults.length > 0 && (
        <View style={styles.section}>
          <Text>Log in as:</Text>
          <ProfileRows profiles={adults} onPress={handlePersonPick} />
        </View>
      )}
      {children.length > 0 && (
        <View style={styles.section}>
          <UnderageNotice church={church} />
          <View style={styles.dimmed}>
            <ProfileRows profiles={children} onPress={handlePersonPick} />
          </View>
          {adults.length > 0 && (
            <Text footnote>
              Are you trying to register or update information for someone under 13? Log in as yourself. You'll be able
              to manage your household members after you log in.
            </Text>
          )}
        </View>
      )}
    </LogoView>
  )
}

function ProfileRows({ profiles, onPress }: { profiles: Profile[]; onPress: (profile: Profile) => void }) {
  return (
    <View>
      {profiles.map((profile) => (
        <Fragment key={profile.id}>
          <ItemSeparator leftPadded={false} />
          <ContactInfoItem contact={profile} onPress={onPress} />
        </Fragment>
      ))}
      <ItemSeparator leftPadded={false} />
    </View>
  )
}

function UnderageNotice({ church }: { church: Resource }) {
  const { contact_email, name } = church.attributes
  return (
    <Text>
      The birthdates on these profiles indicate they are under age 13. You must be{' '}
      <Text style={styles.bold}>13 or older</Text> to log in to Kirkway. If your birthdate is incorrect, please{' '}
      {contact_email ? (
        <TextLink onPress={() => emailChurch(contact_email)}>contact us</TextLink>
      ) : (
        `contact ${name || 'your church administrator'}`
      )}
      .
    </Text>
  )
}

const styles = StyleSheet.create({
  bold: { fontWeight: '700' },
  section: { marginTop: space(3), gap: space(1) },
  dimmed: { opacity: 0.3 },
})
