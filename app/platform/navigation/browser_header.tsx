import { type ParamListBase, type RouteProp, useTheme } from '@react-navigation/native'
import type { NativeStackNavigationOptions, NativeStackNavigationProp } from '@react-navigation/native-stack'
import { platformMargin } from 'brindo'
import type { ReactNode } from 'react'
import { type DimensionValue, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from '../device/display'
import { operatingSystem } from '../device/operating_system'
import { HeaderBackButton, HeaderTitle } from './header_parts'

export interface StackScreen {
  route: RouteProp<ParamListBase>
  navigation: NativeStackNavigationProp<ParamListBase>
  options: NativeStackNavigationOptions
  render: () => ReactNode
}

interface BrowserHeaderProps {
  screen: StackScreen
  below: StackScreen | undefined
  bar: number
  statusBar: number
}

export const titleOf = ({ options: { headerTitle, title }, route }: StackScreen) =>
  typeof headerTitle === 'string' ? headerTitle : (title ?? route.name)

/** A stack's header in a browser. It knows the options that the app's screens use: a new one has to be added here. */
export function BrowserHeader({ screen, below, bar, statusBar }: BrowserHeaderProps) {
  const { colors } = useTheme()
  const { left, right } = useSafeAreaInsets()
  const { headerBackground, headerLeft, headerRight, headerTitle, headerTitleStyle, headerTransparent } = screen.options
  const { headerBackTitle, headerBackButtonDisplayMode = 'default', headerStyle, headerTitleAlign } = screen.options
  const { headerBackVisible = true, headerTintColor: tintColor = colors.text } = screen.options
  const title = titleOf(screen)
  const label = headerBackTitle ?? (below ? titleOf(below) : '')
  const isCentred = operatingSystem === 'ios' || headerTitleAlign === 'center'
  const forButtons = { tintColor, canGoBack: !!below }

  const back = below && headerBackVisible && (
    <HeaderBackButton
      tintColor={tintColor}
      label={label}
      displayMode={headerBackButtonDisplayMode}
      onPress={screen.navigation.goBack}
    />
  )
  const ownButton = headerLeft?.({ ...forButtons, label })
  const leftButton = ownButton || back
  const leftRoom = ownButton ? styles.whole : !!back && styles.arrowAlone
  return (
    <View style={[{ paddingTop: statusBar }, !headerTransparent && { backgroundColor: colors.card }, headerStyle]}>
      <View style={StyleSheet.absoluteFill}>{headerBackground?.()}</View>
      <View style={[styles.row, { minHeight: bar, marginLeft: left, marginRight: right }]}>
        <View style={[styles.side, { height: bar }, isCentred && styles.half, !!leftButton && styles.left, leftRoom]}>
          {leftButton}
        </View>
        <View style={[styles.title, isCentred ? styles.centred : !!leftButton && styles.afterButton]}>
          {typeof headerTitle === 'function' ? (
            headerTitle({ children: title, tintColor })
          ) : (
            <HeaderTitle tintColor={tintColor} style={headerTitleStyle}>
              {title}
            </HeaderTitle>
          )}
        </View>
        <View style={[styles.side, { height: bar }, styles.half, styles.right, styles.whole]}>
          {headerRight?.(forButtons)}
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  // A title of two lines needs more than the low bar of a phone that lies on its side.
  row: { flexDirection: 'row', alignItems: 'center' },
  side: { flexDirection: 'row', alignItems: 'center' },
  // A title stands in the middle only between sides of the same width.
  half: { flexGrow: 1, flexBasis: 0, paddingLeft: platformMargin },
  left: { paddingLeft: platformMargin },
  right: { justifyContent: 'flex-end', paddingLeft: 0, paddingRight: platformMargin },
  // A long title takes all that the buttons leave: first the label beside the back arrow gives way, then the middle.
  whole: { minWidth: 'max-content' as DimensionValue },
  arrowAlone: { minWidth: platformMargin - 8 + 44 },
  title: { flexShrink: 1, justifyContent: 'center', marginLeft: 16, marginRight: 8 },
  centred: { marginLeft: 8 },
  afterButton: { marginLeft: 12 },
})
