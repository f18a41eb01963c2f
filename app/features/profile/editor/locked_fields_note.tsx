/*
 * Explains who can edit locked fields and, given an email address, turns the whole note into a
 * link that offers ways to get in touch.
 */
import { platformMargin, space, Text, useTheme } from 'brindo'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { offerContact } from '@/ui-foundation/contact/offer_contact'
import { Lock } from './section_wrapper'

export function LockedFieldsNote({ email }: { email: string | null | undefined }) {
  const { brand } = useTheme()
  const note = (
    <View style={styles.note}>
      <View aria-hidden>
        <Lock />
      </View>
      <Text footnote style={styles.text}>
        Locked fields can only be edited by a church administrator.
        {!!email && (
          <>
            {' '}
            <Text footnote style={{ color: brand }}>
              Contact us
            </Text>{' '}
            for help.
          </>
        )}
      </Text>
    </View>
  )
  // Null, undefined and an empty address all end here. The text above makes the same test, so
  // "Contact us" appears just when the note can be pressed.
  if (!email) return note
  return (
    <TouchableOpacity accessibilityRole="link" onPress={() => offerContact(email)}>
      {note}
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  note: { flexDirection: 'row', alignItems: 'center', gap: space(1), padding: platformMargin },
  text: { flex: 1 },
})
