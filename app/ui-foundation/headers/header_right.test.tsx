import { NavigationContainer, type ParamListBase, type RouteProp } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { useChatMe } from '@/core-services/session/chat_me'
import { HeaderRight } from './header_right'

jest.mock('./notification_count', () => ({ useNotificationCount: () => 3 }))
jest.mock('./profile_avatar', () => ({ ProfileAvatar: () => null }))
jest.mock('@/core-services/session/chat_me', () => ({
  useChatMe: jest.fn(),
  useLastFocusedChatRoute: () => ({ screen: 'Conversation', params: { conversation_id: '5' } }),
}))

const letIntoChat = (can_chat_pending_age_check: boolean | undefined) =>
  jest.mocked(useChatMe).mockReturnValue({ user: { attributes: { can_chat_pending_age_check } } } as never)

const Stack = createNativeStackNavigator<ParamListBase>()
const Params = ({ route }: { route: RouteProp<ParamListBase> }) => <Text>{JSON.stringify(route.params)}</Text>

const showHeader = (params?: object) =>
  render(
    <NavigationContainer>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="Group" initialParams={params}>
          {() => <HeaderRight />}
        </Stack.Screen>
        <Stack.Screen name="ChatStack" component={Params} />
        <Stack.Screen name="MyKirkwaySubscreen">{() => <Text>Me</Text>}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  )

test.each([
  { params: undefined, target: { screen: 'Conversation', params: { conversation_id: '5' }, initial: false } },
  {
    params: { chat_group_graph_id: 'Groups-Group-12', chat_group_name: 'Hikers' },
    target: { screen: 'Conversations', params: { chat_group_graph_id: 'Groups-Group-12', title: 'Hikers' } },
  },
])('the chat button of a screen with $params leads to $target.screen', async ({ params, target }) => {
  letIntoChat(true)
  await showHeader(params)
  await fireEvent.press(screen.getByLabelText('Chat'))
  expect(screen.getByText(JSON.stringify(target))).toBeOnTheScreen()
})

test('two quick taps on the picture open one page', async () => {
  letIntoChat(true)
  await showHeader()
  const picture = screen.getByLabelText('Profile')
  await fireEvent.press(picture)
  await fireEvent.press(picture)
  expect(screen.getAllByText('Me', { includeHiddenElements: true })).toHaveLength(1)
})

test.each([false, undefined])('there is no chat button while the chat says %s', async (answer) => {
  letIntoChat(answer)
  await showHeader()
  expect(screen.getByLabelText('Profile')).toBeOnTheScreen()
  expect(screen.queryByLabelText('Chat')).toBeNull()
})
