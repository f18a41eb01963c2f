import { Text, useTheme } from 'brindo'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { useChatTypes } from '@/core-services/query-cache/chat_types'
import { useChatMe } from '@/core-services/session/chat_me'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { AfterFailure } from '../after_failure'
import { DetailLoading } from '../notification_preferences_loading'
import { DisclosureRow, Explanation, PreferencesPage } from '../preference_rows'

/** The kinds of conversations, each with the app that gets its notifications. */
export function ChatNotificationPreferencesDetail({ navigation }: ScreenProps<'ChatNotificationPreferencesDetail'>) {
  // Not knowing it yet is no reason to leave.
  const { user } = useChatMe()
  if (user && !user.attributes.can_chat) return <AfterFailure tell={() => navigation.popTo('Profile')} />
  return (
    <Loaded what="your preferences" loading={<DetailLoading />}>
      <ChatTypes />
    </Loaded>
  )
}

function ChatTypes() {
  const { text4 } = useTheme()
  const navigation = useNavigation()
  const { data: types } = useChatTypes()
  return (
    <PreferencesPage>
      <ListSegment variant="no-surface" heading="Preferred app">
        {types.map(({ id, attributes: { title, preferred_app } }) => (
          <DisclosureRow
            key={id}
            label={`${title} conversations`}
            accessibilityLabel={`${title} preferred app`}
            accessibilityValue={{ text: preferred_app }}
            onPress={() => navigation.navigate('ChatPreferredAppDetails', { chat_type_id: id })}
          >
            <Text style={{ color: text4 }}>{preferred_app}</Text>
          </DisclosureRow>
        ))}
      </ListSegment>
      <Explanation>Choose which app receives each type of chat notification</Explanation>
    </PreferencesPage>
  )
}
