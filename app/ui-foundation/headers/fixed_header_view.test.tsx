import { NavigationContainer, type ParamListBase, StackActions } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Dimensions, Text } from 'react-native'
import { announceNavigationChange, navigationRef } from '@/core-services/app-state/visit_port'
import { FixedHeaderView } from './fixed_header_view'
import { posterHeightFor, posterRanges } from './poster_motion'

const upright = { width: 390, height: 844 }
const onItsSide = { width: 844, height: 390 }

test.each([
  { window: upright, wanted: undefined, height: 219, fading: [40, 179] },
  { window: upright, wanted: 292, height: 292, fading: [40, 252] },
  { window: upright, wanted: 30, height: 80, fading: [40, 40] },
  // The animation library fails on a range that runs backwards.
  { window: upright, wanted: 60, height: 60, fading: [40, 40] },
  { window: onItsSide, wanted: undefined, height: 195, fading: [40, 155] },
])('a poster of $wanted in a window of $window is $height high', ({ window, wanted, height, fading }) => {
  expect(posterHeightFor(window, wanted)).toBe(height)
  expect(posterRanges(height).titleOpacity).toEqual([fading, [0, 1]])
})

const Stack = createNativeStackNavigator<ParamListBase>()
const Event = ({ route: { name } }: { route: { name: string } }) => (
  <FixedHeaderView posterHeight={60}>
    <Text>{name}</Text>
  </FixedHeaderView>
)

test('only a screen that has one below it leads back, and not while it is covered itself', async () => {
  Dimensions.set({ window: { ...Dimensions.get('window'), width: 390, height: 844 } })
  await render(
    <NavigationContainer
      ref={navigationRef}
      onReady={announceNavigationChange}
      onStateChange={announceNavigationChange}
    >
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="First" component={Event} />
        <Stack.Screen name="Second" component={Event} />
      </Stack.Navigator>
    </NavigationContainer>,
  )
  const waysBack = () => screen.queryAllByLabelText('Go back', { includeHiddenElements: true })
  expect(waysBack()).toHaveLength(0)
  await act(() => navigationRef.current?.dispatch(StackActions.push('Second')))
  expect(waysBack()).toHaveLength(1)
  await fireEvent.press(screen.getByLabelText('Go back'))
  expect(screen.queryByText('Second')).toBeNull()
  expect(waysBack()).toHaveLength(0)
})
