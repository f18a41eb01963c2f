// The library's stacks move no more in a browser than this one, but measure themselves and draw everything a second
// time before the first picture. What screens can do with a stack is the router's work, and the same as on phones.
import { createNavigatorFactory, NavigationProvider, StackRouter, useNavigationBuilder } from '@react-navigation/native'
import type { createNativeStackNavigator as createPhoneStack } from '@react-navigation/native-stack'
import type { createStackNavigator as createCardStack } from '@react-navigation/stack'
import { StyleSheet, View } from 'react-native'
import { BrowserHeader, type StackScreen } from './browser_header'

type Builder = Parameters<typeof useNavigationBuilder>

/** Shows its top screen. Those below stay as they are. */
function BrowserStack(props: Builder[1]) {
  const { state, descriptors, render } = useNavigationBuilder(StackRouter as unknown as Builder[0], props)
  const screens = state.routes.map(({ key }) => descriptors[key] as unknown as StackScreen)
  return render(
    <View style={styles.fill}>
      {screens.map((screen, index) => (
        <View key={screen.route.key} style={[StyleSheet.absoluteFill, index !== state.index && styles.covered]}>
          {screen.options.headerShown !== false && (
            <NavigationProvider route={screen.route} navigation={screen.navigation}>
              <BrowserHeader screen={screen} below={screens[index - 1]} />
            </NavigationProvider>
          )}
          <View style={styles.fill}>{screen.render()}</View>
        </View>
      ))}
    </View>,
  )
}

export const createNativeStackNavigator = createNavigatorFactory(BrowserStack) as typeof createPhoneStack
export const createStackNavigator = createNavigatorFactory(BrowserStack) as typeof createCardStack

const styles = StyleSheet.create({ fill: { flex: 1 }, covered: { display: 'none' } })
