import type { ParamListBase } from '@react-navigation/native'
import { memo, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { defaultChatNavigationOptions } from '@/app-shell/header_options'
import { UntrustedUrlHandlerProvider } from '@/app-shell/untrusted_url_handler'
import { createNativeStackNavigator } from '@/platform/navigation/stacks'
import { WindowScreen } from '@/platform/windows/modal'
import { Arrival } from '@/ui-foundation/use_arrival'
import { TabBar } from '../tab-bar/tab_bar'
import { LoggedInNavigator } from './logged_in_navigator'
import { screenOf } from './screen_loaders'

const Stack = createNativeStackNavigator<ParamListBase>()
const chatOptions = defaultChatNavigationOptions({
  presentation: 'modal',
  headerShown: true,
  animation: 'slide_from_bottom',
  // Its messages stand upside down: an iPhone would take a swipe past the newest one for the pull that closes a sheet.
  gestureEnabled: false,
})

const inWindow = ({ children }: { children: ReactNode }) => (
  <WindowScreen>
    <Arrival />
    {children}
  </WindowScreen>
)

/** The tab bar lies outside the stack, so it stays in place while screens come and go. */
function LoggedInNavigatorScreen() {
  return (
    <View style={styles.fill}>
      <View style={styles.fill}>
        <LoggedInNavigator />
      </View>
      <TabBar />
    </View>
  )
}

/** The signed-in app, and the chat that slides up over it. Not drawn anew with each change of the globals. */
export const UrlNavigator = memo(function UrlNavigator() {
  return (
    <UntrustedUrlHandlerProvider>
      <Stack.Navigator initialRouteName="LoggedInNavigator">
        <Stack.Screen
          name="LoggedInNavigator"
          component={LoggedInNavigatorScreen}
          options={{ headerShown: false, animation: 'none' }}
        />
        <Stack.Group screenOptions={chatOptions} screenLayout={inWindow}>
          <Stack.Screen name="ChatStack" component={screenOf('ChatStack')} options={{ headerShown: false }} />
        </Stack.Group>
      </Stack.Navigator>
    </UntrustedUrlHandlerProvider>
  )
})

const styles = StyleSheet.create({ fill: { flex: 1 } })
