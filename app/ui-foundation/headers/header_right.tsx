import { useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { useChatMe, useLastFocusedChatRoute } from '@/core-services/session/chat_me'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { HeaderIconButton } from './header_icon_button'
import { useNotificationCount } from './notification_count'

type HeaderRightProps = {
  hideProfile?: boolean | undefined
  style?: StyleProp<ViewStyle>
  withAnimatedBackground?: boolean | undefined
  /** In place of opening the person's own page. */
  onPress?: (() => void) | undefined
}

/** The way to the chat and to oneself, with a dot on each while something is unread. */
export function HeaderRight({ hideProfile = false, style, withAnimatedBackground = false, onPress }: HeaderRightProps) {
  const { isInGuestMode } = useGlobalsFor('auth')
  const navigation = useNavigation()
  const unreadNotifications = useNotificationCount()
  const [isPlaced, setIsPlaced] = useState(false)

  // iOS measures a header's buttons when they appear, before the avatar has its size. Made anew it stands right.
  const placeAgain = () => {
    if (Platform.OS === 'ios' && !hideProfile) setTimeout(() => setIsPlaced(true), 1)
  }
  return (
    <View style={[style, styles.row]} onLayout={placeAgain}>
      {!isInGuestMode && <ChatButton withAnimatedBackground={withAnimatedBackground} />}
      {!hideProfile && (
        <HeaderIconButton
          key={`header-profile-${isPlaced ? 'loaded' : 'initial'}`}
          isProfile
          accessibilityLabel="Profile"
          accessibilityRole="link"
          iconProps={{ name: 'user', type: 'FontAwesome6' }}
          hasNotifications={!isInGuestMode && unreadNotifications > 0}
          withAnimatedBackground={withAnimatedBackground}
          onPress={onPress ?? (() => navigation.navigate('MyKirkwaySubscreen'))}
        />
      )}
    </View>
  )
}

function ChatButton({ withAnimatedBackground }: { withAnimatedBackground: boolean }) {
  const { user } = useChatMe()
  const navigation = useNavigation()
  const { chat_group_graph_id, chat_group_name } = (useRoute().params ?? {}) as Record<string, unknown>
  const lastRoute = useLastFocusedChatRoute()
  if (user?.attributes.can_chat_pending_age_check !== true) return null

  const target = chat_group_graph_id
    ? { screen: 'Conversations', params: { chat_group_graph_id, title: chat_group_name } }
    : { ...lastRoute, initial: false }
  return (
    <HeaderIconButton
      accessibilityLabel="Chat"
      testID="Top Nav | Chat"
      iconProps={{ name: 'general#text-message' }}
      hasNotifications={user.attributes.unread_messages === true}
      withAnimatedBackground={withAnimatedBackground}
      onPress={() => navigation.navigate('ChatStack', target)}
    />
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 4, minHeight: 1 },
})
