import { Text, TextLink } from 'brindo'
import { StyleSheet } from 'react-native'
import { PRIVACY_POLICY_URL, TERMS_OF_SERVICE_URL } from '@/ui-foundation/app_links'

/** What everybody agrees to who goes on. */
export function TermsNote({ openLink }: { openLink: (address: string) => void }) {
  return (
    <Text footnote style={styles.note}>
      {"By continuing, you agree to\nCorvane's "}
      <TextLink style={styles.link} onPress={() => openLink(TERMS_OF_SERVICE_URL)}>
        Terms of Service
      </TextLink>
      {'\nand '}
      <TextLink style={styles.link} onPress={() => openLink(PRIVACY_POLICY_URL)}>
        {'Privacy\u00A0Policy'}
      </TextLink>
      .
    </Text>
  )
}

const styles = StyleSheet.create({
  note: { textAlign: 'center' },
  link: { fontSize: 13, lineHeight: 16, textDecorationLine: 'underline' },
})
