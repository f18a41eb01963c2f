import { NavigationContainer, type ParamListBase, StackActions } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, render, screen } from '@testing-library/react-native'
import { createRef, useState } from 'react'
import type { AppNavigation } from '@/core-services/app-state/routes'
import { usePageHeader } from './page_header'
import type { PublishedPage } from './published_page'

const Stack = createNativeStackNavigator<ParamListBase>()
const pageNamed = (title: string) => ({ id: '1', type: 'Page', attributes: { title } }) as unknown as PublishedPage
let publish: (page: PublishedPage) => void

function Home({ navigation }: { navigation: unknown }) {
  const [page, setPage] = useState(() => pageNamed('Home'))
  publish = setPage
  usePageHeader(navigation as AppNavigation, page, false, true)
  return null
}

test('the home has no way back, though its page is read again while another one covers it', async () => {
  const container = createRef<React.ComponentRef<typeof NavigationContainer<ParamListBase>>>()
  await render(
    <NavigationContainer ref={container}>
      <Stack.Navigator>
        <Stack.Screen name="Home" component={Home} />
        <Stack.Screen name="Groups">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  )
  await act(() => container.current?.dispatch(StackActions.push('Groups')))
  await act(() => publish(pageNamed('Home, changed')))
  await act(() => container.current?.dispatch(StackActions.pop()))
  expect(screen.queryAllByLabelText('Go back', { includeHiddenElements: true })).toHaveLength(0)
})
