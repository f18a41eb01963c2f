import { Avatar, Heading, space } from 'brindo'
import { StyleSheet, View } from 'react-native'
import type { Document } from '@/core-services/requests/json_api'
import { ofType } from '@/core-services/requests/json_api'
import { initials } from '@/core-services/session/person_names'
import type { DirectoryPersonRecord } from '../directory_records'
import { DirectoryInfo } from './directory_info'
import { EmailSection } from './email_section'
import { portraitSize } from './profile_skeletons'

export function IndividualProfileView({ personData }: { personData: Document<DirectoryPersonRecord> }) {
  const person = personData.data
  return (
    <>
      <View style={styles.top}>
        <Avatar size={portraitSize} image={person.attributes.avatar_url ?? undefined} text={initials(person)} />
        <Heading level={2} style={styles.name}>
          {person.attributes.name}
        </Heading>
        <EmailSection person={person} />
      </View>
      <DirectoryInfo
        person={person}
        emails={ofType(personData.included, 'Email')}
        phoneNumbers={ofType(personData.included, 'PhoneNumber')}
        addresses={ofType(personData.included, 'Address')}
      />
    </>
  )
}

const styles = StyleSheet.create({
  top: { alignItems: 'center', gap: space(2), marginBottom: space(3) },
  name: { alignSelf: 'stretch', textAlign: 'center' },
})
