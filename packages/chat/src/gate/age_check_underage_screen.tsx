import { NavigationRouteContext } from '@react-navigation/native'
import { useContext } from 'react'
import { StyleSheet } from 'react-native'
import { ChatBlankState } from '../display/blank_state'
import { TextInlineButton } from '../display/buttons/text_inline_button'
import { chatHost } from '../host/host'

const open = (address: string) => () =>
  chatHost()
    .openURL(address)
    .catch(() => {})

const CONTACT = 'please contact your church administrator'

export function AgeCheckUnderageScreen({ contactEmail }: { contactEmail?: string | undefined }) {
  const params: { contactEmail?: string } | undefined = useContext(NavigationRouteContext)?.params
  const address = contactEmail ?? params?.contactEmail
  return (
    <ChatBlankState.Root>
      <ChatBlankState.Imagery name="general.outlinedTextMessage" />
      <ChatBlankState.Content style={styles.content}>
        <ChatBlankState.Heading>
          Your age does not meet the minimum safety requirements to use chat.
        </ChatBlankState.Heading>
        <ChatBlankState.Text>
          If you submitted the wrong birthdate by accident,{' '}
          {address ? (
            <TextInlineButton
              variant="tertiary"
              accessibilityRole="link"
              accessibilityHint="Opens email client to contact your church administrator"
              onPress={open(`mailto:${address}`)}
            >
              {CONTACT}
            </TextInlineButton>
          ) : (
            CONTACT
          )}{' '}
          to update your profile.
        </ChatBlankState.Text>
        <ChatBlankState.Text>
          For more information, view our{' '}
          <TextInlineButton
            variant="tertiary"
            accessibilityRole="link"
            accessibilityHint="Opens terms of service in browser"
            onPress={open(chatHost().links.termsOfService)}
          >
            terms of service
          </TextInlineButton>
          .
        </ChatBlankState.Text>
      </ChatBlankState.Content>
    </ChatBlankState.Root>
  )
}

const styles = StyleSheet.create({ content: { gap: 12 } })
