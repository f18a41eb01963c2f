import { useIsFocused } from '@react-navigation/native'
import { useIsFetching } from '@tanstack/react-query'
import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ActionButton } from '../../display/action_button'
import { TextButton } from '../../display/buttons/text_button'
import { useCanCreateConversations } from '../../gate/app_grants'
import { useAppName } from '../../host/app_name'
import { type ChatScreenProps, useChatNavigation } from '../../routes/chat_routes'
import { useFirstPageAhead } from '../../service/cache/paged_reads'
import { getConversationsRequestArgs } from '../../service/conversations/conversation_requests'
import { MAX_FONT_SIZE_MULTIPLIER_LANDMARK } from '../../theme/constants'
import { Conversations } from '../conversations'
import { ConversationsContextProvider } from '../conversations_context'
import { ListHeaderComponent } from './list_header'
import { newConversationTarget } from './new_conversation_target'

/** A list below a conversation that a link has opened waits until that has been read, or somebody goes back. */
function InItsTurn({ children }: { children: ReactNode }) {
  const isInFront = useIsFocused()
  const nothingLoads = useIsFetching() === 0
  const [hasBegun, setHasBegun] = useState(isInFront)
  if (!hasBegun && (isInFront || nothingLoads)) setHasBegun(true)
  return hasBegun && children
}

export function ConversationsAhead({ route }: ChatScreenProps<'Conversations'>) {
  useFirstPageAhead(getConversationsRequestArgs(route.params))
  return null
}

export function ConversationsScreen({ route }: ChatScreenProps<'Conversations'>) {
  const navigation = useChatNavigation()
  const appName = useAppName()
  const handleNewConversationNavigation = () => navigation.navigate('New', newConversationTarget(route.params ?? {}))
  return (
    <View style={styles.fill}>
      <InItsTurn>
        <ConversationsContextProvider args={route.params}>
          <Conversations ListHeaderComponent={ListHeaderComponent} />
        </ConversationsContextProvider>
      </InItsTurn>
      <ActionButton
        visible={useCanCreateConversations()}
        title="New conversation"
        buttonIconNameLeft="kirkway.signups"
        onPress={handleNewConversationNavigation}
        secondaryButton={appName !== 'services' && <GetHelpButton />}
      />
    </View>
  )
}

function GetHelpButton() {
  const navigation = useChatNavigation()
  return (
    <TextButton
      variant="tertiary"
      maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER_LANDMARK}
      accessibilityShowsLargeContentViewer
      accessibilityLargeContentTitle="Get help"
      onPress={() => navigation.navigate('GetHelp', { type: 'chat' })}
    >
      Get help
    </TextButton>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
