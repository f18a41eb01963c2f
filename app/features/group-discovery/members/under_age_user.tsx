import { space, Text, TextLink } from 'brindo'
import { StyleSheet } from 'react-native'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { useCurrentOrganization } from '@/core-services/session/session_context'
import { TERMS_OF_SERVICE_URL } from '@/ui-foundation/app_links'
import { ContactLine } from '@/ui-foundation/contact/contact_line'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'

export function UnderAgeUser({ recentChange }: { recentChange: boolean }) {
  const { name, contact_email } = useCurrentOrganization().attributes ?? {}
  return (
    <BlankState solid iconName="general#exclamation-triangle" message="For your safety, access is limited">
      <Text secondary style={styles.text}>
        {recentChange
          ? 'The birthdate on your profile has recently changed and now indicates that you are under the age of 13. '
          : 'The birthdate on your profile indicates that you are under the age of 13. '}
        You must be 13 or older to use this app or view group members. For more information, please review our{' '}
        <TextLink style={styles.link} onPress={() => proposeVisit(`${TERMS_OF_SERVICE_URL}#requirements-for-use`)}>
          terms of service
        </TextLink>
        .
      </Text>
      {contact_email ? (
        <ContactLine
          secondary
          email={contact_email}
          before="If this is incorrect, please "
          link="contact us"
          after="."
          style={styles.text}
        />
      ) : (
        <Text secondary style={styles.text}>
          If this is incorrect, please contact {name}.
        </Text>
      )}
    </BlankState>
  )
}

const styles = StyleSheet.create({
  text: { textAlign: 'center', marginTop: space(2) },
  link: { fontSize: 15 },
})
