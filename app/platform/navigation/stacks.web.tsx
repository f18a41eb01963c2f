// The library's stacks move no more in a browser than this one, but measure themselves and draw everything a second
// time before the first picture. What screens can do with a stack is the router's work, and the same as on phones.
import { createNavigatorFactory, StackRouter, useNavigationBuilder } from '@react-navigation/native'
import type { createNativeStackNavigator as createPhoneStack } from '@react-navigation/native-stack'
import type { createStackNavigator as createCardStack } from '@react-navigation/stack'
import { useEffect, useState } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import type { StackScreen } from './browser_header'
import { BrowserScreen } from './browser_screen'

type Builder = Parameters<typeof useNavigationBuilder>

const isSheet = ({ options }: StackScreen) => options.presentation === 'formSheet'

/** Shows its top page and the form sheets over it. Those below stay as they are. */
function BrowserStack(props: Builder[1]) {
  const { state, descriptors, render } = useNavigationBuilder(StackRouter as unknown as Builder[0], props)
  const all = state.routes.map(({ key }) => descriptors[key] as unknown as StackScreen)
  const FormSheet = useFormSheet(all)
  const screens = FormSheet ? all : all.filter((screen, index) => index === 0 || !isSheet(screen))
  const topPage = Math.max(
    0,
    screens.findLastIndex((screen) => !isSheet(screen)),
  )
  return render(
    <View style={styles.fill}>
      {screens.map((screen, index) => {
        const isOnTop = index === screens.length - 1
        const content = <BrowserScreen screen={screen} below={screens[index - 1]} />
        return (
          <View
            key={screen.route.key}
            {...(!isOnTop && outOfReach)}
            style={[StyleSheet.absoluteFill, index < topPage && styles.covered]}
          >
            {FormSheet && index > 0 && isSheet(screen) ? (
              <FormSheet screen={screen} isOnTop={isOnTop}>
                {content}
              </FormSheet>
            ) : (
              content
            )}
          </View>
        )
      })}
    </View>,
  )
}

let sheets: typeof import('./browser_form_sheet') | undefined

/**
 * The panel is not in the first script. It is fetched as soon as anything is presented, the chat for one, so it is
 * there before the network can go. A sheet whose panel didn't come is taken back, and the next one asks again.
 */
function useFormSheet(screens: StackScreen[]) {
  const [, setLoaded] = useState(sheets)
  const presented = screens.findLast(({ options }) => options.presentation)
  const navigation = presented?.navigation
  const isWaitedFor = !!presented && isSheet(presented)
  const isMissing = !sheets
  useEffect(() => {
    if (!navigation || !isMissing) return
    import('./browser_form_sheet').then(
      (loaded) => {
        sheets = loaded
        setLoaded(loaded)
      },
      () => isWaitedFor && navigation.isFocused() && navigation.goBack(),
    )
  }, [navigation, isWaitedFor, isMissing])
  return sheets?.BrowserFormSheet
}

export const createNativeStackNavigator = createNavigatorFactory(BrowserStack) as typeof createPhoneStack
export const createStackNavigator = createNavigatorFactory(BrowserStack) as typeof createCardStack

const outOfReach = { inert: true, 'aria-hidden': true }
const styles = StyleSheet.create({
  fill: { flex: 1 },
  // A covered page keeps its size: a recycling list that measures nothing forgets how far it was scrolled. What has
  // slid in is "visible" again by itself, and pages that let through what lies behind them would show it.
  covered: { visibility: 'hidden', opacity: 0 } as ViewStyle,
})
