import { Button, space, Text, useTheme } from 'brindo'
import { StyleSheet, TouchableOpacity } from 'react-native'
import { useCurrentOrganization } from '@/core-services/session/session_context'
import { offerContact } from '@/ui-foundation/contact/offer_contact'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'

/** Without an address of the church there is nothing to open. */
function useShowContactOptions() {
  const { name, contact_email } = useCurrentOrganization().attributes ?? {}
  return { name, show: contact_email ? () => offerContact(contact_email, 'help with your household') : undefined }
}

/** For somebody without a household, who can't found one in the app. */
export function HouseholdContact({ isFullscreen = false }) {
  const { name, show } = useShowContactOptions()
  const advice = show ? 'To create or join a household,' : `Please contact ${name} to create or join a household.`
  const message = `You are not in a household.\n\n${advice}`
  if (!isFullscreen) return <Prompt message={message} link="contact us." onPress={show} />
  return (
    <BlankState iconName="household-o" message={message}>
      {show && <Button plain text="contact us." onPress={show} />}
    </BlankState>
  )
}

export function HouseholdEditContact() {
  const { name, show } = useShowContactOptions()
  const question = 'Want to add or remove a household member?'
  const message = show ? question : `${question}\n\nPlease contact ${name} to edit your household.`
  return <Prompt message={message} link="Contact us" onPress={show} />
}

function Prompt({ message, link, onPress }: { message: string; link: string; onPress: (() => void) | undefined }) {
  const { brand } = useTheme()
  const text = (
    <Text tertiary style={styles.prompt}>
      {message}
      {onPress && <Text tertiary style={{ color: brand }}>{`\n${link}`}</Text>}
    </Text>
  )
  if (!onPress) return text
  return (
    <TouchableOpacity accessibilityRole="link" onPress={onPress}>
      {text}
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  prompt: { textAlign: 'center', padding: space(2) },
})
