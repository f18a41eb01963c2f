import { HeaderBackButton } from '@react-navigation/elements'
import { type ParamListBase, type RouteProp, useTheme } from '@react-navigation/native'
import type { NativeStackNavigationOptions, NativeStackNavigationProp } from '@react-navigation/native-stack'
import { platformMargin } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from '../device/display'
import { operatingSystem } from '../device/operating_system'

export interface StackScreen {
  route: RouteProp<ParamListBase>
  navigation: NativeStackNavigationProp<ParamListBase>
  options: NativeStackNavigationOptions
  render: () => ReactNode
}

const HEIGHT = 64
const onIos = operatingSystem === 'ios'

const titleOf = ({ options: { headerTitle, title }, route }: StackScreen) =>
  typeof headerTitle === 'string' ? headerTitle : (title ?? route.name)

/** A stack's header in a browser. It knows the options that the app's screens use: a new one has to be added here. */
export function BrowserHeader({ screen, below }: { screen: StackScreen; below: StackScreen | undefined }) {
  const { colors, fonts } = useTheme()
  const { top, left, right } = useSafeAreaInsets()
  const { headerBackground, headerLeft, headerRight, headerTitle, headerTitleStyle, headerTransparent } = screen.options
  const { headerBackVisible = true, headerTintColor: tintColor = colors.text } = screen.options
  const title = titleOf(screen)
  const forButtons = { tintColor, canGoBack: !!below }

  const back = below && headerBackVisible && (
    <HeaderBackButton tintColor={tintColor} label={titleOf(below)} onPress={screen.navigation.goBack} />
  )
  const leftButton = headerLeft?.(forButtons) || back
  return (
    <View style={[styles.header, { paddingTop: top }, headerTransparent && styles.floating]}>
      <View style={StyleSheet.absoluteFill}>{headerBackground?.()}</View>
      <View style={[styles.row, { marginLeft: left, marginRight: right }]}>
        <View style={[styles.side, onIos && styles.half]}>{leftButton}</View>
        <View style={[styles.title, !onIos && !!leftButton && styles.afterButton]}>
          {typeof headerTitle === 'function' ? (
            headerTitle({ children: title, tintColor })
          ) : (
            <Text
              role="heading"
              aria-level={1}
              numberOfLines={1}
              style={[fonts.medium, styles.titleText, { color: tintColor }, headerTitleStyle]}
            >
              {title}
            </Text>
          )}
        </View>
        <View style={[styles.side, styles.half, styles.right]}>{headerRight?.(forButtons)}</View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  header: { zIndex: 1 },
  floating: { position: 'absolute', top: 0, left: 0, right: 0 },
  row: { height: HEIGHT, flexDirection: 'row' },
  side: { flexDirection: 'row', alignItems: 'center' },
  // A title stands in the middle only between sides of the same width.
  half: { flexGrow: 1, flexBasis: 0, paddingRight: platformMargin },
  right: { justifyContent: 'flex-end' },
  // A long one must not run below the buttons.
  title: { justifyContent: 'center', marginHorizontal: 16, maxWidth: onIos ? '45%' : '55%' },
  afterButton: { marginLeft: 4, marginRight: 0 },
  titleText: { fontSize: 18 },
})
