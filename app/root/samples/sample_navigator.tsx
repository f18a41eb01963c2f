import { DarkTheme, DefaultTheme, NavigationContainer, type ParamListBase } from '@react-navigation/native'
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack'
import { useTheme } from 'brindo'
import type { ComponentType } from 'react'
import { announceNavigationChange, navigationRef } from '@/core-services/app-state/visit_port'
import { useBackButton } from '@/platform/navigation/back_button'
import { createNativeStackNavigator } from '@/platform/navigation/stacks'
import { goBack } from '../go_back'

const Stack = createNativeStackNavigator<ParamListBase>()

type SampleNavigatorProps = {
  /** By the name of their route; the first one shows at first. */
  screens: Record<string, ComponentType>
  screenOptions?: NativeStackNavigationOptions
  /** What single screens add to these. */
  options?: Record<string, NativeStackNavigationOptions>
}

/** A small stack of screens, for the parts that stand in headers. */
export function SampleNavigator({ screens, screenOptions = { headerShown: false }, options }: SampleNavigatorProps) {
  const { name } = useTheme()
  useBackButton(goBack)
  return (
    <NavigationContainer
      ref={navigationRef}
      theme={name === 'dark' ? DarkTheme : DefaultTheme}
      onReady={announceNavigationChange}
      onStateChange={announceNavigationChange}
    >
      <Stack.Navigator screenOptions={screenOptions}>
        {Object.entries(screens).map(([route, screen]) => (
          <Stack.Screen key={route} name={route} component={screen} options={options?.[route] ?? {}} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  )
}
