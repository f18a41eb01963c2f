import { createNativeStackNavigator } from '@react-navigation/native-stack'
import type { createStackNavigator as createCardStack } from '@react-navigation/stack'

/** In a browser both stacks look the same, and this one is loaded already. */
export const createStackNavigator = createNativeStackNavigator as unknown as typeof createCardStack
