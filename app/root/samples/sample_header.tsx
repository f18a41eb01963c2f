/*
 * One Screen component stands behind four route names, so that the same header can be seen on each
 * of them. SampleNavigator lists the routes in the order of the object, which makes Home the first
 * to show. Its button leads to Group with parameters, and the screen prints whatever it received.
 */
import { type NavigationProp, type ParamListBase, useNavigation, useRoute } from '@react-navigation/native'
import { Button, platformMargin, space, Text } from 'brindo'
import { ScrollView, View } from 'react-native'
import { HeaderGradient } from '../../ui-foundation/headers/header_gradient'
import { HeaderRight } from '../../ui-foundation/headers/header_right'
import { NavBackButton } from '../../ui-foundation/headers/nav_back_button'
import { SampleNavigator } from './sample_navigator'
import { SignedIn } from './signed_in'

/** The buttons of the main screens, for the person that the service's scenario signs in. */
export const SampleHeader = () => (
  <SignedIn>
    <SampleNavigator
      screens={{ Home: Screen, Group: Screen, MyKirkwaySubscreen: Screen, ChatStack: Screen }}
      screenOptions={{
        headerTintColor: 'white',
        // This and the two options below are functions, which the navigator calls to draw its
        // header, so they may use components that read the navigation.
        headerBackground: () => <HeaderGradient />,
        headerLeft: () => <NavBackButton />,
        headerRight: () => (
          <View style={{ paddingRight: platformMargin }}>
            <HeaderRight />
          </View>
        ),
      }}
    />
  </SignedIn>
)

function Screen() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  // A route opened without parameters has none at all, so the fallback makes Home print "Home {}".
  const { name, params } = useRoute()
  const group = { chat_group_graph_id: 'Groups-Group-12', chat_group_name: 'Hikers' }
  return (
    <ScrollView contentContainerStyle={{ padding: platformMargin, gap: space(2) }}>
      <Text>{`${name} ${JSON.stringify(params ?? {})}`}</Text>
      <Button text="A group with its own chat" onPress={() => navigation.navigate('Group', group)} />
    </ScrollView>
  )
}
