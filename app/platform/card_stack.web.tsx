import { createNavigatorFactory, StackRouter, useNavigationBuilder } from '@react-navigation/native'
import type { createStackNavigator as createCardStack } from '@react-navigation/stack'
import { StyleSheet, View } from 'react-native'

type Builder = Parameters<typeof useNavigationBuilder>

function CardStack(props: Builder[1]) {
  const { state, descriptors, render } = useNavigationBuilder(StackRouter as unknown as Builder[0], props)
  return render(
    <View style={styles.stack}>
      {state.routes.map(({ key }, index) => (
        <View key={key} style={[StyleSheet.absoluteFill, index !== state.index && styles.covered]}>
          {descriptors[key]?.render()}
        </View>
      ))}
    </View>,
  )
}

/** Shows the top screen, without header or movement: the library's would come before a new phone's first picture. */
export const createStackNavigator = createNavigatorFactory(CardStack) as typeof createCardStack

const styles = StyleSheet.create({ stack: { flex: 1 }, covered: { display: 'none' } })
